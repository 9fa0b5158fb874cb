import { hasMsTwoFactor, injectChange } from '@app/shell/change/change';
import { ProtectedOperation } from '@app/shell/change/second-factor';
import { Notice } from '@app/shell/overlays/alert-content';
import { LineServices, ServiceChange } from './line-services';
import { CallCasesCmsModel } from './line-settings.cms-model';

interface Batch {
  changes: readonly ServiceChange[];
  waitText: string;
  /** Without it the demand for a code is a refusal like any other. */
  secondFactor?: ProtectedOperation;
  /** Runs before the customer reads how it ended. Who cancels the code reads nothing. */
  beforeNotice?: () => void;
}

const CUT_OFF: Notice = {
  kind: 'warning',
  title: 'No hemos podido terminar',
  message: 'Tu sesión ha caducado antes de hacer todos los cambios. Comprueba cuáles se han guardado.',
};

/**
 * Posts changes one after the other, as one change; one that is refused doesn't stop the rest. Resolves once the
 * customer has read which weren't made, with those that were, and with nothing while another batch runs.
 */
export function injectServiceBatch(services: LineServices, cms: CallCasesCmsModel) {
  const change = injectChange();

  return async ({ changes, waitText, secondFactor, beforeNotice }: Batch): Promise<ReadonlySet<string> | undefined> => {
    if (change.locked()) return undefined;
    const waiting = [...changes];
    const made = new Set<string>();

    /** Goes on where the demand for a code has stopped it. */
    async function send(isCutOff: () => boolean): Promise<void> {
      for (; waiting.length && !isCutOff(); waiting.shift()) {
        try {
          await services.post(waiting[0]);
          made.add(waiting[0].service);
        } catch (failure) {
          if (secondFactor && hasMsTwoFactor(failure)) throw failure;
        }
      }
    }

    function outcome(): Notice {
      beforeNotice?.();
      const failed = cms.cases.filter((name) => !made.has(name) && changes.some(({ service }) => service === name));
      if (!failed.length) return { title: cms.literalAlertTitle, message: cms.literalAlertSubtitle };
      const names = failed.map((name) => cms.findDescriptionByCmsModuleJsonKey(name));
      return { kind: 'error', title: cms.literalAlertTitleError, message: names.join(' <br /> ') };
    }

    const cutOff = changes.length > 1 ? CUT_OFF : undefined;
    await change.run({ send, waitText, secondFactor, done: outcome, failed: outcome, cutOff });
    return made;
  };
}

/** Sending all calls somewhere rules out the single cases, and touching one of those ends it. */
export function rivalsOf(touched: string, isOn: boolean, cases: readonly string[], allCalls: string): string[] {
  if (touched !== allCalls) return cases.filter((name) => name === allCalls);
  return isOn ? cases.filter((name) => name !== allCalls) : [];
}
