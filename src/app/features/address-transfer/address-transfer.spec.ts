/*
 * Follows the move of a landline through its blocks: the entry, the search with its coverage
 * question, and the confirmation with its request. Each block is rendered with its own module
 * texts and customer lines, and the backend's answers are given by hand. The steps share the
 * record of the flow, which `move` reads back. Tests of the later steps begin that record
 * themselves, before the block is created.
 */
import { inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Platform } from '@ionic/angular/platform';
import { Flows } from '@app/cms/flow/flow';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { SessionState } from '@app/shell/session/session-state';
import { mayor, selectedDoor } from '@testing/address-search';
import { SampleLine } from '@testing/customer-view';
import { pick } from '@testing/form-input';
import { renderBlock } from '@testing/render-block';
import { AddressElementProvider } from '../address-component/address-element.provider';
import { DomiqaSelectedAddressModel } from '../address-component/client/selected-address.model';
import { AddressTransferComponent } from './address-transfer-link/address-transfer.component';
import { ConfimationApplicationComponent } from './confirmation-transfer-address/confimation-application.component';
import { DataAddressComponent } from './data-address/data-address.component';
import { DomiqaProvider } from './domiqa.provider';
import { TransferDomiqaComponent } from './transfer-domiqa/transfer-domiqa.component';
import { transferFlow } from './transfer-of-address.model';

const landline = (number: string, technology: string): SampleLine => ({ kind: 'landline', number, technology });
/**
 * Undefined as long as no flow was begun, which is how the tests see that nothing moves.
 */
const move = () => TestBed.inject(Flows).find(transferFlow)?.record();
/**
 * The stub keeps the refusal from really being shown. It is set after rendering, or inside
 * `before`, because it needs the injector of the test.
 */
const overhearRefusals = () => vi.spyOn(TestBed.inject(DomiqaProvider), 'refuse').mockResolvedValue();
/**
 * The codes and their `_TR` texts go separate ways: the codes 'B 2' and 'V ' end up in the request
 * as 'B 2 V', the texts in the address shown as 'BLOQUE 2 ESC IZQUIERDA'.
 */
const secondBlock = {
  bloque: 'B 2',
  bloque_TR: 'Bloque 2',
  escalera: 'V ',
  escalera_TR: 'Izquierda',
  mano1: 'EXT',
  mano1_TR: 'Exterior',
};
const link = (cid: string, Titulo: string) => ({ cid, Titulo, tipo: 'Enlace', URL: '/pagina.json' });

describe('the entry', () => {
  // The setting says 'ADSL' and the line 'adsl', so the comparison must ignore case. A landline of
  // unknown technology is refused like one with ADSL.
  it.each([
    ['FTTH', '910000001'],
    ['adsl', undefined],
    ['', undefined],
  ])('with technology "%s" leads to the search for %s', async (technology, moved) => {
    const { tap, page } = await renderBlock(AddressTransferComponent, {
      module: {
        arrayTiposAdsl: 'ADSL',
        navigation: 'false',
        showLandLineSelector: 'false',
        cidLinkMovilizado: '1',
        Enlaces: [link('1', 'Mudarme')],
        cidCmsLinkTrasladoDomicilio: '1',
      },
      customer: {
        lines: [
          { kind: 'mobile', number: '600000001' },
          landline('910000001', technology),
          landline('910000002', 'FTTH'),
        ],
      },
      before: () => vi.spyOn(inject(Platform), 'is').mockImplementation((name) => name === 'desktop'),
    });
    const refusals = overhearRefusals();
    await tap('Mudarme');
    // The link must carry the landline itself, since the search page is about that line. A refusal
    // and a followed link exclude each other.
    expect(page.followLink.mock.calls.map(([link]) => link.line.phoneNumber)).toEqual(moved ? [moved] : []);
    expect(refusals).toHaveBeenCalledTimes(moved ? 0 : 1);
  });
});

