import { addDays, isoTime } from '../world/dates';
import { Position, Street, streets } from '../world/streets';
import { onDrunolTest } from './service-tests';

/** The mobile network at a place: that of the register's nearest street. */

const results: Record<string, string> = { MADRID: 'COB_5G', BARCELONA: 'COB_5G', GETAFE: 'COB_BAJA' };

/** In days from now. The works in Gandia are over, so the app says nothing of them. */
const incidents: Record<string, { ticketType: string; endsIn: number } | undefined> = {
  SEVILLA: { ticketType: 'AVERIA', endsIn: 1 },
  'ALCALÁ DE HENARES': { ticketType: 'MANTENIMIENTO', endsIn: 2 },
  GANDIA: { ticketType: 'MANTENIMIENTO', endsIn: -1 },
};

function townAt({ lat, lng }: Position): string {
  const distance = ({ start }: Street) => Math.hypot(start.lat - lat, start.lng - lng);
  return streets.reduce((nearest, street) => (distance(street) < distance(nearest) ? street : nearest)).town.name;
}

onDrunolTest('1001', (c, _line, { Latitude, Longitude }) => {
  const town = townAt({ lat: Number(Latitude), lng: Number(Longitude) });
  const incident = incidents[town];
  const day = (days: number) => isoTime(addDays(c.get('state').now(), days));
  const relatedEntity = incident && [
    {
      '@referredType': 'TroubleTicket',
      id: 'INC4100001',
      ticketType: incident.ticketType,
      creationDate: day(-2),
      resolutionDate: day(incident.endsIn),
    },
  ];
  return {
    characteristic: [{ name: 'ResultCode', value: results[town] ?? 'COB_4G' }],
    relatedService: { relatedEntity },
  };
});
