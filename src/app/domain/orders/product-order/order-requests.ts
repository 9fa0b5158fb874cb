/*
 * Gives the shapes of the bodies that place or change an order, and builds the one that places it.
 * `createPostRequest` turns a flat `ProductOrdering` into a body with a single item, and two
 * independent questions shape it: whether the category is an insurance and whether the action is
 * "BAJA". Missing values are passed on as they are.
 */
import { withoutFirstDash } from '@app/shell/format/documents';
import { KeptText } from '../write-body';
import {
  ProductOrderCharacteristicModel,
  ProductOrderOfferingModel,
  ProductOrderPlaceModel,
  ProductOrderRelatedPartyModel,
} from './product-order-item.model';

// Bodies are plain data under the backend's own names. What is empty is left out when they are sent.

export enum ProductOrderCategory {
  ACEPTAR_CAMPANAS = 'ACEPTAR_CAMPANAS',
  ACEPTAR_CAMPANAS_RENOVE = 'ACEPTAR_CAMPANAS_RENOVE',
  /**
   * The value sent lacks the "MOVIL" of the name. This is the one category that changes how the
   * product is built.
   */
  CONTRATAR_SEGURO_MOVIL = 'CONTRATAR_SEGURO',
}

interface RelationshipRequest {
  type?: string;
  product?: { id?: string; name?: string };
  id?: string;
}

export type PlaceRequest = Partial<Omit<ProductOrderPlaceModel, 'id'>> & { id?: KeptText };

export interface ProductRequest {
  id?: string;
  name?: string;
  wzqProductType?: string;
  href?: string;
  productCharacteristic?: Partial<ProductOrderCharacteristicModel>[];
  productRelationship?: RelationshipRequest[];
  relatedParty?: Partial<ProductOrderRelatedPartyModel>[];
  place?: PlaceRequest[];
}

export interface OrderItemRequest {
  action?: string;
  state?: string;
  id?: string;
  type?: string;
  quantity?: string;
  appointment?: string;
  wzqExternalId?: string;
  expectedCompletionDate?: string;
  product?: ProductRequest;
  productOffering?: Partial<ProductOrderOfferingModel>;
}

interface OrderRequest {
  /** The customer's document or id. */
  externalId?: string;
  billingAccount?: { id?: string };
  relatedParty?: Partial<ProductOrderRelatedPartyModel>[];
  orderItem: OrderItemRequest[];
}

export interface ProductOrderPostRequestModel extends OrderRequest {
  category?: string;
  type?: string;
  state?: string;
}

export interface ProductOrderPutRequestModel extends OrderRequest {
  /** The order that is changed. */
  id: string;
}

/** One product, ordered or given up. */
export interface ProductOrdering {
  /** For an insurance, the device's IMEI. */
  phoneNumbers: readonly string[];
  billingAccountId?: string;
  /** "ALTA" or "BAJA". */
  action?: string;
  /** Such as "BONO MOVIL". */
  type?: string;
  /** As in the catalogue, with its "C_". */
  productId?: string;
  productName?: string;
  documentId?: string;
  category?: ProductOrderCategory;
  relationships?: readonly RelationshipRequest[];
}

export function createPostRequest(ordering: ProductOrdering): ProductOrderPostRequestModel {
  const { phoneNumbers, action, type, productId, category, relationships = [] } = ordering;
  // "1-Z" becomes "1Z".
  const externalId = withoutFirstDash(ordering.documentId ?? '');
  const isInsurance = category === ProductOrderCategory.CONTRATAR_SEGURO_MOVIL;
  const isCancellation = action === 'BAJA';
  // Only someone who gives up a product is named as a party, and then in both the order and its
  // product.
  const relatedParty = isCancellation ? [{ id: externalId }] : [];
  // Cuts two characters without looking at them: "C_30" becomes "30", so the id must have its
  // prefix unless it is that of an insurance, which stays whole. A cancellation adds the uncut id
  // as a last relationship, after those of the caller.
  const product: ProductRequest = {
    id: isInsurance ? productId : productId?.slice(2),
    name: ordering.productName,
    productCharacteristic: phoneNumbers.map((value) => ({ name: isInsurance ? '' : 'TELEFONO', value })),
    productRelationship: [...relationships, ...(isCancellation ? [{ product: { id: productId } }] : [])],
    relatedParty,
  };
  return {
    externalId,
    category,
    type,
    billingAccount: { id: ordering.billingAccountId },
    relatedParty,
    orderItem: [{ action, type, product }],
  };
}
