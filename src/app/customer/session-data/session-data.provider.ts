import { Injectable, inject } from '@angular/core';
import { ChangesUnderWay } from '@app/shell/change/changes-under-way';
import { PRODUCT_SPECIFICATION_SERVICE_ID } from '@app/shell/http/resource-paths';
import { CustomerViewRootModel } from '../customer-view/customer-view.model';
import { SharedAnswer } from './shared-answer';

/** The part of the identity service's answer that outlives the sign-in. */
interface IdentityAnswer {
  /** `validation` signs the customer in on the brand's other sites. */
  loginValidation: { validation: string };
}

const noIdentity: IdentityAnswer = { loginValidation: { validation: '' } };

/** The large answers of a customer's session, each asked for once and shared by all screens. */
@Injectable({ providedIn: 'root' })
export class SessionDataProvider {
  readonly customerView = new SharedAnswer(new CustomerViewRootModel());
  private readonly others = new Map<string, SharedAnswer<unknown>>();
  private identity = noIdentity;

  constructor() {
    inject(ChangesUnderWay).answerLost.subscribe(() => this.customerView.clean());
  }

  /** The shared answer of another resource, kept under its service id. Its owner says what an empty one is. */
  getSharedAnswer<T>(serviceId: string, createEmpty: () => T): SharedAnswer<T> {
    const answer = this.others.get(serviceId) ?? new SharedAnswer<unknown>(createEmpty());
    this.others.set(serviceId, answer);
    return answer as SharedAnswer<T>;
  }

  /** For every change of the customer's data, so that the next screen reads what changed. */
  cleanCustomerViewSessionData(): void {
    this.customerView.clean();
  }

  /** The catalogue and what products cost, which outlive sessions. */
  cleanOfferings(): void {
    this.others.forEach((answer) => answer.clean());
  }

  /** At the end of a session. The offerings are the same for every customer and stay. */
  cleanAllProvidersSessionData(): void {
    this.customerView.clean();
    this.others.get(PRODUCT_SPECIFICATION_SERVICE_ID)?.clean();
    // The next customer may arrive without a sign-in of their own and must not inherit this token.
    this.identity = noIdentity;
  }

  getLoSessionModel(): IdentityAnswer {
    return this.identity;
  }

  setLoSessionModel(answer: IdentityAnswer): void {
    this.identity = answer;
  }
}
