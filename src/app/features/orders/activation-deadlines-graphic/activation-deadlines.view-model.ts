import { ProductOrderNoteModel } from '@app/domain/orders/product-order/product-order-item.model';
import { ProductOrderModel } from '@app/domain/orders/product-order/product-order.model';
import { isLandLine } from '@app/shell/format/phones';
import { readNumber } from '@app/shell/json/read-json';

export interface TimelineStep {
  /** Counted from 1, through the main timeline and on into that of a line. */
  position: number;
  name: string;
  text: string;
  isDone: boolean;
  isEmphasised: boolean;
}

interface AdditionalLine {
  id: string;
  phoneNumber: string;
  steps: TimelineStep[];
}

export interface ActivationDeadlinesOrderViewModel {
  kind: 'mobile' | 'landline' | 'broadband';
  phoneNumber: string;
  orderDate: string;
  /** Average days until the main number works, and until a mobile line does. */
  mainDays: number;
  mobileDays: number;
  /** 0 for none. */
  deliveryDays: number;
  /** Whether the steps tell how far the order has come, or only what there is to come. */
  showsProgress: boolean;
  steps: TimelineStep[];
  cellphoneNumbers: AdditionalLine[];
  hideAdditionalLines: boolean;
  /** The line whose steps show from the start: none while the main number's are still ahead. */
  activeAdditionalLine?: string;
}

const STATIC = 'Estático';
const DYNAMIC = 'Dinámico';

/** In this read the members of an order hold the figures of its timeline. */
const figuresOf = (order: ProductOrderModel) => ({
  /** 0 where all are the main number's. */
  mainSteps: readNumber(order.state),
  stepsDone: readNumber(order.baseType),
  endsInLine: readNumber(order.type) > 0,
});

function stepsOf(order: ProductOrderModel, notes: ProductOrderNoteModel[], part: 'main' | 'line'): TimelineStep[] {
  const { priority } = order;
  if (priority !== STATIC && priority !== DYNAMIC) return [];
  const { mainSteps, stepsDone, endsInLine } = figuresOf(order);
  const isMain = part === 'main';
  const numbered = notes.map(({ name, text }, index) => ({ position: index + 1, name: isMain ? '' : name, text }));
  const steps = isMain ? numbered.slice(0, mainSteps || undefined) : numbered.slice(mainSteps);
  return steps.map((step) => ({
    ...step,
    isDone: priority === STATIC || step.position <= stepsDone,
    isEmphasised:
      priority === STATIC ? step === steps.at(-1) && endsInLine !== isMain : isMain && step.position === stepsDone,
  }));
}

function kindOf({ description, category }: ProductOrderModel): ActivationDeadlinesOrderViewModel['kind'] {
  if (!description) return category ? 'mobile' : 'landline';
  return isLandLine(description) ? 'landline' : 'broadband';
}

function cardOf(order: ProductOrderModel): ActivationDeadlinesOrderViewModel {
  const kind = kindOf(order);
  const { mainSteps, stepsDone } = figuresOf(order);
  const ownMobile =
    order.category && kind !== 'mobile' ? [{ id: '', wzqExternalId: order.category, note: order.note }] : [];
  const lines = [...ownMobile, ...order.orderItem].map(({ id, wzqExternalId, note }) => ({
    id,
    phoneNumber: wzqExternalId,
    steps: stepsOf(order, note, 'line'),
  }));
  const hasReachedLines = order.priority === STATIC || (order.priority === DYNAMIC && stepsDone >= mainSteps);
  const mobileDays = readNumber(order.requestedCompletionDate);
  return {
    kind,
    phoneNumber: order.description || order.category,
    orderDate: order.orderDate,
    mainDays: kind === 'mobile' ? mobileDays : readNumber(order.expectedCompletionDate),
    mobileDays,
    deliveryDays: readNumber(order.completionDate),
    showsProgress: order.priority === DYNAMIC,
    steps: stepsOf(order, order.note, 'main'),
    cellphoneNumbers: lines,
    hideAdditionalLines: !mainSteps || !lines.length,
    activeAdditionalLine: hasReachedLines ? lines.at(0)?.id : undefined,
  };
}

/** A card for each order; none at all when not one has steps or a delivery to tell of. */
export function timelinesOf(orders: readonly ProductOrderModel[]): ActivationDeadlinesOrderViewModel[] {
  const isEmpty = orders.every(({ note, completionDate }) => !note.length && completionDate === '0');
  return isEmpty ? [] : orders.map(cardOf);
}
