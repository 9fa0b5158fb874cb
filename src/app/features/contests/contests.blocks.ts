import { BlockTable } from '@app/cms/block/block-table';

export const contestsBlocks: BlockTable = {
  Funcional: {
    contestApp: () => import('./contest-app/contest-app.component').then((m) => m.contestApp),
    contestRss: () => import('./contest-rss/contest-rss.component').then((m) => m.ContestRSSComponent),
    contestRssImagesRss: () =>
      import('./contest-rss-images-rss/contest-rss-images-rss.component').then((m) => m.ContestRSSImagesRSSComponent),
    genericContest: () => import('./generic-contest/generic-contest.component').then((m) => m.GenericContestComponent),
    moduleContest: () => import('./module-contest/module-contest.component').then((m) => m.moduleContestComponent),
    participateContest: () =>
      import('./participate-contest/participate-contest.component').then((m) => m.ParticipateContestComponent),
  },
};
