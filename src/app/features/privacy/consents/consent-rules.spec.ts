import { ConsentValueModel } from '@app/domain/agreements/agreement-modify-consent.provider';
import { AgreementModel } from '@app/domain/agreements/agreement.model';
import { consent } from '@testing/consents';
import { PrivacyPolicyViewModel } from '../privacy-policy/privacy-policy.view-model';
import { PrivacyReviewViewModel } from '../privacy-review/privacy-review.view-model';
import { buildConsentTree } from './consent-tree';

const status = 'accepted';
const treeOf = (...consents: object[]) => buildConsentTree(consents.map((json) => new AgreementModel(json)));
const written = (consents: ConsentValueModel[]) =>
  consents.map(({ id, value }) => `${value ? '+' : '-'}${id}`).join(' ');

describe('the consent tree', () => {
  it('orders by number, puts a child after its own children, and drops what hangs under no row', () => {
    const tree = treeOf(
      consent('b', { position: 10 }),
      consent('a', { position: 9 }),
      consent('child', { under: ['a', 'b'] }),
      consent('grandchild', { under: ['child'], level: 3 }),
      consent('skipsALevel', { under: ['a'], level: 3 }),
      consent('tooDeep', { level: 4 }),
    );
    expect(tree.map(({ id, options }) => [id, ...options.map((option) => option.id)].join())).toEqual([
      'a,grandchild,child',
      'b,grandchild,child',
    ]);
  });
});

describe('the review', () => {
  it('sends what holds or was answered, and nothing that is still open', () => {
    const review = new PrivacyReviewViewModel(
      treeOf(
        consent('holds', { status, optOut: true }),
        consent('objected', { status, optOut: true }),
        consent('open', { optOut: true }),
        consent('underOpen', { under: ['open'] }),
        consent('unanswered', { status }),
        consent('unseen', { status, hidden: true }),
        consent('unseenOpen', { hidden: true }),
      ),
    );
    expect(review.draft.hasChanges()).toBe(false);
    review.answer(review.rows[1], false);
    expect(written(review.createConsentArray())).toBe('+holds -objected +unseen');
    expect([review.rows.length, review.draft.hasChanges()]).toEqual([4, true]);
  });

  it.each([
    ['1', ['+1 +a +b', '+1 +a +b', '-1 -a -b']],
    ['9', ['+9 -a -b', '+9 +a +b', '+9 -a -b']],
  ])('keeps row %s and its options in step: after yes, all ticked, none ticked', (id, expected) => {
    const review = new PrivacyReviewViewModel(
      treeOf(consent(id), consent('a', { under: [id] }), consent('b', { under: [id] })),
    );
    const [row] = review.rows;
    const tickAll = (isTicked: boolean) => () => row.options.forEach((option) => review.tick(row, option, isTicked));
    const sent = [() => review.answer(row, true), tickAll(true), tickAll(false)].map((step) => {
      step();
      return written(review.createConsentArray());
    });
    expect(sent).toEqual(expected);
  });

  it('has one value for an option of two rows', () => {
    const review = new PrivacyReviewViewModel(
      treeOf(consent('a'), consent('b'), consent('both', { under: ['a', 'b'] })),
    );
    review.answer(review.rows[0], true);
    review.answer(review.rows[1], false);
    expect(written(review.createConsentArray())).toBe('+a -both -b');
  });
});

describe('the settings', () => {
  const withUnseenGrandchild = (child: { hidden?: true }) =>
    new PrivacyPolicyViewModel(
      treeOf(
        consent('1', { status }),
        consent('child', { status, under: ['1'], ...child }),
        consent('grandchild', { status, under: ['child'], level: 3, hidden: true }),
      ),
    );

  it('lets what is unseen follow its row down all levels, and is unchanged when switched back', () => {
    const settings = withUnseenGrandchild({ hidden: true });
    settings.switchItem(settings.rows[0], false);
    expect(written(settings.createConsentsArray())).toBe('-1 -grandchild -child');
    settings.switchItem(settings.rows[0], true);
    expect(settings.draft.hasChanges()).toBe(false);
  });

  it('withdraws with an option what hangs unseen under it', () => {
    const settings = withUnseenGrandchild({});
    const [row] = settings.rows;
    settings.switchOption(row, settings.shownOptionsOf(row)[0], false);
    expect(written(settings.createConsentsArray())).toBe('-grandchild -child');
  });

  it('sends only what was chosen since the last save, and again what got no answer', () => {
    const settings = new PrivacyPolicyViewModel(
      treeOf(consent('given', { status }), consent('1', { status }), consent('2')),
    );
    const [, first, second] = settings.rows;
    settings.switchItem(first, false);
    settings.draft.markSent();
    settings.switchItem(second, true);
    expect(written(settings.createConsentsArray())).toBe('-1 +2');
    settings.draft.markSaved();
    expect(written(settings.createConsentsArray())).toBe('');
  });

  it('objects with any save to what stands there as off and would hold without an answer', () => {
    const settings = new PrivacyPolicyViewModel(
      treeOf(consent('1'), consent('holds', { optOut: true }), consent('unseen', { optOut: true, hidden: true })),
    );
    settings.switchItem(settings.rows[0], true);
    expect(written(settings.createConsentsArray())).toBe('+1 -holds');
  });

  it('gives nothing when a row is withdrawn, also under an option that stays', () => {
    const settings = new PrivacyPolicyViewModel(
      treeOf(
        consent('1', { status }),
        consent('stays', { status, under: ['1'] }),
        consent('unseen', { under: ['stays'], level: 3, hidden: true }),
      ),
    );
    settings.switchItem(settings.rows[0], false);
    expect(written(settings.createConsentsArray())).toBe('-1');
  });

  it('shows the options of consent 9 only while it is given, and leaves a locked one alone', () => {
    const settings = new PrivacyPolicyViewModel(
      treeOf(
        consent('9'),
        consent('free', { under: ['9'], hidden: true }),
        consent('locked', { status, under: ['9'], locked: true }),
      ),
    );
    const [row] = settings.rows;
    const state = () => [
      settings
        .shownOptionsOf(row)
        .map(({ id }) => id)
        .join(),
      written(settings.createConsentsArray()),
    ];
    expect(state()).toEqual(['', '']);
    settings.switchItem(row, true);
    expect(state()).toEqual(['free,locked', '+9']);
    settings.switchOption(row, row.options[0], true);
    settings.switchItem(row, false);
    expect(state()).toEqual(['locked', '-9 -free']);
  });
});
