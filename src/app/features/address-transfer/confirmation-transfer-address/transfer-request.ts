/*
 * Turns the record of the move, the customer's entries and the module's texts into the request for
 * the backend. It sends nothing and changes none of its arguments. Parts that are missing, such as
 * a speed or an address, lead to empty values or are left out.
 */
import { TelephoneNumberModel } from '@app/customer/customer-view/contact-media.model';
import { PostalContactModel } from '@app/customer/postal-contact/postal-contact.model';
import { InteractionRequestModel } from '@app/domain/interactions/interaction-request.model';
import { UrbanPropertyAddress } from '../../address-component/client/selected-address.model';
import { translateCode } from '../../address-component/tables/dwelling-codes';
import { valueOf } from '../new-address';
import { TransferOfAddressModel } from '../transfer-of-address.model';
import { ConfirmationAddressCmsModel } from './confirmation-address.cms-model';

interface TransferEntries {
  documentId: string;
  customerId: string;
  /** YYYY-MM-DD, or empty for as soon as possible. */
  day: string;
  observations: string;
  contactPhone: string;
}

/** All codes of the dwelling: a floor and a door alone may stand for several homes. */
function newPostalContact(address: UrbanPropertyAddress, type: string): PostalContactModel {
  // An address without a flat gives undefined here, and the codes read from it below then drop
  // out.
  const flat = address.geographicSubAddress.at(0);
  // As a code it would read like that of a block.
  const bis = translateCode('BIS', address.streetNrSuffix ?? '');
  const fields = ['city', 'postCode', 'stateOrProvince', 'streetType', 'streetName', 'streetNr'] as const;
  // Blank codes are skipped in the id, but the others keep their padding: '003' and 'B   ' give
  // '003 B   '. In the staircase each code is trimmed, so 'B 2' and 'V ' give 'B 2 V'.
  return new PostalContactModel({
    id: [flat?.levelNumber, flat?.door].filter((code) => code?.trim()).join(' '),
    type,
    staircaseNumber: [bis, flat?.subUnitNumber, flat?.buildingName, flat?.buildingNameSuffix, flat?.stairCase]
      .map((code) => code?.trim())
      .filter(Boolean)
      .join(' '),
    apartmentNumber: flat?.doorType?.trim(),
    ...Object.fromEntries(fields.map((field) => [field, valueOf(address[field])])),
  });
}

export function transferRequest(
  move: TransferOfAddressModel,
  entries: TransferEntries,
  cms: ConfirmationAddressCmsModel,
): InteractionRequestModel {
  // A speed without a capacity counts as none chosen: the request then says 'NO' and names no
  // product.
  const speed = move.velocityFinalFibre?.capacity ? move.velocityFinalFibre : undefined;
  const oldPlace = move.myService?.place.getAllProductPlaces().at(0);
  // The day is turned round, '2999-03-07' into '07/03/2999', and an empty day stays empty. For the
  // old address, `id` and `type` come after the spread so that they replace those of the place.
  return new InteractionRequestModel({
    id: entries.documentId,
    wzqAccion: speed ? 'SI' : 'NO',
    wzqProduct: speed ? cms.getCapacity(speed.id) : '',
    status: 'OK',
    name: cms.textTraslade,
    description: entries.observations,
    endDate: entries.day.split('-').reverse().join('/'),
    startDate: move.startDate,
    telephoneNumber: [
      new TelephoneNumberModel({ number: entries.contactPhone, type: cms.textTelephoneContac }),
      new TelephoneNumberModel({ number: move.landlineParams, type: cms.textTelephoneTras }),
    ],
    relatedParty: [{ id: entries.customerId, customer: 'Customer' }],
    postalContact: [
      move.destination && newPostalContact(move.destination.wzqGeographicAddress, cms.textPostalConactType),
      oldPlace && new PostalContactModel({ ...oldPlace, id: move.selectedAddressParams, type: cms.textDireccion }),
    ].filter((contact) => !!contact),
  });
}
