import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { TroubleTicketModel } from '@app/domain/tickets/trouble-ticket.model';
import { TroubleTicketProvider } from '@app/domain/tickets/trouble-ticket.provider';
import { fewAtATime } from '@app/shell/few-at-a-time';
import { FoldingCardComponent } from '@app/shell/folding-card/folding-card.component';
import { formatDate } from '@app/shell/format/dates';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { readOptionalDate } from '@app/shell/json/read-date';
import dayjs from 'dayjs';
import { DetailIncidentsCmsModel } from './detail-incidents.cms-model';
import { getStatusMessage } from './incident-status-rules';

interface IncidentItemViewModel {
  incidentId: string;
  telephone: string;
  status: string;
  isOpen: boolean;
  startDate: string;
  endDate: string;
}

/** A ticket without a readable date counts as the oldest. */
const createdAt = ({ creationDate }: TroubleTicketModel) => readOptionalDate(creationDate)?.getTime() ?? 0;

/** As text: a long id would lose digits as a number. */
const withoutLeadingZeros = (id: string) => id.replace(/^0+(?=\d+$)/, '');

/** The open incidents of all the customer's lines and those closed of late, the newest first and unfolded. */
@Component({
  selector: 'detail-incidents',
  imports: [BlockFrameComponent, FoldingCardComponent, ModuleBodyHtmlComponent, PhoneNumberPipe],
  templateUrl: './detail-incidents.component.html',
  styleUrl: './detail-incidents.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailIncidents {
  protected readonly cms = injectCmsModule(new DetailIncidentsCmsModel());
  private readonly customer = inject(CustomerViewProvider);
  private readonly tickets = inject(TroubleTicketProvider);
  protected readonly incidents = blockData(() => this.getData(), { isLong: true });

  /** One line that fails fails them all: a part of the list would pass for the whole. */
  private async getData(): Promise<IncidentItemViewModel[]> {
    await this.customer.getData();
    const numbers = [...new Set(this.customer.getAllTelephoneNumbers())];
    const answers = await fewAtATime(numbers, (number) => this.tickets.getData(number));
    const now = new Date();
    const oldest = dayjs(now).subtract(this.cms.daysToOldestIncident, 'day').toDate();
    return answers
      .flatMap((answer) => answer.getAllTroubleTicketsActivesAndClosed(now, oldest))
      .sort((one, other) => createdAt(other) - createdAt(one))
      .map((ticket) => this.createView(ticket));
  }

  private createView(ticket: TroubleTicketModel): IncidentItemViewModel {
    const telephone = ticket.phoneNumber || '-';
    const kind = this.customer.getAppMobileLineServiceByPhoneNumber(telephone) ? 'movil' : 'fijo';
    const message = getStatusMessage(ticket, kind);
    return {
      incidentId: withoutLeadingZeros(ticket.id),
      telephone,
      status: message ? this.cms[message] : '',
      isOpen: ticket.isOpen,
      startDate: formatDate(ticket.creationDate) || '-',
      endDate: formatDate(ticket.resolutionDate) || this.cms.defaultEndDateLiteral,
    };
  }
}
