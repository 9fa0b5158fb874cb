import { Customer, Line } from './customer';
import { CatalogueProduct } from './product';

/** What one feature adds to the world. Each file of `shares/` exports one as `share`. */
export interface WorldShare {
  /** Customers who are there for this feature. */
  customers?(today: Date): Customer[];
  /** What it adds to the one catalogue. */
  products?: CatalogueProduct[];
  /** Changes anybody's lines and accounts, once all customers are there. */
  amend?(world: World, today: Date): void;
}

export interface World {
  customers: Customer[];
  customer(document: string): Customer;
  /** The telephone line with that number, or the TV service that goes with it. */
  line(number: string, kind?: Line['kind']): Line;
}

/** Filled by `shares/index.ts`, so that a share may import whatever it likes. */
export const shares: WorldShare[] = [];

function found<T>(thing: T | undefined, name: string): T {
  if (!thing) throw new Error(`The world has no ${name}.`);
  return thing;
}

export function withShares(main: Customer[], today: Date): Customer[] {
  const customers = [...main, ...shares.flatMap((share) => share.customers?.(today) ?? [])];
  const lines = () => customers.flatMap((customer) => customer.lines);
  const world: World = {
    customers,
    customer: (document) =>
      found(
        customers.find((customer) => customer.document === document),
        `customer ${document}`,
      ),
    line: (number, kind) =>
      found(
        lines().find((line) => line.number === number && (kind ? line.kind === kind : !line.kind.startsWith('tv'))),
        `line ${number}`,
      ),
  };
  shares.forEach((share) => share.amend?.(world, today));
  return customers;
}
