import { renderSVG } from 'uqr';
import { refuseUnconfirmed, SandboxContext } from '../http';
import { productKeyOf } from '../world/customer-view';
import { postOffices } from '../world/delivery-sites';
import { closeOrder, Order, ordersOf } from '../world/orders';
import { cardOrder, codesOf, esimOrder, iccidOf } from '../world/sim';
import { onOrder, refuseOrder } from './orders';
import { onServiceOperation, onServiceQuery, refuseService } from './single-service';

// Replacing a SIM: the order, the activation of a card, and the secrets of an eSIM.

const replacementsOf = (c: SandboxContext, number: string): Order[] =>
  ordersOf(c.get('session').customer).filter((order) => order.number === number && (order.simIccid ?? order.esimIccid));

onOrder({
  when: ({ category }) => category === 'REEMPLAZO_SIM',
  line: ({ orderItem }, { lines }) => lines.find((line, index) => productKeyOf(line, index) === orderItem?.[0]?.id),
  refuse: (c, _body, { number }) =>
    replacementsOf(c, number).some(({ state }) => state === 'EN CURSO')
      ? refuseOrder(c, 1164, 'La línea ya tiene un cambio de SIM en curso')
      : refuseUnconfirmed(c, 'modifySim'),
  apply(c, { type, orderItem }, line) {
    const iccid = iccidOf(line.number, replacementsOf(c, line.number).length + 2);
    if (type === 'ESIM') return esimOrder(iccid);
    // There is no card to read it from.
    c.get('state').send(line.number, `Tu SIM nueva ha llegado. Actívala en Mi SIM con el ICCID ${iccid}`, iccid);
    const office = postOffices.find(({ id }) => id === orderItem?.[0]?.product?.place?.[0]?.['id']);
    const delivery = office && { toPostOffice: true, address: office.address };
    return { ...cardOrder(iccid, c.get('state').now()), delivery };
  },
});

onServiceOperation('ACTIVATIONSIM', (c, { number, values }) => {
  const iccid = values['ICCID'];
  const line = c.get('session').customer.lines.find((each) => each.number === number);
  const order = replacementsOf(c, number).find(({ simIccid }) => simIccid && simIccid === iccid);
  if (iccid === iccidOf(number, 1) || order?.state === 'FINALIZADO') {
    return refuseService(c, 72, 'Esa tarjeta ya se ha activado');
  }
  if (!line || !order) return refuseService(c, 302, 'Ese ICCID no es el del pedido');
  line.iccid = iccid;
  closeOrder(order, c.get('state').now());
  order.devices = [];
  return undefined;
});

onServiceQuery('infoDatosSim', (c, number) => {
  const refusal = refuseUnconfirmed(c, 'activate-new-esim');
  if (refusal) return refusal;
  const iccid = c.req.query('iccid') ?? '';
  if (!replacementsOf(c, number).some(({ esimIccid }) => esimIccid === iccid)) {
    return refuseService(c, 404, 'La línea no tiene esa eSIM');
  }
  const { pin, puk } = codesOf(iccid);
  const picture = Buffer.from(renderSVG(`LPA:1$esim.brivona.example$${iccid}`, { border: 2 })).toString('base64');
  return { PIN1: pin, PUK1: puk, CODIGO_QR_eSIM: `data:image/svg+xml;base64,${picture}` };
});
