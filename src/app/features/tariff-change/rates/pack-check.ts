import { inject } from '@angular/core';
import { FlowKind, Flows } from '@app/cms/flow/flow';
import { PageExit, injectPlace } from '@app/cms/navigation/page-exit';
import { LongAbsence } from '@app/customer/session-data/long-absence';
import { ChangeDoubts } from '@app/shell/change/change-doubts';
import { withReason } from '@app/shell/change/refusal-reason';
import { ResourceClient } from '@app/shell/http/resource-client';
import { navParam } from '@app/shell/navigation/nav-param';
import { Notice } from '@app/shell/overlays/alert-content';
import { PackLinesProvider, PackPlans } from './pack-lines.provider';

/** The pack that a new rate was chosen for. An order for one of its lines names the others' rates too. */
export interface ChosenPack {
  readonly plans: PackPlans;
  /** Makes the selector show the pack as it is by now, with nothing chosen. */
  chooseAnew(): void;
}

export const chosenPackParam = navParam<ChosenPack | undefined>('chosenPack');

const PACK_CHANGED: Notice = {
  kind: 'warning',
  title: 'Tu pack ha cambiado',
  message:
    'Ya no es el que veías al elegir. Para no deshacer nada, no hemos enviado el cambio. Mira lo que tienes ahora y, si quieres, elige de nuevo.',
};

/** The change is most likely the customer's own, of which no answer came. */
const SEEMS_DONE: Notice = {
  ...PACK_CHANGED,
  message:
    'Parece que tu petición anterior ya está hecha, y no la hemos repetido. Mira lo que tienes ahora y, si quieres, elige de nuevo.',
};

interface PackCheck {
  /** For the `send` of the order. Throws when the order would undo another change. */
  run(): Promise<void>;
  /** For its `failed`: tells of that, and of any other failure as the notice does. */
  orElse(notice: Notice): (code: number | undefined, failure: unknown) => Notice;
  /** To be called once that notice is gone. Does nothing when the pack was still the same. */
  leaveIfChanged(): Promise<void>;
}

/** Keeps an order from undoing what was changed elsewhere since its rate was chosen. Without a pack it checks nothing. */
export function injectPackCheck(pack?: ChosenPack, flow?: FlowKind<object>): PackCheck {
  const packs = inject(PackLinesProvider);
  const resources = inject(ResourceClient);
  const doubts = inject(ChangeDoubts, { optional: true });
  const absence = inject(LongAbsence);
  const exit = inject(PageExit);
  const place = injectPlace();
  const selector = flow && inject(Flows).find(flow)?.start;
  let hasChanged = false;

  return {
    async run() {
      hasChanged = !!pack && (await packs.haveChanged(pack.plans));
      if (hasChanged) throw new Error('The pack has changed');
    },
    orElse: (notice) => (_code, failure) => {
      if (!hasChanged) {
        // Somebody else may have done it already.
        void absence.lookForChanges();
        return withReason(notice, failure);
      }
      return doubts?.any ? SEEMS_DONE : PACK_CHANGED;
    },
    async leaveIfChanged() {
      if (!hasChanged) return;
      resources.forgetAnswers();
      pack?.chooseAnew();
      await exit.remove(selector ? { ...selector, stays: true } : place, place);
    },
  };
}
