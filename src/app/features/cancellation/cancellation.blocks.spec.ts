import { inject } from '@angular/core';
import { InteractionProvider } from '@app/domain/interactions/interaction.provider';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { tryBlocks } from '@testing/trials/try-blocks';
import { cancellationBlocks } from './cancellation.blocks';

async function requestToLeave() {
  const reason = { reason: 'Me mudo', reasonDetail: '' };
  const { error } = await inject(InteractionProvider).postDataUnsubscribe(['600100102'], '', reason);
  return [give(SharedNavParamKey.idUnsubscribeUpdate, error.description)];
}

tryBlocks(cancellationBlocks, {
  unsubscribeService: { taps: ['600 100 102', 'Continuar', 'Me mudo', 'Pedir baja'] },
  endUnsubscribeService: {
    params: requestToLeave,
    taps: ['Añadir un teléfono', { Teléfono: '600100102' }, 'Guardar'],
  },
});
