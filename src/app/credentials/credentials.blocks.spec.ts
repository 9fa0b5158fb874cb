/*
 * Tries out the credentials blocks with the shared trial helper. Most screens expect values from
 * the screen before them, so a preparing function writes these into the shared navigation values
 * first; the taps then play the customer.
 */
import { HttpClient } from '@angular/common/http';
import { inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { typeSentCode } from '@testing/trials/trial-steps';
import { tryBlocks } from '@testing/trials/try-blocks';
import { CredentialProvider } from './credential/credential.provider';
import { credentialsBlocks } from './credentials.blocks';

const [holder, receiver] = ['12345678Z', '600100101'];

/**
 * Returns a function because inject needs an injection context, which isn't there yet while the
 * table below is being built.
 */
const cameWith = (document: string) => () => {
  const navigation = inject(NavigationProvider);
  navigation.writeSharedNavParams(SharedNavParamKey.documentNewPassword, document);
  navigation.writeSharedNavParams(SharedNavParamKey.emailMsisdnPassword, receiver);
};

/**
 * Has a code sent as the customer would, then takes the first one in the sandbox's outbox. Each
 * inject runs before the first await, for after it the injection context is gone.
 */
async function cameWithCode(): Promise<void> {
  const [navigation, http] = [inject(NavigationProvider), inject(HttpClient)];
  cameWith(holder)();
  await inject(CredentialProvider).tokenManager(receiver, holder);
  const [{ code }] = await firstValueFrom(http.get<{ code: string }[]>('/sandbox/outbox?format=json'));
  navigation.writeSharedNavParams(SharedNavParamKey.tokenNewPassword, code);
}

tryBlocks(credentialsBlocks, {
  userNewPassword: { taps: [{ NIF: holder }, 'Continuar'] },
  // To a number that is none no code can go.
  verifyMobile: { before: cameWith(holder), isAbout: ['msisdns'] },
  verifyEmail: { before: cameWith('X1234567L') },
  tokenPassword: { before: cameWith(holder), taps: ['Enviar otro código', typeSentCode('Código'), 'Continuar'] },
  newPassword: {
    before: cameWithCode,
    taps: [{ 'Nueva contraseña': 'Almendro14', Repite: 'Almendro14' }, 'Guardar contraseña'],
  },
});
