/*
 * Runs DomiqaComponent as a whole against a faked register, from typed text to the addrselected
 * events that a host receives. open renders it, answers its first requests and returns helpers
 * that share the rendered block. The tests type or tap through them, have rest answer what this
 * asks, and compare texts, controls or recorded selections. A helper fails on a control that is
 * not rendered yet, so the steps follow the order of the form.
 */
import { TestRequest } from '@angular/common/http/testing';
import { Places } from '@app/device/maps/places';
import { mayorJson } from '@testing/address-search';
import { Reply, renderBlock } from '@testing/render-block';
import { DomiqaSelectedAddressModel } from '../client/selected-address.model';
import { DomiqaComponent } from './domiqa.component';

/**
 * The floor is repeated in gescal37, so a recorded G3 tells at once that floor 3 was selected.
 */
const flat = (floor: string, huella = 'FTTH') => ({
  planta: floor,
  planta_TR: floor,
  gescal37: `G${floor}`,
  arvato17: '28',
  huella,
});

/**
 * Without a number the street_number part is still there, with an empty name, because the default
 * in map replaces undefined.
 */
function placeIn(country: string, number?: string) {
  const parts = {
    route: 'Calle Mayor',
    locality: 'Madrid',
    administrative_area_level_1: 'Madrid',
    country,
    street_number: number,
  };
  const address_components = Object.entries(parts).map(([type, name = '']) => ({
    long_name: name,
    short_name: name,
    types: [type],
  }));
  return { formatted_address: 'Calle Mayor', address_components, geometry: { location: { lat: 0, lng: 0 } } };
}

/** Without a place there are no maps. `answers` overrules the register, by a part of the request's address. */
async function open(form: string, place?: object, answers: Record<string, object> = {}) {
  const places = {
    isAvailable: async () => !!place,
    suggest: async () => [{ text: 'Calle Mayor', getPlace: async () => place }],
  };
  const inputs = { origin: 'zaru', environment: 'PRO' };
  const block = await renderBlock(DomiqaComponent, { inputs, providers: [{ provide: Places, useValue: places }] });
  const usual = {
    parametros_canal: {
      data: { formulario_alternativo: form, texto_form_alt_guiado_fast: 'Paso a paso<img src=x onerror=alert(1)>' },
    },
    busqueda_poblacion: { poblaciones: [] },
    portales: { listaPortales: [5, 6] },
    vertical: { viviendas: [flat('1'), flat('2'), flat('3', 'NEBA')] },
    'provincia=28': { poblaciones: [{ codigoPob: 1, nombrePob: 'MADRID', nombreMun: 'MADRID' }] },
    'tipoVia=&': { vias: [{ codigoVia: 7, tipoVia: 'CALLE', tipoViaG: 31, via: 'MAYOR' }] },
    numero: { errorCode: 0, vias: [mayorJson] },
  };
  // The first part found in the address wins, and answers comes before usual, so a test can
  // replace one reply and keep the others. A request that matches no part throws here, as find
  // returns undefined.
  const register = (request: TestRequest) =>
    request.flush(
      [...Object.entries(answers), ...Object.entries(usual)].find(([part]) => request.request.url.includes(part))![1],
    );
  const rest = () => block.answer(register);
  // One entry for each event, so comparing the full list also catches repeated or missing events.
  const selections: string[] = [];
  block.element.addEventListener('addrselected', (event) => {
    const [{ externalIdentifier }] = (event as CustomEvent<DomiqaSelectedAddressModel>).detail.wzqGeographicAddress;
    selections.push(externalIdentifier.find(({ name }) => name === 'gescal37')?.value ?? 'none');
  });
  const control = (id: string) => block.element.querySelector<HTMLInputElement>(`#${id}`)!;
  // Answers nothing, unlike set, so a request that the new value causes stays open and can be
  // caught. A select given a value outside its options becomes empty.
  const enter = async (id: string, value: string) => {
    control(id).value = value;
    control(id).dispatchEvent(new Event(control(id).tagName === 'SELECT' ? 'change' : 'input'));
    await block.fixture.whenStable();
  };
  const set = (id: string, value: string) => enter(id, value).then(rest);
  const choose = async (id: string, text: string) => {
    await set(id, text);
    block.element.querySelector<HTMLElement>('[role=option]')!.click();
    await rest();
  };
  const chooseStreet = async () => {
    await choose('Provincia', 'madr');
    await choose('Poblacion', 'ma');
    await choose('Via', 'ma');
  };
  await rest();
  return { ...block, selections, register, rest, control, enter, set, choose, chooseStreet };
}