describe('the search page', () => {
  // The installation address is what ties a broadband line to the landline of the same home.
  const at = (home: string, line: SampleLine): SampleLine => ({ ...line, characteristics: { DIR_INSTALACION: home } });

  // The fibre 610000003 shares SOL 3 with 910000003, so that landline moves. At SOL 4 there is no
  // landline, and none from elsewhere may step in. A mobile has no home here, so the first
  // landline is taken.
  it.each([
    ['that landline', '910000003', '910000003'],
    ['one with ADSL', '910000002', undefined],
    ['the fibre of the third', '610000003', '910000003'],
    ['a fibre without landline', '610000004', undefined],
    ['a mobile', '600000001', '910000001'],
  ])('about %s moves no landline of another home', async (_line, number, moved) => {
    await renderBlock(TransferDomiqaComponent, {
      module: { arrayTiposAdsl: 'ADSL' },
      customer: {
        lines: [
          { kind: 'mobile', number: '600000001' },
          at('SOL 1', landline('910000001', 'FTTH')),
          at('SOL 2', landline('910000002', 'ADSL')),
          at('SOL 3', landline('910000003', 'FTTH')),
          at('SOL 3', { kind: 'broadband', number: '610000003' }),
          at('SOL 4', { kind: 'broadband', number: '610000004' }),
        ],
      },
      providers: [{ provide: AddressElementProvider, useValue: { load: async () => undefined } }],
      // The active line has to be set before the block exists, because the block settles its
      // landline from it on creation.
      before: () => {
        overhearRefusals();
        const services = inject(CustomerViewProvider).getAppServices();
        const line = services.map((service) => inject(CustomerViewProvider).getLine(service));
        inject(SessionState).activeLine.set(line.find(({ phoneNumber }) => phoneNumber === number)!);
      },
    });
    expect(move()?.landlineParams).toBe(moved);
  });

  // Brings the search to the point where a covered or uncovered dwelling can be asked about: block
  // rendered, first request answered, door B selected. `maxCallAttempts` is '2', which the test of
  // the attempts counts on.
  async function open() {
    const block = await renderBlock(TransferDomiqaComponent, {
      module: {
        arrayTiposAdsl: 'ADSL',
        enviromentPro: 'PRO',
        buttonText: 'Seguir',
        maxCallAttempts: '2',
        messageError: 'Fallo',
        messageErrorDataRequired: 'Falta',
        cidLinkDataAddress: '1',
        Enlaces: [link('1', 'Datos')],
      },
      customer: { lines: [landline('910000002', 'FTTH'), landline('910000001', 'FTTH')] },
      providers: [{ provide: AddressElementProvider, useValue: { load: async () => undefined } }],
    });
    await block.answer({});
    // Selects a dwelling as the custom element does, with an event on the element. The real
    // element is never loaded, as its provider is replaced.
    const select = (detail: DomiqaSelectedAddressModel) => {
      block.element.querySelector('domiqa-component')!.dispatchEvent(new CustomEvent('addrselected', { detail }));
      return block.fixture.whenStable();
    };
    // The post code is left empty on purpose: the request must not contain the word 'null' for it,
    // and the address text must do without it.
    await select(selectedDoor('B', { ...mayor, codPostal: '' }, secondBlock));
    return { ...block, select, refusals: overhearRefusals() };
  }

  it('moves its line to the covered dwelling, as long as that is on screen', async () => {
    const { tap, answer, page, select, alerts } = await open();
    await tap('Seguir');
    await answer((request) => {
      // Decoded this is 'G 3/B'. The space and the slash belong to the code and have to survive
      // the query string.
      expect(request.request.urlWithParams).toContain('gescal=G%203%2FB');
      expect(request.request.urlWithParams).not.toContain('null');
      request.flush({});
    });
    expect(page.followLink).toHaveBeenCalledOnce();
    expect(move()).toMatchObject({
      landlineParams: '910000002',
      destination: {
        fullAddressTransfer: 'CALLE MAYOR Nº 5, BLOQUE 2 ESC IZQUIERDA, PLANTA 3, EXTERIOR B, MADRID (ESP)',
      },
    });
    // An empty selection means that the dwelling left the screen. The record stays, but its
    // destination must go, or the next step would move the line to an address no longer shown.
    await select(new DomiqaSelectedAddressModel());
    expect(move()?.destination).toBeUndefined();
    // Without a dwelling the tap ends in the alert for missing data.
    await tap('Seguir');
    expect(alerts).toEqual(['Falta']);
  });

  // No coverage comes either as code 204 inside an error object or as a bare 204. Both are an
  // answer, not a failure, so one refusal follows and no second attempt.
  it.each([[{ error: { code: 204 } }], [204]])('takes %j for no coverage', async (reply) => {
    const { tap, answer, page, refusals } = await open();
    await tap('Seguir');
    await answer(reply);
    expect(refusals).toHaveBeenCalledOnce();
    expect(page.followLink).not.toHaveBeenCalled();
  });

  it('drops the answer about a dwelling that has changed since the tap', async () => {
    const { tap, answer, page, select } = await open();
    // The tap asks about door B, and the selection of C comes before the answer. That answer must
    // not lead on, as it would vouch for a dwelling nobody asked about.
    await tap('Seguir');
    await select(selectedDoor('C'));
    await answer({});
    expect(page.followLink).not.toHaveBeenCalled();
    // A new tap asks about C and goes on with C, so dropping the old answer does not block the
    // button.
    await tap('Seguir');
    await answer({});
    expect(move()?.destination?.fullAddressTransfer).toContain('PLANTA 3, C,');
  });

  // Two taps with two attempts each make four requests. If the count ran on over the taps, the
  // second one would give up after a single request.
  it('gives each tap its own attempts, and takes another code for a failure', async () => {
    const { tap, server, alerts, fixture } = await open();
    let requests = 0;
    for (const taps of [1, 2]) {
      await tap('Seguir');
      // The second attempt appears only after a pause, so this keeps looking and answers whatever
      // has arrived until the alert of this tap is there.
      await vi.waitFor(() => {
        // The running count doubles as the error code, 1 to 4. None of them is 204, so each counts
        // as a failure.
        for (const request of server.match(() => true)) request.flush({ error: { code: ++requests } });
        expect(alerts).toHaveLength(taps);
      });
      await fixture.whenStable();
    }
    expect([requests, ...alerts]).toEqual([4, 'Fallo', 'Fallo']);
  });
});

