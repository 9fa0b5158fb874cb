import { TestBed } from '@angular/core/testing';
import { JsonRecord } from '@app/shell/json/read-json';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { pick, type } from '@testing/form-input';
import { RenderedBlock, renderBlock } from '@testing/render-block';
import { FeedBackCancelChannelComponent } from './feed-back-cancel-channel/feed-back-cancel-channel.component';
import { FeedBackComponent } from './feed-back/feed-back.component';

/** Answers what was posted, and gives the bodies. */
async function posted(block: RenderedBlock<unknown>, reply: object): Promise<JsonRecord[]> {
  const bodies: JsonRecord[] = [];
  await block.answer((post) => {
    bodies.push(post.request.body);
    post.flush(reply);
  });
  return bodies;
}

describe('the feedback on a page', () => {
  const values = {
    textButtonAccording: 'Sí',
    textButtonNotAccording: 'No',
    literalOptionAccordingReason: 'útil',
    literalOptionNotAccordingReason: 'inútil',
    textButtonConfirm: 'Enviar',
    textButtonChatBot: 'Asistente',
    literalFoFeedBackOpenChatBot: 'abre',
    textTitleEndFeedBack: 'Gracias',
  };
  const module = {
    optionChatbox: 'SI',
    optionTextArea: 'si',
    ListaValores: [...Object.entries(values), ['textButtonAccording', 'Ya']].map(([clave, valor]) => ({
      clave,
      valor,
    })),
    ListaFormulario: { listaForm: [{ valor: 'Confusa' }, { valor: 'Quiero ayuda' }] },
  };
  const created = { result: 'OK', error: { code: 0, description: 'I1' } };

  async function show(rated: string) {
    const store = { get: async () => rated, set: vi.fn().mockResolvedValue('') };
    const block = await renderBlock(FeedBackComponent, {
      module,
      providers: [{ provide: LocalStoreUtilsProvider, useValue: store }],
    });
    await block.answer({});
    return block;
  }

  it('posts once for two taps, completes that interaction with the comment, and remembers the page', async () => {
    const block = await show('prueba2');
    await block.tap('Sí');
    await block.tap('No');
    expect(await posted(block, created)).toMatchObject([
      { id: '', name: 'FEEDBACK', reason: 'útil', reasonDetail: '-' },
    ]);
    expect(TestBed.inject(LocalStoreUtilsProvider).set).toHaveBeenCalledWith(
      'listPageIdActiveFeedBack',
      'prueba2,prueba',
    );
    await type(block, 'Muy clara');
    await block.tap('Enviar');
    expect(await posted(block, {})).toMatchObject([
      { id: 'I1', reason: 'útil', reasonDetail: 'Muy clara', wzqAccion: '-' },
    ]);
    expect(block.text()).toBe('Gracias');
  });

  it('offers the assistant for the last reason, also after a failed post', async () => {
    const block = await show('');
    await block.tap('No');
    await block.answer(500);
    await pick(block, 'Confusa');
    await type(block, 'No va');
    await pick(block, 'Quiero ayuda');
    await block.tap('Asistente');
    expect(block.page.followLink).toHaveBeenCalledOnce();
    expect(await posted(block, {})).toMatchObject([{ id: '', reasonDetail: 'abre', wzqAccion: 'Quiero ayuda' }]);
    expect(TestBed.inject(LocalStoreUtilsProvider).set).not.toHaveBeenCalled();
  });

  it('only thanks on a page that was rated', async () => {
    expect((await show('otra,prueba')).text()).toBe('Gracias');
  });
});

describe('the questions after a cancelled channel', () => {
  const listOptions = ['Caro', 'Repetido', 'Otro'].map((value) => ({ key: value.toUpperCase(), value }));
  const module = {
    literalBtnSend: 'Enviar',
    literalParagraphEnd: 'Gracias',
    jsonField: { configForms: { 77: { optionForm: 'check', listOptions } } },
  };
  const show = (channel: string) =>
    renderBlock(FeedBackCancelChannelComponent, { module, params: [give(SharedNavParamKey.idChannelCancel, channel)] });

  it('send the picks in their order without a withdrawn text, leave the page as it was, and thank anyway', async () => {
    const page = structuredClone(module);
    const block = await show('77');
    await pick(block, 'Repetido', 'Caro', 'Otro');
    await type(block, 'Me voy');
    await pick(block, 'Otro');
    await block.tap('Enviar');
    expect(await posted(block, { result: 'KO' })).toEqual([
      { id: '', name: 'FEEDBACK_BAJA_CANAL', reason: 'CARO,REPETIDO', reasonDetail: '-' },
    ]);
    expect([block.text(), block.alerts]).toEqual(['Gracias', []]);
    expect(module).toEqual(page);
  });

  it('show an error for a channel that has none', async () => {
    expect((await show('78')).text()).toBe('Lo sentimos no podemos cargar la página');
  });
});
