import { BlockTable } from '@app/cms/block/block-table';

export const feedbackBlocks: BlockTable = {
  FeedBack: () => import('./feed-back/feed-back.component').then((m) => m.FeedBackComponent),
  Funcional: {
    feedBack: () => import('./feed-back/feed-back.component').then((m) => m.FeedBackComponent),
    feedBackCancelChannel: () =>
      import('./feed-back-cancel-channel/feed-back-cancel-channel.component').then(
        (m) => m.FeedBackCancelChannelComponent,
      ),
  },
};
