/*
 * Samples of the landline's massive incidents and of a line test on the mobile that finds a
 * coverage problem. The six incidents run back from the sample day in steps of 40 days with
 * falling ids: the first is 35000206 of that day, the last 35000201 of 200 days before. The
 * coverage ticket isn't in that list, but is nested in the result of the test.
 */
import * as id from '../../src/app/shell/http/resource-paths';
import { Samples, daysAgo, landline, mobile, today } from '../sample-ground';
import { characteristicsOf, success } from '../world/answers';
import { dashedDay, isoTime } from '../world/dates';

/** Only the latest is still open. */
const incidences = Array.from({ length: 6 }, (_, index) => ({
  id: String(35_000_206 - index),
  name: 'MASSIVE_INCIDENCE',
  wzqTipoInteraccion: '1',
  status: index ? '1' : '0',
  startDate: dashedDay(daysAgo(index * 40)),
  telephoneNumber: [{ number: landline }],
}));

/**
 * Opened the day before the sample day and due the day after, so it stays pending whatever that
 * day is. The resolution date is the expected one, as the status still says it is in progress.
 */
const coverageTicket = {
  '@referredType': 'TroubleTicket',
  id: '2601S35207',
  name: 'Incidencia de cobertura',
  description: 'Pérdida intermitente de cobertura en Madrid, Toledo y Guadalajara.',
  status: 'Pendiente (En progreso)',
  ticketType: 'Interrupted service',
  ticketCategory: 'Massive',
  creationDate: daysAgo(1).toISOString(),
  expectedResolutionDate: daysAgo(-1).toISOString(),
  resolutionDate: daysAgo(-1).toISOString(),
  channel: { name: 'Supervisión de red' },
  characteristic: characteristicsOf({ Duration: '118' }),
  relatedParty: [{ '@referredType': 'PartyRole', id: '350208', role: 'ResponsibleGroup' }],
  troubleTicketRelationship: [{ id: '111', relationshipType: 'Parent' }],
};

/**
 * The number 1001 in the name is also the id of the test specification inside, so a sample for
 * another test needs both changed. The test ends at the sample time with state "OK", though its
 * result code is a "KO" one.
 */
export const samples: Samples = {
  [`${id.INTERACTION_SERVICE_ID}Get`]: {
    interactions: incidences,
    error: { code: 0, message: success.message, description: 'OK' },
  },
  [`${id.TEST_MANAGEMENT_ID}Post_1001`]: {
    '@type': 'Drunol',
    description: '',
    endDateTime: isoTime(today),
    state: 'OK',
    characteristic: characteristicsOf({
      Criticity: '0',
      ActiveBlock: 'Bloqueo llamadas tarificacion especial',
      ActiveCallForwarding: 'Si ocupado, Si apagado o fuera de cobertura, Si no responde',
      ResultCode: 'KO_IMSI_MSISDN_1',
    }),
    relatedParty: [{ name: 'usuario_app', role: 'FDC' }],
    relatedPublicKey: { id: mobile, name: 'MOBILE' },
    testSpecification: { id: '1001' },
    relatedService: { relatedEntity: [coverageTicket] },
    testMeasure: [{ metricName: '3gvi', value: 'GOOD' }],
  },
};
