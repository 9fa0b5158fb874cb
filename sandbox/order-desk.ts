import { SandboxContext } from './http';
import { Customer, isInArrears, Line } from './world/customer';
import { NewOrder, placeOrder } from './world/orders';

/** What a feature says about its own kind of order. */
interface OrderRule<Body> {
  when(body: Body): boolean;
  /** For a body that names its line in a way of its own. */
  line?(body: Body, customer: Customer): Line | undefined;
  /** Asked for each line before anything changes. */
  refuse?(c: SandboxContext, body: Body, line: Line): Response | undefined;
  /** Changes the world for one line, and tells what else its order holds. */
  apply?(c: SandboxContext, body: Body, line: Line): Partial<NewOrder> | void;
}

/** What any body of one service tells, whatever its kind. */
interface OrderFacts {
  name: string;
  /** Phone numbers or IMEIs. */
  keys: string[];
}

/** The ordering services say no inside a 200. */
export const refuseOrder = (c: SandboxContext, code: number, message: string, details?: object[]): Response =>
  c.json({ error: { code, message, details } });

/** A TV service shares its number with its landline, which is then the one meant. */
export const lineByKey = ({ lines }: Customer, key: string): Line | undefined =>
  lines.find(
    ({ kind, number, instalments }) =>
      !kind.startsWith('tv') && (number === key || instalments?.some(({ imei }) => imei === key)),
  );

const BUSY_LINE = '600200205';

/** Takes the orders of one service: posts, patches or acts. */
export class OrderDesk<Body> {
  private readonly rules: OrderRule<Body>[] = [];

  constructor(private readonly factsOf: (body: Body, c: SandboxContext) => OrderFacts) {}

  readonly add = (rule: OrderRule<Body>): void => void this.rules.push(rule);

  refuse(c: SandboxContext, body: Body): Response | undefined {
    const { customer } = c.get('session');
    const rule = this.ruleFor(body);
    for (const line of this.linesOf(c, body)) {
      if (!line) return refuseOrder(c, 404, 'Esa línea no es del cliente');
      const refusal = rule?.refuse?.(c, body, line);
      if (refusal) return refusal;
      if (line.number === BUSY_LINE) {
        return refuseOrder(c, 518, 'La línea tiene un pedido en curso', [{ code: 518, infoURL: line.number }]);
      }
    }
    return isInArrears(customer) ? refuseOrder(c, 515, 'El cliente tiene una deuda pendiente') : undefined;
  }

  /** One order for each line, or with `asOne` a single one for them all. */
  place(c: SandboxContext, body: Body, { asOne = false } = {}): void {
    const rule = this.ruleFor(body);
    const { name } = this.factsOf(body, c);
    const lines = this.linesOf(c, body).filter((line) => !!line);
    const orders: NewOrder[] = lines.map((line) => ({ name, line, ...rule?.apply?.(c, body, line) }));
    for (const order of orders.length ? orders.slice(0, asOne ? 1 : undefined) : [{ name }]) {
      placeOrder(c.get('session').customer, c.get('state').now(), order);
    }
  }

  private ruleFor(body: Body): OrderRule<Body> | undefined {
    return this.rules.find((rule) => rule.when(body));
  }

  private linesOf(c: SandboxContext, body: Body): (Line | undefined)[] {
    const { customer } = c.get('session');
    const rule = this.ruleFor(body);
    if (rule?.line) return [rule.line(body, customer)];
    return [...new Set(this.factsOf(body, c).keys)].map((key) => lineByKey(customer, key));
  }
}
