import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { renderBlock } from '@testing/render-block';
import { ComingPages } from '../navigation/coming-pages';
import { BlockPage, injectIsAway } from './block';
import { injectTellInTurn } from './turn';

@Component({ selector: 'test-worker', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class WorkerComponent {
  readonly isAway = injectIsAway();
  readonly tellInTurn = injectTellInTurn();
}

async function startWork() {
  const block = await renderBlock(WorkerComponent);
  const { isAway, tellInTurn } = block.fixture.componentInstance;
  const onClosed = vi.fn();
  const settle = () => new Promise((resolve) => setTimeout(resolve));
  return { ...block, isAway, onClosed, settle, tell: () => void tellInTurn({ title: 'Hecho' }, onClosed) };
}

it('tells what became of the work of a covered page when the customer is back, each piece in turn', async () => {
  const { page, alerts, isAway, tell, onClosed, settle } = await startWork();
  page.goOffScreen();
  tell();
  tell();
  await settle();
  expect([isAway(), alerts]).toEqual([true, []]);
  page.enter();
  await settle();
  expect([isAway(), alerts, onClosed.mock.calls.length]).toEqual([false, ['Hecho', 'Hecho'], 2]);
});

it('counts a modal as a cover, of which the page stack says nothing', async () => {
  const { alerts, isAway, tell, settle } = await startWork();
  const modals = TestBed.inject(ModalProvider);
  let close = () => {};
  const dismissed = new Promise<void>((resolve) => (close = resolve));
  modals.modalStack = [{ isStepping: false, dismissed }] as unknown as typeof modals.modalStack;
  tell();
  await settle();
  expect([isAway(), alerts]).toEqual([true, []]);
  modals.modalStack = [];
  close();
  await settle();
  expect([isAway(), alerts]).toEqual([false, ['Hecho']]);
});

it('tells nothing of a page that is gone', async () => {
  const { fixture, alerts, isAway, tell, onClosed, settle } = await startWork();
  fixture.destroy();
  tell();
  await settle();
  expect([isAway(), alerts, onClosed.mock.calls]).toEqual([true, [], []]);
});

it.each([
  ['its own, which takes its place just now', false],
  ['one above the dashboard, whose blocks are still being built', true],
])('tells a page that is coming apart: %s', async (_what, isRoot) => {
  const block = await renderBlock(WorkerComponent, {
    before: () => {
      const page = Object.assign(inject(BlockPage), { isRoot });
      inject(ComingPages).add(page.stack);
    },
  });
  const { isAway } = block.fixture.componentInstance;
  expect(isAway()).toBe(isRoot);
  TestBed.inject(ComingPages).add(block.page.stack);
  expect(isAway()).toBe(true);
});
