/*
 * Runs prepareCancellation on hand-made channels: the first table checks which items go with a
 * cancellation, the second the exact title and HTML of the warning. Both go through one helper,
 * which cancels the first channel it gets and uses the whole list as both the contracted and the
 * inventory channels. The CMS texts are short words, so that an expected string shows which
 * literal ended up where.
 */
import { describe, expect, it } from 'vitest';
import { ChannelStatus, ChannelType, ContractedTvChannelModel } from '../channels/contracted-tv-channel.model';
import { channelOf } from '@testing/tv';
import { ListContractedTamselTvProductsCmsModel } from './list-contracted-tamsel-tv-products.cms-model';
import { prepareCancellation } from './prepare-cancellation';

/**
 * 20 names its dependency as a number and 21 as a text; the case with channel 10 expects both to
 * be found. 21 has no name here, so its warning has to fall back to the channel's own, Canal 21.
 */
const cms = new ListContractedTamselTvProductsCmsModel().deserializeCmsData({
  literalAlertBajaCanalDescNegrita: 'Dejas',
  literalAlertBajaServicioDescNegrita1: 'Toda la tele',
  literalAlertBajaServicioDescNegrita3: 'Ojo',
  literalAlertBajaDepenDescNegrita1: 'Dependen:',
  literalAlertBajaDepenDescNegrita2: 'Se van:',
  literalAlertBajaCanalFechaFinCiclo: 'Hasta el $1',
  literalCancelChannelOnline: 'Ahora mismo',
  idChannelBwtOtt: '312',
  literalAlertBajaBtvOTTService: 'Tele y $1, $2. $3',
  literalAlertBajaBtvOTTChannel: 'Plan $1, $2.',
  listChannelWithMessageWarningPersonalized: '7',
  titleMessageWarningCancellationChannel7: 'Propio',
  literalMessageWarningCancellationChannel7: '$channelName: $dateEnd',
  jsonField: { 20: { dependencias: [10], name: 'Veinte' }, 21: { dependencias: ['10'] } },
});

const main = (id: string, more = {}) => channelOf(id, { type: ChannelType.MAIN, ...more });
const leaving = { status: ChannelStatus.LEAVING, isCancelled: true };

/** Of the first channel. */
const prepare = (...channels: ContractedTvChannelModel[]) =>
  prepareCancellation(
    channels[0],
    {
      contractedChannels: channels,
      inventoryChannels: channels,
      offer: channelOf('offer'),
      service: channelOf('service'),
      deviceReturnInformation: 'Devuélvelo<script>robar()</script>',
      fechaFinCiclo: '31 de mayo',
    },
    cms,
  );

describe('prepareCancellation', () => {
  it.each([
    ['the last active main channel', [main('1'), main('2', leaving), channelOf('3')], 'offer service'],
    ['one of two main channels', [main('1'), main('2'), channelOf('3', leaving)], 'offer 1 3'],
    ['an only channel that is no main one', [channelOf('3')], 'offer 3'],
    [
      'a dependant that is leaving already',
      [channelOf('10'), channelOf('3', leaving), channelOf('20', leaving)],
      'offer 10 20 3',
    ],
  ])('names what goes with %s', (_case, channels, ids) => {
    // Joined in order, so the place of each item is checked too. In the last case 20 is a
    // dependant of 10 and also leaving: it has to appear once, ahead of 3.
    expect(
      prepare(...channels)
        .items.map(({ id }) => id)
        .join(' '),
    ).toBe(ids);
  });

  const end = 'Hasta el <b>31 de mayo</b>';
  // Channel 12 gets the ordinary warning although its id is a part of 312, so ids must match as a
  // whole.
  it.each([
    [[channelOf('12', { name: 'A<b' })], '', `<p><b>Dejas A&lt;b</b></p><p>${end}</p>`],
    [[channelOf('312')], 'Ojo', `Plan Canal 312, Canal 312.<p>${end}</p>`],
    [
      [channelOf('10'), channelOf('20'), channelOf('21')],
      '',
      '<p><b>Dependen: Veinte, Canal 21</b></p><p><b>Se van: Veinte, Canal 21</b></p>',
    ],
    [[main('1')], '', `<p><b>Toda la tele</b></p><p><b>Ojo</b></p><p>${end}</p><p>Devuélvelo</p>`],
    [[main('1', { isCancelChannelOnline: true })], '', '<p><b>Toda la tele</b></p><p>Ahora mismo</p><p>Devuélvelo</p>'],
    [[main('312')], 'Ojo', `Tele y Canal 312, Canal 312. ${end}<p>Devuélvelo</p>`],
    [[main('7')], 'Propio', `Canal 7: ${end}<p>Devuélvelo</p>`],
  ])('words the warning, case %#', (channels, title, message) => {
    // The script in the device text must be gone from each message that ends with it.
    expect(prepare(...channels)).toMatchObject({
      titleWarningCancellation: title,
      messageWarningCancellation: message,
    });
  });
});
