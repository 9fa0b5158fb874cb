/*
 * Sends a change of a line as a PATCH and resolves without a value once the backend has taken it.
 * `OrderWriter` does the sharing of equal requests, the time-out and the conversion of errors, so
 * nothing is caught here. The caller gives flat values, which are put into the backend's shape.
 */
import { Injectable, inject } from '@angular/core';
import { injectApiLayerHeaders } from '@app/shell/http/api-layer-headers';
import { PRODUCT_ORDERING_MNG_API, PRODUCT_ORDERING_MNG_SERVICE_ID } from '@app/shell/http/resource-paths';
import { environment } from '@env';
import { OrderWriter } from '../order-writer';

const ORDER_PATCH_TIMEOUT = environment.env.apiRestDefaultTimeout;

interface ProductOrderingMngPatchModel {
  /** Such as "updateOTT". */
  type: string;
  /** "ORIGEN_APP" or "ORIGEN_APC". */
  channel: string;
  /**
   * Sent only if both texts are filled: with an empty name the list stays empty, and an empty list
   * is left out of the body.
   */
  offering: { id: string; name: string };
  /**
   * Goes by its id: with an empty one, the party is not sent, even if it has a name.
   */
  relatedParty: { id: string; name?: string };
}

/** Orders that the backend takes as an update of a line, such as the subscription to another TV platform. */
@Injectable({ providedIn: 'root' })
export class ProductOrderingMngProvider {
  private readonly writer = inject(OrderWriter);
  private readonly headers = injectApiLayerHeaders();

  /** Rejects with a `ProductOrderErrorModel`. */
  async patchData(phoneNumber: string, patch: ProductOrderingMngPatchModel): Promise<void> {
    const { type, channel, offering, relatedParty } = patch;
    await this.writer.send({
      method: 'patch',
      serviceId: PRODUCT_ORDERING_MNG_SERVICE_ID,
      path: `${PRODUCT_ORDERING_MNG_API}productOrder/$1`,
      values: [phoneNumber],
      body: {
        '@type': type,
        channel: { name: channel },
        productOfferingQualification: offering.id && offering.name ? [offering] : [],
        relatedParty: relatedParty.id ? [relatedParty] : [],
      },
      timeout: ORDER_PATCH_TIMEOUT,
      headers: this.headers(),
      changesContract: true,
    });
  }
}
