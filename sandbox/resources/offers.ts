import { Hono } from 'hono';
import { COMERCIAL_CAMPAIGN_API } from '../../src/app/shell/http/resource-paths';
import { images } from '../editor/placeholders';
import { bases, SandboxEnv } from '../http';
import { success } from '../world/answers';
import { Line } from '../world/customer';
import { postOffices } from '../world/delivery-sites';
import type { Offer } from '../world/shares/offers';
import { onInteraction, onInteractionQuery, postedInteractions } from './interactions';
import { onOrder, OrderBody, refuseOrder } from './orders';

/** Personal offers, and the answers to promotions and contests. */
export const offers = new Hono<SandboxEnv>();

const device = { brand: 'Lumo', model: 'Nova 12', initial: 29, monthly: 12.5, quotas: 24 };

const campaignOf = ({ code, product, name, summary, conditions, state }: Offer) => ({
  codCampaign: code,
  nomCampaign: name,
  desc: summary,
  detalleProductos: [{ idProducto: product, codSAP: state, descripcionComercial: conditions }],
});

/** The backend writes a device's figures into fields that are named after other things. */
const deviceCampaignOf = ({ code }: Offer) => ({
  codCampaign: code,
  desc: device.brand,
  nomCampaign: device.model,
  detalleProductos: [
    {
      descripcionSAP: String(device.initial),
      idProducto: String(device.quotas),
      offertDetails: [
        {
          codOferta: String(device.monthly).replace('.', ','),
          idOfertaCatalogo: String(device.quotas),
          offertCharacteristic: [{ name: 'imagen', value: `${images}/oferta-terminal.svg` }],
        },
      ],
    },
  ],
});

offers.get(`${bases.urlMicroServices}${COMERCIAL_CAMPAIGN_API}/campaingManagements`, (c) => {
  const { operation, idCampaign, telephoneNumber } = c.req.query();
  const result = c.get('session').customer.lines.flatMap(({ number, offers = [] }) => {
    const campaignNum = operation
      ? offers.filter(({ code }) => code === idCampaign && number === telephoneNumber).map(deviceCampaignOf)
      : offers.map(campaignOf);
    return campaignNum.length ? [{ idUser: number, campaignNum }] : [];
  });
  return c.json({ result, error: success });
});

const productOf = ({ orderItem }: OrderBody) => orderItem?.[0]?.product;
const offerOf = (body: OrderBody, line: Line) => line.offers?.find(({ code }) => code === productOf(body)?.id);

onOrder({
  when: ({ category }) => !!category?.startsWith('ACEPTAR_CAMPANAS'),
  refuse(c, body, line) {
    const offer = offerOf(body, line);
    const isOpen = offer?.state === 'INFORMADO' && !offer.hasLapsed;
    return isOpen ? undefined : refuseOrder(c, 500, 'La campaña no está disponible', [{ code: 592 }]);
  },
  apply(_c, body, line) {
    const offer = offerOf(body, line)!;
    offer.state = 'ACEPTADO';
    if (body.category !== 'ACEPTAR_CAMPANAS_RENOVE') return { name: offer.name };
    const name = `${device.brand} ${device.model}`;
    const office = postOffices.find(({ id }) => id === productOf(body)?.href);
    return {
      name: `Renove: ${name}`,
      devices: [{ name, kind: 'TERMINAL' }],
      delivery: office && { address: office.address, toPostOffice: true },
    };
  },
});

// A contact names no line: all that tells them apart is the kind of line in the path.

onInteraction('CUSTOMER_CONTACT', (c, interaction) => {
  interaction['lineType'] = c.req.param('type');
});

onInteractionQuery('CUSTOMER_CONTACT', (c) => ({
  interactions: postedInteractions(c.get('state'), c.get('session').customer, 'CUSTOMER_CONTACT').filter(
    ({ lineType }) => lineType === c.req.param('type'),
  ),
}));
