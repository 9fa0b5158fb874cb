import { navParam } from '@app/shell/navigation/nav-param';
import { Notice } from '@app/shell/overlays/alert-content';
import { formatPhoneNumber } from '@app/shell/format/phones';
import { escapeHtml } from '@app/shell/format/texts';

/** One line of a plan, as a card shows it. */
export interface PlanLine {
  readonly kind: 'landline' | 'mobile';
  /** Stands in place of the word for its kind. */
  readonly phoneNumber?: string;
  /** Speed or data, then calls. */
  readonly values: readonly string[];
  /** Its first value is what the change is about. */
  readonly isChanging?: boolean;
}

/** An extra line that gets more data because its pack changes. */
export interface RaisedLine {
  readonly phoneNumber: string;
  readonly data: string;
}

/** What the customer will have after the change. */
export interface NewPlan {
  readonly lines: readonly PlanLine[];
  /** A month. A text is an editor's, and shown as written. */
  readonly price: string | number;
  readonly raisedLines: readonly RaisedLine[];
}

export const newPlanParam = navParam<NewPlan>('selectedDestinationRate');

interface DoneTexts {
  readonly literalTitleRequestOk: string;
  readonly literalSubTitleRequestOk: string;
  readonly literalAlertAdditionalLine1: string;
  readonly literalAlertAdditionalLine2: string;
  readonly literalAlertAdditionalLine3: string;
}

export function rateChangedNotice(texts: DoneTexts, { raisedLines }: NewPlan): Notice {
  const bold = (text: string) => `<b>${escapeHtml(text)}</b>`;
  const rows = raisedLines.map(({ phoneNumber, data }) =>
    [
      texts.literalAlertAdditionalLine2,
      bold(formatPhoneNumber(phoneNumber)),
      texts.literalAlertAdditionalLine3,
      bold(data),
    ].join(' '),
  );
  const raised = rows.length ? `<p><b>${texts.literalAlertAdditionalLine1}</b><br>${rows.join('<br>')}</p>` : '';
  return { title: texts.literalTitleRequestOk, message: raised + texts.literalSubTitleRequestOk };
}
