/*
 * Works out what goes when a channel is cancelled and words the warning about it. Whether the
 * channel is the last main one decides both: then the items are the offer and the service and
 * serviceWarning writes the text, otherwise they are the offer and the channels and channelWarning
 * does. The sentence on when the channel ends is built once, as HTML, and handed to either of
 * them.
 */
import { isCidIn } from '@app/cms/models/cms-base.model';
import { cleanHtml } from '@app/shell/format/clean-html.pipe';
import { Markup, escapeHtml, paragraphs, replaceCmsParams } from '@app/shell/format/texts';
import {
  ChannelType,
  ContractedTvChannelModel as Channel,
  TvCancellationItem,
  TvCancellationModel,
  countMainChannels,
} from '../channels/contracted-tv-channel.model';
import { ContractedTv } from './contracted-tv.provider';
import { ListContractedTamselTvProductsCmsModel as Cms } from './list-contracted-tamsel-tv-products.cms-model';

interface Warning {
  title?: string;
  message: string;
}

/**
 * An empty text comes back as it is, so that a missing literal leaves no empty bold element
 * behind.
 */
const bold = (html: string) => html && `<b>${html}</b>`;

/** What would go with the channel, and how the customer is told so. The last main channel takes the whole service. */
export function prepareCancellation(channel: Channel, tv: ContractedTv, cms: Cms): TvCancellationModel {
  const isFull = channel.type === ChannelType.MAIN && countMainChannels(tv.contractedChannels) === 1;
  const dependants = dependantsOf(channel, tv, cms);
  // The backend wants to hear again of the cancellations that are under way.
  const channels = [channel, ...dependants, ...tv.contractedChannels.filter(({ isCancelled }) => isCancelled)];
  // Keeps the first entry of each id. Channel 10 with dependant 20, while 3 and 20 are under way,
  // gives 10, 20, 3, 20 and so 10, 20, 3.
  const eachOnce = channels.filter(({ id }, index) => channels.findIndex((other) => other.id === id) === index);
  const end = channel.isCancelChannelOnline
    ? cms.literalCancelChannelOnline
    : replaceCmsParams(cms.literalAlertBajaCanalFechaFinCiclo, [new Markup(bold(tv.fechaFinCiclo))]);
  const warning = isFull ? serviceWarning(channel, end, tv, cms) : channelWarning(channel, end, dependants, cms);
  // The channel is copied for its fallback picture, so the caller's object stays as it was.
  return {
    channel: { ...channel, image: channel.image || cms.imageGenericaDetails.url },
    isFullTvCancellation: isFull,
    items: [tv.offer, ...(isFull ? [tv.service] : eachOnce)],
    titleWarningCancellation: warning.title ?? '',
    messageWarningCancellation: warning.message + (isFull ? paragraphs(cleanHtml(tv.deviceReturnInformation)) : ''),
  };
}

function dependantsOf(channel: Channel, { inventoryChannels }: ContractedTv, cms: Cms): TvCancellationItem[] {
  return inventoryChannels.flatMap(({ id, name }) => {
    // Asks for each inventory channel whether it depends on the cancelled one. The name from the
    // CMS wins over the inventory's.
    const dependant = cms.findDependant(id, channel.id);
    return dependant ? { ...dependant, name: dependant.name || name } : [];
  });
}

function serviceWarning(channel: Channel, end: string, tv: ContractedTv, cms: Cms): Warning {
  const own = cms.personalisedWarnings.get(channel.id);
  // The most particular text wins: first the channel's own, then the one for idChannelBwtOtt, then
  // the general one.
  if (own) {
    return {
      ...own,
      message: replaceCmsParams(own.message, { $dateEnd: new Markup(end), $channelName: channel.name }),
    };
  }
  if (isCidIn(channel.id, cms.idChannelBwtOtt) && cms.literalAlertBajaBtvOTTService) {
    // The name is that of the first contracted channel in the CMS list, which need not be the
    // cancelled one.
    const { name } = tv.contractedChannels.find(({ id }) => isCidIn(id, cms.idChannelBwtOtt)) ?? channel;
    return {
      title: cms.literalAlertBajaServicioDescNegrita3,
      message: replaceCmsParams(cms.literalAlertBajaBtvOTTService, [name, name, new Markup(end)]),
    };
  }
  // Literals that are empty leave no paragraph.
  return {
    message: paragraphs(
      bold(cms.literalAlertBajaServicioDescNegrita1),
      bold(cms.literalAlertBajaServicioDescNegrita2),
      channel.isCancelChannelOnline ? '' : bold(cms.literalAlertBajaServicioDescNegrita3),
      end,
      cms.literalAlertBajaCanalDesc2,
    ),
  };
}

function channelWarning({ id, name }: Channel, end: string, dependants: TvCancellationItem[], cms: Cms): Warning {
  // Dependants come before every other wording, so their warning has neither a title nor the end
  // date.
  if (dependants.length) {
    // Nameless dependants are dropped before joining, or the list would show stray commas.
    const names = escapeHtml(
      dependants
        .map((dependant) => dependant.name)
        .filter(Boolean)
        .join(', '),
    );
    return {
      message: paragraphs(
        bold(`${cms.literalAlertBajaDepenDescNegrita1} ${names}`),
        bold(`${cms.literalAlertBajaDepenDescNegrita2} ${names}`),
        cms.literalAlertBajaCanalDesc1,
      ),
    };
  }
  const closing = paragraphs(end, cms.literalAlertBajaCanalDesc2);
  if (isCidIn(id, cms.idChannelBwtOtt)) {
    return {
      title: cms.literalAlertBajaServicioDescNegrita3,
      message: replaceCmsParams(cms.literalAlertBajaBtvOTTChannel, [name, name]) + closing,
    };
  }
  return { message: paragraphs(bold(`${cms.literalAlertBajaCanalDescNegrita} ${escapeHtml(name)}`)) + closing };
}
