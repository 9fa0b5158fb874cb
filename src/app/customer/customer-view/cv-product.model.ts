import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';
import { ProductCharacteristicListModel } from './characteristics.model';
import { readDate } from '@app/shell/json/read-date';

/** A link to another product: what this one is part of, or what it needs. */
interface CvProductRelationshipModel {
  readonly type: string;
  readonly product: { readonly id: string };
}

class CvProductRelationshipListModel {
  readonly allProductRelationships: CvProductRelationshipModel[];

  constructor(json?: Json) {
    this.allProductRelationships = readList(json, (element) => {
      const relationship = readRecord(element);
      return {
        type: readText(relationship['type']),
        product: { id: readText(readRecord(relationship['product'])['id']) },
      };
    });
  }

  /** What the product is part of: a component of its service, a service or tariff of its package. */
  findProductByRelationship(): CvProductRelationshipModel | undefined {
    return this.allProductRelationships.find((relationship) => relationship.type.includes('isContainedIn'));
  }

  /** The offer behind a package. */
  findProductByRelationshipReliesOn(): CvProductRelationshipModel | undefined {
    return this.allProductRelationships.find((relationship) => relationship.type.includes('ReliesOn'));
  }
}

/** Where a product is installed. */
export class CvProductPlaceModel {
  readonly city: string;
  readonly country: string;
  readonly postCode: string;
  readonly stateOrProvince: string;
  readonly streetType: string;
  readonly streetName: string;
  readonly streetNr: string;
  readonly staircaseNumber: string;
  readonly floorNumber: string;
  readonly apartmentNumber: string;
  /** The place's codes in other systems. */
  readonly externalIdentifier: ProductCharacteristicListModel;

  constructor(json?: Json) {
    const place = readRecord(json);
    this.city = readText(place['city']);
    this.country = readText(place['country']);
    this.postCode = readText(place['postCode']);
    this.stateOrProvince = readText(place['stateOrProvince']);
    this.streetType = readText(place['streetType']);
    this.streetName = readText(place['streetName']);
    this.streetNr = readText(place['streetNr']);
    this.staircaseNumber = readText(place['staircaseNumber']);
    this.floorNumber = readText(place['floorNumber']);
    this.apartmentNumber = readText(place['apartmentNumber']);
    this.externalIdentifier = new ProductCharacteristicListModel(place['externalIdentifier']);
  }
}

class CvProductPlaceListModel {
  private readonly places: CvProductPlaceModel[];

  constructor(json?: Json) {
    this.places = readList(json, (place) => new CvProductPlaceModel(place));
  }

  getAllProductPlaces(): CvProductPlaceModel[] {
    return this.places;
  }
}

/** Something that the customer has: a line, its tariff, a bonus on it. One without an id stands for none. */
export class CvProductModel {
  readonly id: string;
  /** "Servicio", "Componente", "Tarifa", ... */
  readonly wzqProductType: string;
  readonly name: string;
  readonly startDate: Date;
  readonly place: CvProductPlaceListModel;
  readonly productCharacteristic: ProductCharacteristicListModel;
  readonly productRelationship: CvProductRelationshipListModel;
  /** On a package, the account that pays for its lines. */
  readonly billingAccount: { readonly id: string };
  /** What the catalogue calls the product; the same for all who have it. */
  readonly productOffering: { readonly id: string; readonly name: string };
  /** What it costs a month; the amount is "" for a product that doesn't say. */
  readonly productPrice: { readonly price: { readonly taxIncludedAmount: string } };

  constructor(json?: Json) {
    const product = readRecord(json);
    const offering = readRecord(product['productOffering']);
    this.id = readText(product['id']);
    this.wzqProductType = readText(product['wzqProductType']);
    this.name = readText(product['name']);
    this.startDate = readDate(product['startDate']);
    this.place = new CvProductPlaceListModel(product['place']);
    this.productCharacteristic = new ProductCharacteristicListModel(product['productCharacteristic']);
    this.productRelationship = new CvProductRelationshipListModel(product['productRelationship']);
    this.billingAccount = { id: readText(readRecord(product['billingAccount'])['id']) };
    this.productOffering = { id: readText(offering['id']), name: readText(offering['name']) };
    const price = readRecord(readRecord(product['productPrice'])['price']);
    this.productPrice = { price: { taxIncludedAmount: readText(price['taxIncludedAmount']) } };
  }

  findIsContainedInProductId(): string | undefined {
    return this.productRelationship.findProductByRelationship()?.product.id;
  }

  findReliesOnProductId(): string | undefined {
    return this.productRelationship.findProductByRelationshipReliesOn()?.product.id;
  }
}
