/*
 * Runs the loader with real containers and a small block table, and compares the texts that end up
 * on screen. `setUp` renders a page with a header, four anchors and a footer, hands these to the
 * loader and returns `places`, which reads the six texts in that order. Each test presents modules
 * and awaits the result before it looks, because blocks are placed after their code arrives.
 */
import { ChangeDetectionStrategy, Component, Type, ViewContainerRef, viewChild, viewChildren } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BLOCK_TABLES, BlockTable } from '../block/block-table';
import { injectCmsModule } from '../block/block';
import { CmsModuleModel } from '../models/cms-module.model';
import { DinamicComponentLoaderProvider } from './dinamic-component-loader.provider';

@Component({ selector: 'text-block', template: `{{ cms.title }}`, changeDetection: ChangeDetectionStrategy.OnPush })
class TextBlock {
  cms = injectCmsModule(new CmsModuleModel());
}

/**
 * Its code loads but creating it throws, so it reaches the `catch` around `createComponent`,
 * unlike `unloadable`, which fails before there is a class.
 */
@Component({ selector: 'broken-block', template: ``, changeDetection: ChangeDetectionStrategy.OnPush })
class BrokenBlock {
  constructor() {
    throw new Error('broken');
  }
}

@Component({
  selector: 'test-page',
  template: `<header><ng-container #header /></header>
    @for (place of [0, 1, 2, 3]; track place) {
      <p><ng-container #anchor /></p>
    }
    <footer><ng-container #footer /></footer>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class TestPage {
  readonly header = viewChild('header', { read: ViewContainerRef });
  readonly anchors = viewChildren('anchor', { read: ViewContainerRef });
  readonly footer = viewChild('footer', { read: ViewContainerRef });
}

/**
 * Without further arguments this makes a content module, which `TextBlock` shows by its `Titulo`.
 */
const module = (Titulo: string, type = 'text', tipo = 'Funcional') => ({ tipo, type, Titulo });

async function setUp(text: () => Promise<Type<unknown>> = () => Promise.resolve(TextBlock)) {
  const table: BlockTable = {
    Funcional: {
      text,
      bannerDashboard: text,
      broken: () => Promise.resolve(BrokenBlock),
      unloadable: () => Promise.reject(new Error('offline')),
    },
    MenuPie: text,
  };
  TestBed.configureTestingModule({ providers: [{ provide: BLOCK_TABLES, useValue: () => Promise.resolve([table]) }] });
  const fixture = TestBed.createComponent(TestPage);
  // The anchors come from view queries, which are empty until the template has rendered.
  await fixture.whenStable();
  const page = fixture.componentInstance;
  const loader = TestBed.inject(DinamicComponentLoaderProvider);
  loader.setRootViewContainerRefGrid(page.anchors(), page.footer(), page.header());
  const places = () =>
    [...(fixture.nativeElement as HTMLElement).children].map((place) => (place.textContent ?? '').trim());
  return { fixture, page, loader, places };
}

describe('DinamicComponentLoaderProvider', () => {
  it('puts each module in its place; one that is unknown, broken or unloadable costs only itself', async () => {
    const { loader, places } = await setUp();
    await loader.presentDinamicPageModules([
      module('x', 'nobodyKnows'),
      module('x', 'broken'),
      module('x', 'unloadable'),
      module('last'),
      module('foot', 'bannerDashboard', 'MenuPie'),
      module('head', 'bannerDashboard'),
    ]);
    // The module's index picks the anchor: `last` has index 3, so it is in the fourth one, at
    // position 4 after the header. `foot` and `head` have indexes 4 and 5, for which there is no
    // anchor, and need none. `MenuPie` counts before `bannerDashboard`, which sends `foot` to the
    // footer.
    expect(places()).toEqual(['head', '', '', '', 'last', 'foot']);
  });

  it('stacks what a recommendation holds in the place of the recommendation', async () => {
    const { loader, places } = await setUp();
    // Both blocks get index 1 from the recommendation that holds them, hence `ab` in the second
    // anchor; the null between them adds nothing.
    const inner = [module('a'), null, module('b')];
    await loader.presentDinamicPageModules([module('first'), { tipo: 'Recomendacion', Recomendacion: inner }]);
    expect(places()).toEqual(['', 'first', 'ab', '', '', '']);
  });

  it('leaves the header alone when only the content is new', async () => {
    const { loader, page, places } = await setUp();
    const modules = [module('head', 'bannerDashboard'), module('old')];
    await loader.presentDinamicPageModules(modules);
    loader.clearDinamicViewsReferenceGrid(page.anchors(), page.footer());
    // Presenting forgets the containers, so they must be set again before each call.
    loader.setRootViewContainerRefGrid(page.anchors(), page.footer(), page.header());
    // The header module stays in the list so that `new` keeps index 1. Without the `true`, the
    // header would show `head` twice.
    await loader.presentDinamicPageModules([modules[0], module('new')], true);
    expect(places()).toEqual(['head', '', 'new', '', '', '']);
  });

  it.each(['cleared', 'gone'])('drops a block whose place is %s when its code arrives', async (fate) => {
    // Holds the code back until the test calls `arrive`, which the promise's executor replaces at
    // once.
    let arrive = (_: Type<unknown>) => {};
    const code = new Promise<Type<unknown>>((resolve) => (arrive = resolve));
    const { loader, page, fixture, places } = await setUp(() => code);
    // Not awaited yet: the loader notes how often the anchor was cleared during this call, so the
    // clearing below counts as a later one.
    const placed = loader.presentDinamicPageModules([module('late')]);
    if (fate === 'gone') fixture.destroy();
    else loader.clearDinamicViewsReferenceGrid(page.anchors());
    arrive(TextBlock);
    await placed;
    // Joined, since what matters is that no text is left, not how many places there are.
    expect(places().join('')).toBe('');
  });
});
