/*
 * Gathers the facts about a line and its customer and sends them as one trouble ticket. Person,
 * service and package come from the customer view, the administrative id from the product
 * inventory, and the group, type and severity from the diagnosis. The facts are all in hand before
 * the request goes out, so a missing one stops it.
 */
import { Injectable, inject } from '@angular/core';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { ProductInventoryMngProvider } from '@app/domain/products/inventory/product-inventory-mng.provider';
import { TroubleTicketProvider } from '@app/domain/tickets/trouble-ticket.provider';
import { nothingIfLost } from '../run-test';
import { TdiTables, TdiTicket } from './tdi-tables';

/** Opens the ticket that a diagnosis calls for, with all that the technicians need to know of the line. */
@Injectable({ providedIn: 'root' })
export class TdiTicketProvider {
  private readonly customer = inject(CustomerViewProvider);
  private readonly inventory = inject(ProductInventoryMngProvider);
  private readonly tickets = inject(TroubleTicketProvider);

  /**
   * Gives the ticket's id, and nothing when no answer says whether it was opened. Rejects, and sends nothing, when one
   * of its facts is missing.
   */
  async openIT(landlineNumber: string, ticket: TdiTicket, tables: TdiTables): Promise<string | undefined> {
    // Read without loading the customer first. The robot has done so: a ticket needs a known
    // technology, and that comes only from a customer who was loaded.
    const person = this.customer.getCustomerPersonalData();
    const clientID = this.customer.getCustomerId();
    const { service, packet } = this.getServiceAndPackageInfo(landlineNumber);
    const typology = packet.productCharacteristic.getProductCharacteristicByName('TIPOLOGIA_PAQUETE')?.value ?? '';
    // The await among the arguments is settled before postData is called, so a rejection there
    // means that nothing is sent.
    const request = this.tickets.postData({
      ...ticket,
      description: ticket.ticketSubType,
      name: person.name,
      surname: person.surname,
      dni: person.documentId,
      phoneNumber: person.phoneNumber || landlineNumber,
      clientID,
      landlineNumber,
      service: service.name,
      product: packet.name,
      remedyServiceSpec: tables.getTipologia(typology),
      idAdministrativeNumber: await this.getAdministrationID(landlineNumber, clientID),
    });
    // Only a failure of the request itself reaches nothingIfLost; earlier ones reject openIT.
    return request.then(({ id }) => id, nothingIfLost);
  }

  /**
   * The service must have FIBRA or ADSL in its name, in either case, and some characteristic equal
   * to the number. If several match, the last one counts.
   */
  private getServiceAndPackageInfo(phoneNumber: string): { service: CvProductModel; packet: CvProductModel } {
    const isAccess = ({ name, productCharacteristic }: CvProductModel) =>
      /FIBRA|ADSL/i.test(name) &&
      productCharacteristic.allProductCharacteristics.some(({ value }) => value === phoneNumber);
    const service = this.customer.getServices().filter(isAccess).at(-1);
    // The package is found through the service's first relationship alone.
    const packetId = service?.productRelationship.allProductRelationships.at(0)?.product.id;
    const packet = this.customer.getPackages().find(({ id }) => id === packetId);
    if (!service || !packet) throw new Error('the line has no internet service');
    return { service, packet };
  }

  /**
   * Looks at the first active inventory and its first product of type 'ADSL', whatever the service
   * is called. 'IUA' is tried only if 'Administrative ID' is absent.
   */
  private async getAdministrationID(phoneNumber: string, customerId: string): Promise<string> {
    const installation = (await this.inventory.getData(phoneNumber, customerId))
      .getAllActiveProductsInventories()
      .at(0);
    const access = installation?.getProductsByType('ADSL').at(0)?.productCharacteristics;
    const id = access?.getCharacteristicByName('Administrative ID') ?? access?.getCharacteristicByName('IUA');
    if (!id) throw new Error('the line has no administrative id');
    return id.value;
  }
}
