/*
 * Draws one card of the move from two inputs: the texts and images of the step's module and the
 * record of the flow. It changes neither of them. Which address appears is up to the step that
 * uses the card, and its one action closes the page.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { groupInThrees } from '@app/shell/format/phones';
import { IconButtonComponent } from '@app/shell/icon/icon-button.component';
import { PriceComponent } from '@app/shell/price/price.component';
import { TransferOfAddressModel } from '../transfer-of-address.model';
import { CardAddressTransferCmsModel } from './card-address-transfer.cms-model';

/** What moves, and from or to where. */
@Component({
  selector: 'card-address-transfer',
  imports: [IconButtonComponent, PriceComponent],
  templateUrl: './card-address-transfer.component.html',
  styles: `
    :host {
      display: block;
      padding-block: var(--space-s);
    }

    .rows > li {
      padding-block: 12px;
    }

    img {
      width: 44px;
      height: 44px;
      flex: none;
      padding: 10px;
      border-radius: 14px;
      background: var(--paper);
    }

    p {
      display: grid;
      flex: 1;
      gap: 2px;
      margin: 0;
    }

    .soft {
      font-size: var(--text-s);
    }
  `,
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardAddressTransferComponent {
  readonly cardCms = input.required<CardAddressTransferCmsModel>();
  readonly cardView = input.required<TransferOfAddressModel>();
  /** Shows the present address in place of the new one. */
  readonly installationAddress = input(false);

  /**
   * Closing this page is the way back to the search. The inject call has to run while the
   * component is created, hence the field.
   */
  protected readonly goBackToChangeAddress = injectClosePage();
  /**
   * A template reaches only members of its class, so the imported function needs a field.
   */
  protected readonly groupInThrees = groupInThrees;
}
