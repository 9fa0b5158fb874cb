import { FeedBackRequest } from '@app/domain/interactions/interaction-request.model';

/** What the second step adds to the first answer. */
export type FollowUp = Pick<FeedBackRequest, 'reasonDetail' | 'wzqAccion'>;