it('tells a host that has named no channel, and asks nothing', async () => {
  const { text, server } = await renderBlock(DomiqaComponent);
  expect(text()).toContain('El componente no se ha implementado correctamente');
  // Fails on a request that is still open, which is what proves that nothing was asked.
  server.verify();
});

it('says so when the channel has no configuration', async () => {
  const { text, control } = await open('FAST', undefined, { parametros_canal: {} });
  expect(text()).toContain('no ha podido obtener la configuración de canal');
  expect(control('guided-search')).toBeNull();
});

describe('the guided search', () => {
  it.each([
    ['filterPlanta', ''],
    ['filterPlanta', 'Otra dirección'],
    ['Numero', ''],
    ['Numero', '6'],
    ['Via', 'Mayo'],
    ['Provincia', 'Madri'],
  ])('withdraws the dwelling when %s becomes "%s"', async (id, value) => {
    // Each case starts from G3 and undoes one step on the way to it. The full list shows that the
    // withdrawal is told once, and that no other dwelling takes its place when number 6 brings in
    // a list of its own.
    const { chooseStreet, set, selections, text } = await open('GUIADO');
    await chooseStreet();
    await set('Numero', '5');
    // Floor 3 has NEBA, not FTTH. The guided search offers it at once, where the fast one holds it
    // back.
    await set('filterPlanta', '3');
    expect(text()).toContain('Provincia: Madrid');
    await set(id, value);
    expect(selections).toEqual(['G3', 'none']);
    expect(text()).not.toContain('Vivienda elegida');
  });

  it('drops the answers to a number and to a floor that are no longer chosen', async () => {
    const { chooseStreet, enter, server, register, rest, text, selections } = await open('GUIADO');
    await chooseStreet();
    await enter('Numero', '6');
    // expectOne takes the request off the open ones, so the next rest leaves it for the flush by
    // hand, after number 5 has its answer.
    const overtakenNumber = server.expectOne(() => true);
    await enter('Numero', '5');
    await rest();
    // flush throws on a cancelled request, so this one is still alive. It is the answer that has
    // to be ignored, or the summary would turn to number 6.
    overtakenNumber.flush({ vias: [{ ...mayorJson, numero: 6 }] });
    await rest();
    expect(text()).toContain('Número: 5');

    await enter('filterPlanta', '1');
    const overtakenFloor = server.expectOne(() => true);
    await enter('filterPlanta', '2');
    await rest();
    register(overtakenFloor);
    await rest();
    expect(selections).toEqual(['G2']);
  });

  it.each<[string, Reply]>([
    ['has no numbers', { listaPortales: [] }],
    ["can't be read", 500],
  ])('offers "Sin número" once the numbers are there, also in a street that %s', async (_, reply) => {
    const { choose, set, control, element, fixture, answer, rest, selections } = await open('GUIADO');
    await choose('Provincia', 'madr');
    await choose('Poblacion', 'ma');
    await set('Via', 'ma');
    // choose would also answer the request for the street's numbers. Clicking by hand leaves it
    // open, so the button can be seen disabled first.
    element.querySelector<HTMLElement>('[role=option]')!.click();
    await fixture.whenStable();
    expect(control('SinNumero').disabled).toBe(true);
    await answer(reply);
    control('SinNumero').click();
    await rest();
    await set('filterPlanta', '1');
    expect(selections).toEqual(['G1']);
  });

  it.each([
    [{ 'numero=5&origin': { errorCode: 2, errorDesc: '<b>No existe</b>', vias: [] } }, '<b>No existe</b>'],
    [{ 'numero=5&origin': {} }, 'Ha ocurrido un error inesperado'],
    [{ 'numero=5&origin': { errorCode: 0, vias: [] } }, 'No encontramos esa dirección'],
    [{ vertical: { viviendas: [flat('1', '')] } }, 'Error no hay viviendas que mostrar'],
  ])('shows the alert for %j', async (answers, words) => {
    // The key numero=5&origin replaces only the reply about number 5. The last case gets past the
    // number and fails later, as its one dwelling has an empty huella and is filtered out. The
    // tags around No existe are expected in the text, so the message is shown as words, not as
    // markup.
    const { chooseStreet, set, text } = await open('COMPLETO', undefined, answers);
    await chooseStreet();
    await set('Numero', '5');
    expect(text()).toContain(words);
  });
});

