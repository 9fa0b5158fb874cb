import { BlockTable } from '@app/cms/block/block-table';

export const lineSettingsBlocks: BlockTable = {
  Funcional: {
    callForwarding: () => import('./call-forwarding/call-forwarding.component').then((m) => m.CallForwardingComponent),
    myLandlineConfiguration: () =>
      import('./my-landline-configuration/my-landline-configuration.component').then(
        (m) => m.MyLandlineConfigurationComponent,
      ),
    myLineConfiguration: () =>
      import('./my-line-configuration/my-line-configuration.component').then((m) => m.MyLineConfigurationComponent),
    voiceMail: () => import('./voice-mail/voice-mail.component').then((m) => m.VoiceMailComponent),
  },
};
