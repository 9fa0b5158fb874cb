/*
 * Tells the agreements of one of the customer's lines, found by number and type together, as of
 * the sandbox's present time.
 */
import { Hono } from 'hono';
import { AGREEMENT_API } from '../../src/app/shell/http/resource-paths';
import { bases, SandboxEnv } from '../http';
import { lineAgreements } from '../world/agreements';
import { LineKind } from '../world/customer';

export const agreements = new Hono<SandboxEnv>();

/**
 * A type without an entry gives no kinds, and so finds no line.
 */
const kinds: Record<string, LineKind[]> = { mobile: ['mobile'], fixed: ['landline', 'broadband'] };

agreements.get(`${bases.urlMicroServicesOpenapi}${AGREEMENT_API}agreement/:brand/:number`, (c) => {
  const asked = kinds[c.req.query('type') ?? ''] ?? [];
  const line = c
    .get('session')
    .customer.lines.find(({ kind, number }) => number === c.req.param('number') && asked.includes(kind));
  const found = line ? lineAgreements(line, c.get('state').now()) : [];
  // A line that isn't found and one without agreements get the same 205, in the body only.
  const error = found.length ? { code: 0 } : { code: 205, message: 'No existe permanencia' };
  return c.json({ Agreement: found, error });
});