describe('the fast search', () => {
  it('goes from a place with a number to the dwellings with direct fibre, and on request to all', async () => {
    // The place brings 5B along, so the search goes straight to the dwellings and renders no
    // number control.
    const { choose, set, control, selections } = await open('FAST', placeIn('ES', '5B'));
    await choose('Direccion', 'mayor 5');
    expect(control('Numero')).toBeNull();
    expect(control('filterPlanta').textContent).not.toContain('3');
    // This entry is no floor: it empties the filter and brings in the dwellings without direct
    // fibre, after which 3 can be chosen.
    await set('filterPlanta', 'Otra dirección');
    expect(control('filterPlanta').value).toBe('');
    await set('filterPlanta', '3');
    await set('Direccion', 'mayor 55');
    expect(selections).toEqual(['G3', 'none']);
  });

  it('finds a home without a number in a street that has none', async () => {
    const { choose, control, rest, set, selections } = await open('FAST', placeIn('ES'), {
      portales: { listaPortales: [] },
    });
    await choose('Direccion', 'mayor');
    control('SinNumero').click();
    await rest();
    await set('filterPlanta', '1');
    expect(selections).toEqual(['G1']);
  });

  it('offers the guided search also to who stops after a few letters', async () => {
    const { set, text } = await open('FAST', placeIn('ES'));
    // set takes no suggestion, so no place is looked up and the hint has to come from the typing
    // alone.
    await set('Direccion', 'may');
    expect(text()).toContain('Paso a paso');
  });

  it('stops at a place abroad, and its hint leads to the guided search', async () => {
    const { choose, text, control, element, tap } = await open('FAST', placeIn('PT'));
    await choose('Direccion', 'mayor');
    expect(text()).toContain('no se encuentra en España');
    expect(control('Numero')).toBeNull();
    // The configured hint holds an image with an onerror attribute. Its words have to appear, the
    // attribute must not reach the page.
    expect(element.innerHTML).not.toContain('onerror');
    await tap('Paso a paso');
    expect(control('guided-search')).not.toBeNull();
  });
});

it.each([
  ['no number', undefined],
  ['a number that the register lacks', '12'],
])('fills the guided search with the street of a place on the map that has %s', async (_, number) => {
  // The override matters for number 12 alone: its street is found, the number is not, and the map
  // still hands the street on.
  const { choose, tap, rest, control, set, selections, element } = await open('COMPLETO', placeIn('ES', number), {
    'codigoVia=7&numero=12': { errorCode: 0, vias: [] },
  });
  await choose('Direccion', 'mayor');
  await tap('Buscar esta dirección');
  await rest();
  expect(['Provincia', 'Poblacion', 'Via'].map((id) => control(id).value)).toEqual(['Madrid', 'Madrid', 'Mayor']);
  await set('Numero', '5');
  // In this form the table decides, not the filters. Its rows are ordered, so the last one is
  // floor 3.
  element.querySelector<HTMLElement>('tbody tr:last-child')!.click();
  await rest();
  await tap('Volver atras');
  expect(selections).toEqual(['G3', 'none']);
  expect(control('Numero').value).toBe('');
});
