import { setEnvironment } from '@testing/environment';
import { isCidIn } from './cms-base.model';
import { CmsImageListModel, CmsImageModel } from './cms-image.model';
import { CmsLinkListModel, CmsLinkModel, CmsLinkType } from './cms-link.model';
import { CmsModuleModel } from './cms-module.model';
import { CmsPageError, CmsPageModel, CmsPageResponseModel } from './cms-page.model';

describe('CMS models', () => {
  beforeEach(() => setEnvironment({ env: { hostCms: 'https://cms', urlCmsImages: 'https://images' } }));

  it.each([
    [
      'a page of the CMS',
      { tipo: 'Interno', url: '/ruRavorav/a.json' },
      CmsLinkType.INTERNAL,
      'https://cms/ruRavorav/a.json',
    ],
    ['a link without type', { url: '/ruRavorav/a.json' }, CmsLinkType.INTERNAL, 'https://cms/ruRavorav/a.json'],
    ['another site', { tipo: 'Externo', url: 'https://tienda/x' }, CmsLinkType.EXTERNAL, 'https://tienda/x'],
    ['no address', { tipo: 'Interno' }, CmsLinkType.INTERNAL, ''],
  ])('completes the address of %s', (_, json, type, url) => {
    expect(new CmsLinkModel().deserializeCmsData(json)).toMatchObject({ type, url, externalTarget: '' });
  });

  it.each([
    ['/public/ruRavorav/imagen/1', 'https://images/public/ruRavorav/imagen/1'],
    ['local_mi_brivona_app/assets/icon/a.png', 'assets/icon/a.png'],
    ['', ''],
    [undefined, ''],
  ])('completes the image path %s', (path, url) => {
    expect(new CmsImageModel().deserializeCmsData({ Imagen: path }).url).toBe(url);
  });

  it.each([
    ['12', '11,12', true],
    ['12', '11;12', true],
    ['12', '11|12', true],
    ['1', '11,12', false],
    ['', '11,12,', false],
  ])('finds "%s" in the list "%s": %s', (cid, list, isIn) => {
    expect(isCidIn(cid, list)).toBe(isIn);
  });

  it('copies a link with its address as it is, and with an event of its own', () => {
    const source = new CmsLinkModel().deserializeCmsData({
      cid: '1',
      url: '/a.json',
      Imagen: '/i',
      RutaLocalImagen: 'ico_carro.svg',
      Event: { category: 'push', label: 'old' },
    });
    const copy = new CmsLinkModel().copyLink(source);
    expect(copy).toMatchObject({
      cid: '',
      url: 'https://cms/a.json',
      urlCmsImage: 'https://images/i',
      localImagePath: 'assets/icon/ico_carro.svg',
    });
    copy.eventAnalytic.label = 'new';
    expect(source.eventAnalytic).toMatchObject({ category: 'push', label: 'old' });
  });

  it('sends an event that has any text, and no empty one', () => {
    const analytics = { sendEventTrack: vi.fn() };
    const event = new CmsLinkModel().eventAnalytic;
    event.sendEvent(analytics);
    event.deserializeCmsData({ label: 'only' }).sendEvent(analytics);
    expect(analytics.sendEventTrack.mock.calls).toEqual([['', '', 'only']]);
  });

  it('gives a fresh empty link or image for an unknown number', () => {
    const links = new CmsLinkListModel().deserializeCmsData([{ cid: '1', url: '/a' }]);
    links.findByCid('2').url = 'changed';
    expect(links.findByCid('2')).toMatchObject({ url: '', externalTarget: '_self' });
    expect(links.getAll()).toHaveLength(1);
    expect(new CmsImageListModel().findByCid('2').url).toBe('');
  });

  class OfferCmsModel extends CmsModuleModel {
    literalTitle = '';
    literalButton = 'Contratar';
    literalNumber = '';
    months = 12;
    isNew = false;
    isShown = true;
  }

  it('reads the common keys of a module, its lists in order, and what a derived model declares', () => {
    const model = new OfferCmsModel().deserializeCmsData({
      cid: 2462409238741,
      type: 'offer',
      Titulo: 'Oferta',
      title: 'not the title',
      MostrarDesplegado: 'Si',
      Enlaces: [{ cid: '1' }, null, { cid: '2' }],
      Enlace: { cid: '3' },
      Imagenes: [{ cid: '4', Imagen: '/4' }],
      Imagen: '/5',
      jsonField: '{"rows":[1]}',
      literalTitle: 'Fibra',
      literalNumber: 7,
      months: '24',
      isNew: 'true',
      isShown: '',
    });
    expect(model).toMatchObject({ cid: '2462409238741', appContentType: 'offer', title: 'Oferta', unFoldModule: true });
    expect(model).toMatchObject({ literalTitle: 'Fibra', literalButton: 'Contratar', literalNumber: '7' });
    expect(model).toMatchObject({ months: 24, isNew: true, isShown: false });
    expect(model.links.getAll().map((link) => link.cid)).toEqual(['1', '2', '3']);
    expect(model.images.cmsImages.map((image) => image.url)).toEqual(['https://images/4', 'https://images/5']);
    expect(model.jsonField).toEqual({ rows: [1] });
  });

  it.each([undefined, null, 'text', 3, []])('keeps its first values when the module is %j', (json) => {
    expect(new OfferCmsModel().deserializeCmsData(json)).toEqual(new OfferCmsModel());
  });

  it('reads malformed values as absent ones', () => {
    const json = {
      Enlaces: 'x',
      Enlace: 3,
      Imagenes: {},
      Imagen: '',
      jsonField: '{broken',
      literalTitle: {},
      months: 'muchos',
    };
    const model = new OfferCmsModel().deserializeCmsData(json);
    expect(model).toMatchObject({ unFoldModule: false, jsonField: {}, literalTitle: '', months: 12, isShown: true });
    expect(model.images.cmsImages).toEqual([]);
  });

  it('reads a page answer', () => {
    const json = {
      Page: { EsModal: 'Si', Modulos: [{ tipo: 'Banner' }], error: '104', Imagen: '/a' },
      profile: 'Movil',
    };
    const answer = new CmsPageResponseModel().deserialize(json, false);
    expect(answer).toMatchObject({ profile: 'Movil', fromHttpRequest: false });
    expect(answer.page).toMatchObject({
      isModal: true,
      modules: [{ tipo: 'Banner' }],
      error: CmsPageError.ERROR_104,
      fromHttpRequest: false,
      avatarImageUrl: 'https://images/a',
    });
    expect(new CmsPageResponseModel().deserialize({ Page: { error: 104 } }).page.error).toBe(CmsPageError.EMPTY);
    expect(new CmsPageResponseModel().deserialize({ Page: 'x' }, true).page.modules).toEqual([]);
  });

  it('brings a page back from the local store as it was, and an incomplete record with empty fields', () => {
    const page = new CmsPageModel().deserializeCmsData({
      cid: '1',
      Titulo: 'Inicio',
      Imagen: '/a',
      Modulos: [{ cid: '2' }],
    });
    const record = page.toStoragePage();
    expect(record).toMatchObject({ _cid: '1', _title: 'Inicio' });
    expect(new CmsPageModel(structuredClone(record))).toEqual(page);
    expect(new CmsPageModel(page).modules).toBe(page.modules);
    expect(new CmsPageModel({ _cid: '1' }).modules).toEqual([]);
  });
});
