import { computed, linkedSignal, signal } from '@angular/core';
import { FlowKind } from '@app/cms/flow/flow';
import { OptionForm, OptionFormItem } from '@app/cms/option-form/option-form';
import { UnsubscribeReason } from '@app/domain/interactions/interaction-request.model';
import { navParam } from '@app/shell/navigation/nav-param';

/** Editors end the reasons with "another operator" and "another reason", and the operators with "another one". */
export interface LeaveForms {
  reasons: OptionForm;
  operators: OptionForm;
  prices: OptionForm;
}

type Picked = readonly OptionFormItem[];

const isAt = (position: number, { listOptions }: OptionForm, [picked]: Picked) =>
  !!picked && picked === listOptions.at(position);

/** Editors may leave a question out. */
const isAnswered = ({ listOptions }: OptionForm, answer?: string) => !listOptions.length || !!answer;

/** A box that is empty each time it appears. */
const textWhile = (isShown: () => boolean) => linkedSignal({ source: isShown, computation: () => '' });

/** Why the customer leaves: what they have answered, and which further questions that brings up. */
export class LeaveAnswers {
  readonly reason = signal<Picked>([]);
  readonly operator = signal<Picked>([]);
  readonly price = signal<Picked>([]);
  readonly asksComment = computed(() => isAt(-1, this.forms.reasons, this.reason()));
  readonly asksOperator = computed(() => isAt(-2, this.forms.reasons, this.reason()));
  readonly asksOperatorName = computed(() => this.asksOperator() && isAt(-1, this.forms.operators, this.operator()));
  readonly comments = textWhile(this.asksComment);
  readonly commentsOperator = textWhile(this.asksOperatorName);

  /** Nothing until every question on screen has its answer. */
  readonly request = computed((): UnsubscribeReason | undefined => {
    const reason = this.reason().at(0)?.value;
    if (!reason) return undefined;
    if (this.asksComment()) return this.comments().trim() ? { reason, reasonDetail: this.comments() } : undefined;
    if (!this.asksOperator()) return { reason };
    const reasonDetail = this.commentsOperator().trim();
    const wzqMarca = this.asksOperatorName() ? reasonDetail : this.operator().at(0)?.value;
    const wzqReasonSubdetail = this.price().at(0)?.value;
    const isComplete = isAnswered(this.forms.operators, wzqMarca) && isAnswered(this.forms.prices, wzqReasonSubdetail);
    return isComplete ? { reason, reasonDetail, wzqMarca, wzqReasonSubdetail } : undefined;
  });

  constructor(readonly forms: LeaveForms) {}
}

/** What the two steps share: it outlasts a step back. */
interface LeaveRequest {
  /** Their numbers, in the order in which they were picked. */
  lines: readonly string[];
  answers: LeaveAnswers;
}

export const leaveFlow = new FlowKind<LeaveRequest>({ anyLine: true, about: ({ lines }) => lines });

/** Makes the page that opens the second step. */
export const leaveReasonParam = navParam<boolean>('leaveReason');
