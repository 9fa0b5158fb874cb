/*
 * Lets a customer move data allowance between mobile lines. One order switches the sharing on or
 * off, a service operation makes a transfer, an order change cancels a periodic one, and two
 * queries report the result. They meet in the sharing record of each line, so a transfer needs
 * both lines switched on first.
 */
import { SandboxContext } from '../http';
import { lineByKey } from '../order-desk';
import { success } from '../world/answers';
import { SharingCode, sharingOf, Transfer } from '../world/data-sharing';
import { onOrder, onOrderChange, onOrderQuery, refuseOrder } from './orders';
import { onServiceOperation, refuseService } from './single-service';

function findMobile(c: SandboxContext, number = '') {
  const line = lineByKey(c.get('session').customer, number);
  return line?.kind === 'mobile' ? line : undefined;
}

/**
 * Numbers that are not mobiles of the customer are dropped, so an answer can hold fewer details
 * than were asked for.
 */
const mobilesAmong = (c: SandboxContext, numbers: string[]) => numbers.flatMap((number) => findMobile(c, number) ?? []);

onOrderQuery('dataTransferState', (c, numbers) => {
  const details = mobilesAmong(c, numbers).map((line) => ({ code: sharingOf(line).code, infoURL: line.number }));
  return { error: { ...success, details } };
});

onOrderQuery('dataTransferAccrued', (c, numbers) => {
  const details = mobilesAmong(c, numbers).map((line) => ({
    code: 0,
    infoURL: line.number,
    description: String(sharingOf(line).accrued),
  }));
  return { error: { ...success, details } };
});

onOrder({
  when: ({ type }) => type === 'CESION DATOS',
  apply(_c, { orderItem }, line) {
    const isOn = orderItem?.[0]?.action === 'ALTA';
    const sharing = sharingOf(line);
    sharing.code = isOn ? SharingCode.on : SharingCode.off;
    // Switching off ends the periodic transfers; the accrued data and the past transfers stay.
    if (!isOn) sharing.periodic = [];
    return { name: isOn ? 'Compartir gigas' : 'Baja de Compartir gigas' };
  },
});

onServiceOperation('DATATRANSFER', (c, { number, values }) => {
  const giver = findMobile(c, number);
  const receiver = findMobile(c, values['destination']);
  if (!giver || !receiver || giver === receiver) return refuseService(c, 309, 'Línea de destino no válida');
  const codes = [giver, receiver].map((line) => sharingOf(line).code);
  // Checked before the test for "on", because an incompatible line is not on either and would get
  // 311 instead of 310.
  if (codes.includes(SharingCode.incompatiblePlan) || codes.includes(SharingCode.incompatibleService)) {
    return refuseService(c, 310, 'Línea no compatible');
  }
  if (codes.some((code) => code !== SharingCode.on)) return refuseService(c, 311, 'Línea sin el servicio');

  const sharing = sharingOf(giver);
  const megabytes = Number(values['traffic']);
  const type = values['type'] === 'PERIODICA' ? 'PERIODICA' : 'PUNTUAL';
  // Written as a negation so that NaN, from a missing or non-numeric amount, is refused as well.
  if (!(megabytes > 0)) return refuseService(c, 400, 'Cantidad no válida');
  if (type === 'PUNTUAL' && megabytes > sharing.accrued) return refuseService(c, 79230, 'Datos insuficientes');

  const transfer: Transfer = { date: c.get('state').now(), to: receiver.number, megabytes, type };
  // A periodic transfer may exceed what is accrued: 800 out of 500 leaves 0, not -300.
  sharing.accrued = Math.max(sharing.accrued - megabytes, 0);
  sharing.transfers.push(transfer);
  // The transfer is already in the list, so the first one gets an origin ending in -1. Cancelling
  // looks for this origin.
  if (type === 'PERIODICA') sharing.periodic.push({ ...transfer, origin: `CES-${number}-${sharing.transfers.length}` });
  return undefined;
});

onOrderChange(
  ({ orderItem }) => orderItem?.[0]?.productOffering?.['name'] === 'CESION_PERIODICA',
  (c, { id, orderItem }) => {
    const periodic = findMobile(c, id)?.sharing?.periodic ?? [];
    const index = periodic.findIndex(({ origin }) => origin === orderItem?.[0]?.productOffering?.['id']);
    if (index < 0) return refuseOrder(c, 404, 'Esa cesión no existe');
    periodic.splice(index, 1);
    return undefined;
  },
);
