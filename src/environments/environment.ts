import { baseEnvironment } from './environment.base';
import { AppEnvironment, EnvironmentId } from './environment.model';

/** The app as a web page. */
export const environment: AppEnvironment = {
  ...baseEnvironment,
  env: {
    ...baseEnvironment.env,
    buildModeName: 'BROWSER MODE',
    browserMode: true,
    endpointName: 'BROWSER',
    enpointId: EnvironmentId.BROWSER,
    mobilePlatformLogin: false,
  },
};