it.each([DataAddressComponent, ConfimationApplicationComponent])(
  'offers no button on a later step without a dwelling',
  async (step) => {
    // The record exists but has no destination, as when a step is opened without a selected
    // dwelling.
    const before = () =>
      inject(Flows).begin(transferFlow, { landlineParams: '910000001', selectedAddressParams: '', startDate: '' });
    const { element } = await renderBlock<unknown>(step, { before });
    expect(element.querySelector('app-step-lost')).not.toBeNull();
    expect(element.querySelector('button')).toBeNull();
  },
);

describe('the confirmation', () => {
  // Opens the confirmation with a full record and a valid contact phone, so that only the
  // conditions and the day still decide whether the request may go.
  async function open() {
    const block = await renderBlock(ConfimationApplicationComponent, {
      module: {
        buttonText: 'Pedir',
        footer: 'Acepto',
        cidCmsLinkCondicionesLegales: '1',
        Enlaces: [link('1', 'condiciones')],
        textTraslade: 'TRASLADO',
        textTelephoneContac: 'contacto',
        textTelephoneTras: 'fijo',
        textPostalConactType: 'nueva',
        textDireccion: 'antigua',
        fiberF1: 'FIBRA 1',
        messageErrorDate: 'Otro día',
        textModalOk: 'Hecho',
        textModalKo: 'No',
      },
      customer: { lines: [landline('910000001', 'FTTH')] },
      // `velocityFinalFibre` has the id 'F1', which together with the module's `fiberF1` gives the
      // product 'FIBRA 1' in the request.
      before: () =>
        inject(Flows).begin(transferFlow, {
          landlineParams: '910000001',
          selectedAddressParams: 'SOL 1',
          startDate: '01/01/2026 10:00:00',
          myService: new CvProductModel({ place: [{ streetName: 'SOL', floorNumber: '2' }] }),
          destination: {
            wzqGeographicAddress: selectedDoor('B', { ...mayor, codPostal: '' }, secondBlock).wzqGeographicAddress[0],
            fullAddressTransfer: '',
          },
          velocityFinalFibre: { id: 'F1', capacity: '1 Gb', price: '26' },
        }),
    });
    // Setting the value from code raises no event, so the input event is sent by hand for the
    // component to notice it.
    const fill = (type: string, value: string) => {
      const field = block.element.querySelector<HTMLInputElement>(`input[type=${type}]`)!;
      field.value = value;
      field.dispatchEvent(new Event('input'));
      return block.fixture.whenStable();
    };
    // Typed with spaces, and expected in the request as '600111222'.
    await fill('tel', '600 111 222');
    return { ...block, fill };
  }

  it('sends nothing before the conditions were opened and accepted, nor for a past day', async () => {
    const block = await open();
    // The conditions were not opened yet, so this tick must not count and the tap after it must
    // send nothing.
    await pick(block, 'Acepto');
    await block.tap('Pedir');
    await block.tap('condiciones');
    await pick(block, 'Acepto');
    // Now the conditions are accepted, and the past day alone holds the request back.
    await block.fill('date', '2020-01-01');
    await block.tap('Pedir');
    expect(block.text()).toContain('Otro día');
    // Fails if a request is still open, which covers both taps so far.
    block.server.verify();

    // An empty day stands for as soon as possible. It is valid, and the body then has no `endDate`
    // at all.
    await block.fill('date', '');
    await block.tap('Pedir');
    expect(block.server.expectOne(() => true).request.body).not.toHaveProperty('endDate');
  });

  it('stays after a refusal, and leaves after the request is taken', async () => {
    const block = await open();
    await block.tap('condiciones');
    await pick(block, 'Acepto');
    await block.fill('date', '2999-03-07');
    await block.tap('Pedir');
    // A refusal shows its alert but neither leaves the page nor locks the button, so the same
    // entries can be sent again.
    await block.answer({ result: 'KO' });
    expect(block.page.leave).not.toHaveBeenCalled();
    await block.tap('Pedir');
    await block.answer((request) => {
      // The day '2999-03-07' arrives as '07/03/2999'. The id keeps the padding of the door code,
      // while the staircase is trimmed code by code. The new address comes first, then the old one
      // with the address text 'SOL 1' as its id.
      expect(request.request.body).toEqual({
        id: '12345678-Z',
        name: 'TRASLADO',
        status: 'OK',
        wzqAccion: 'SI',
        wzqProduct: 'FIBRA 1',
        startDate: '01/01/2026 10:00:00',
        endDate: '07/03/2999',
        telephoneNumber: [
          { number: '600111222', type: 'contacto' },
          { number: '910000001', type: 'fijo' },
        ],
        relatedParty: [{ id: '1000-1', customer: 'Customer' }],
        postalContact: [
          {
            id: '003 B   ',
            type: 'nueva',
            city: 'MADRID',
            stateOrProvince: 'Madrid',
            streetType: 'CALLE',
            streetName: 'MAYOR',
            streetNr: '5',
            staircaseNumber: 'B 2 V',
            apartmentNumber: 'EXT',
          },
          { id: 'SOL 1', type: 'antigua', streetName: 'SOL', floorNumber: '2' },
        ],
      });
      request.flush({ result: 'OK' });
    });
    // One alert for each answer, in order: first the refusal, then the success.
    expect(block.alerts).toEqual(['No', 'Hecho']);
    expect(block.page.leave).toHaveBeenCalledOnce();
  });
});
