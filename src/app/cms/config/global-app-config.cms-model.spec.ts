import { GlobalAppConfigCmsModel } from './global-app-config.cms-model';

describe('GlobalAppConfigCmsModel', () => {
  it.each([
    [{}, { flagIdSession: true, timeoutAutoLoginSessionId: 3500, showAlertDirectUpdate: false }],
    [{}, { networkErrorTitle: 'No hay conexión a internet.', networkErrorExit: 'Salir', networkErrorOk: 'Ok' }],
    [
      { flagIdSession: '', timeoutAutoLoginSessionId: '' },
      { flagIdSession: false, timeoutAutoLoginSessionId: 3500 },
    ],
    [
      { flagIdSession: 'true', timeoutAutoLoginSessionId: '900' },
      { flagIdSession: true, timeoutAutoLoginSessionId: 900 },
    ],
    [
      { showLinkChatbot: 'true', showAlertDirectUpdate: 'true' },
      { showLinkChatbot: true, showAlertDirectUpdate: true },
    ],
    [{ showLinkChatbot: 'TRUE' }, { showLinkChatbot: false }],
    [{ literalLoadingDashboard: 'Cargando' }, { literalLoadingLogin: 'Cargando' }],
  ])('reads %j', (json, fields) => {
    expect(new GlobalAppConfigCmsModel().deserializeCmsData(json)).toMatchObject(fields);
  });
});
