import { Injectable, inject } from '@angular/core';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { InteractionModel } from './interaction-response.model';
import { InteractionProvider, InteractionQueryType, InteractionScope } from './interaction.provider';

/** A cancellation of a line for which the operator has set a date. */
export type PlannedLeave = Pick<InteractionModel, 'id' | 'endDate' | 'telephoneNumber'>;

const QUERY = InteractionQueryType.FECHA_PLANIFICADA_BAJA;

/** The planned leaves of the customer's lines. One query answers for all lines, however many ask. */
@Injectable({ providedIn: 'root' })
export class PlannedLeaveProvider {
  private readonly interactions = inject(InteractionProvider);
  private readonly customerView = inject(CustomerViewProvider);

  /** By phone number; of two records for one line the first counts. */
  async getAll(): Promise<ReadonlyMap<string, PlannedLeave>> {
    const answer = await this.interactions.getData(InteractionScope.ALL, this.customerView.getDocId(), '', QUERY);
    const leaves = new Map<string, PlannedLeave>();
    for (const leave of answer.interactions) {
      for (const { number } of leave.telephoneNumber.getAllTelephoneNumbers()) {
        if (number && !leaves.has(number)) leaves.set(number, leave);
      }
    }
    return leaves;
  }

  async find(phoneNumber: string): Promise<PlannedLeave | undefined> {
    return (await this.getAll()).get(phoneNumber);
  }

  /** Keeps the line. Rejects when the backend refuses. */
  async withdraw({ id }: PlannedLeave): Promise<void> {
    const documentId = this.customerView.getDocId();
    try {
      await this.interactions.postCancel(documentId, null, 'fixed', 'CANCELACION_BAJA', id);
    } finally {
      // A post that timed out may have arrived all the same.
      this.interactions.clean(InteractionScope.ALL, documentId, '', QUERY);
    }
  }
}
