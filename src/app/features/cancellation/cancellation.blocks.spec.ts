import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { tryBlocks } from '@testing/trials/try-blocks';
import { cancellationBlocks } from './cancellation.blocks';

tryBlocks(cancellationBlocks, {
  unsubscribeService: { taps: ['600 100 102', 'Continuar', 'Me mudo', 'Pedir baja'] },
  endUnsubscribeService: { params: () => [give(SharedNavParamKey.idUnsubscribeUpdate, 'INT-1')] },
});
