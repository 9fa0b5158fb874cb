/*
 * Reports the usage of a line: its balance, and its detailed records of voice, data and messages.
 * Both routes find the line by number and pass a reader to a shared function, which runs it only
 * if the usage state of the line allows an answer; the other states produce their own errors.
 */
import { Hono } from 'hono';
import { BUCKET_BALANCE_API, DETAILED_USAGE_API } from '../../src/app/shell/http/resource-paths';
import { bases, failure, SandboxContext, SandboxEnv } from '../http';
import { Customer, Line } from '../world/customer';
import { sharingOf, transferRecords } from '../world/data-sharing';
import { addMonths, readDay } from '../world/dates';
import { detailedUsage, usageReport } from '../world/usage';

export const usage = new Hono<SandboxEnv>();

/** A landline and the televisions on it share a number. */
function findLine(c: SandboxContext, number: string, television: boolean): Line | undefined {
  // The kind must be checked besides the number, or a question about a landline could get its
  // television.
  const lines = c.get('session').customer.lines.filter(({ kind }) => kind.startsWith('tv') === television);
  return lines.find((line) => line.number === number);
}

/** Answers for a line, unless its backend has nothing to say or fails. */
function answer(
  c: SandboxContext,
  line: Line | undefined,
  read: (line: Line, customer: Customer, now: Date) => object,
) {
  // An unknown line and one without a usage state both end in the first case, so the line exists
  // wherever the reader is called. The first three errors travel as ordinary answers with a code
  // in the body, while the broken state is a failure with status 500.
  switch (line?.usage) {
    case undefined:
      return c.json({ error: { code: 1005, message: 'Abonado inexistente/no activo.' } });
    case 'noInformation':
      return c.json({ error: { code: 1003, message: 'No existe información para el teléfono en el periodo.' } });
    case 'databaseDown':
      return c.json({ error: { code: 1001, message: 'Error de conexión a Base de Datos' } });
    case 'broken':
      return failure(c, 500, 500, 'Error interno');
    default:
      return c.json({ ...read(line!, c.get('session').customer, c.get('state').now()), error: { code: 0 } });
  }
}

usage.get(`${bases.urlMicroServices}${BUCKET_BALANCE_API}/usageReport/WZQ`, (c) =>
  answer(c, findLine(c, c.req.query('publicKey') ?? '', false), (line, customer, now) => ({
    usageReports: [{ ...usageReport(customer, line, now), publicKey: { id: c.req.query('publicKey') ?? '' } }],
  })),
);

usage.get(`${bases.urlMicroServices}${DETAILED_USAGE_API}/:mode/:number`, (c) =>
  answer(c, findLine(c, c.req.param('number') ?? '', c.req.param('mode') === 'tv'), (line, customer, now) => {
    const { startDate, endDate, trafficType } = c.req.query();
    // Transfers of data between lines are told only when they are asked for.
    if (trafficType === 'dataTransfer' || trafficType === 'periodica') {
      // The start date narrows the single transfers, not the periodic ones.
      const { transfers, periodic } = sharingOf(line);
      const told =
        trafficType === 'periodica'
          ? periodic
          : transfers.filter(({ date }) => !startDate || date >= readDay(startDate));
      return { voice: [], data: transferRecords(line, told), sms: [] };
    }
    // Without dates the period is the month up to now.
    const from = startDate ? readDay(startDate) : addMonths(now, -1);
    const { voice, data, sms } = detailedUsage(customer, line, from, endDate ? readDay(endDate) : now, now);
    const wanted = <T extends { cost: number }>(records: T[]) =>
      trafficType === 'trafficWithCost' ? records.filter(({ cost }) => cost > 0) : records;
    return { voice: wanted(voice), data: wanted(data), sms: wanted(sms) };
  }),
);
