import {
  ChannelStatus,
  ChannelType,
  ContractedTvChannelModel,
} from '@app/features/tv/channels/contracted-tv-channel.model';
import { SampleCustomer } from './customer-view';

/** An active secondary channel at its usual price. */
export const channelOf = (id: string, more: Partial<ContractedTvChannelModel> = {}): ContractedTvChannelModel => ({
  id,
  action: 'Delete',
  name: `Canal ${id}`,
  type: ChannelType.SECONDARY,
  isBundle: false,
  status: ChannelStatus.ACTIVE,
  description: '',
  image: '',
  logo: '',
  price: '5.0',
  pricePromotion: '',
  terminationDateDiscount: '',
  dateStart: '',
  subvencion: '',
  isCancelled: false,
  isCancelChannelOnline: false,
  ...more,
});

export const customerWithTv = (kind: 'tv' | 'tvBriv' = 'tv'): SampleCustomer => ({
  lines: [{ kind, number: '910111222' }],
});
