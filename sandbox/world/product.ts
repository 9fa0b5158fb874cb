/** Something that the brand sells. Its specification, its offering and its sheet are all made from this. */
export interface CatalogueProduct {
  /** With the letter of its kind: "C_" for a plan or an extra of a line, "P_" for a package. */
  id: string;
  /** Its commercial name. */
  phrase: string;
  description?: string;
  /** A month, with taxes. Without one the product has no offering. */
  price?: number;
  /** Without `months` it lasts for ever. */
  promotion?: { name: string; price: number; months?: number };
  /** The kind of line that can contract it. */
  contractibleFor?: 'móvil' | 'fijo';
  /** Such as VISIBLE: 'SI' or AGRUPACION: ['viajes', 'datos']. */
  characteristics?: Record<string, string | string[]>;
  /** What it is in an order for television, and for which of the two; for both if it names none. */
  tv?: { subcategory: 'Canal Principal' | 'Canal Secundario' | 'Descodificador' | 'Gastos de envío'; kind?: TvKind };
  /** A picture of `images/`: its logo. */
  logo?: string;
  sheet?: {
    /** A picture of `images/`. */
    picture?: string;
    features: [title: string, html: string][];
    documents?: [title: string, address: string][];
  };
  /** Any other keys of its specification and of its offering, as the backend writes them. */
  specification?: object;
  offering?: object;
}

export type TvKind = 'BTV' | 'QTV';
