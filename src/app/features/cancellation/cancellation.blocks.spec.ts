import { inject } from '@angular/core';
import { CMS_MODULE } from '@app/cms/block/block';
import { Flows } from '@app/cms/flow/flow';
import { InteractionProvider } from '@app/domain/interactions/interaction.provider';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { tryBlocks } from '@testing/trials/try-blocks';
import { cancellationBlocks } from './cancellation.blocks';
import { LeaveAnswers, leaveFlow, leaveReasonParam } from './unsubscribe-service/leave-answers';
import { UnsubscribeServiceCmsModel } from './unsubscribe-service/unsubscribe-service.cms-model';

async function requestToLeave() {
  const reason = { reason: 'Me mudo', reasonDetail: '' };
  const { error } = await inject(InteractionProvider).postDataUnsubscribe(['600100102'], '', reason);
  return [give(SharedNavParamKey.idUnsubscribeUpdate, error.description)];
}

function chooseLine() {
  const { forms } = new UnsubscribeServiceCmsModel().deserializeCmsData(inject(CMS_MODULE));
  inject(Flows).begin(leaveFlow, { lines: ['600100102'], answers: new LeaveAnswers(forms) });
}

tryBlocks(cancellationBlocks, {
  unsubscribeService: [
    { taps: ['600 100 102', 'Continuar'], sendsElsewhere: true },
    {
      before: chooseLine,
      params: () => [give(leaveReasonParam, true)],
      taps: ['Me mudo', 'Pedir baja'],
      // Only its result says that the lines are to be cancelled.
      isAbout: ['interaction/all'],
    },
  ],
  endUnsubscribeService: {
    params: requestToLeave,
    taps: ['Añadir un teléfono', { Teléfono: '600100102' }, 'Guardar'],
  },
});
