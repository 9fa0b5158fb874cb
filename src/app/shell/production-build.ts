import { environment } from '@env';

/** Whether this build talks to the real services. Where editors give one value for those and one for tests, it decides. */
export const isProductionBuild = (): boolean => ['PRO', 'PRO_EDIT', 'BROWSER'].includes(environment.env.endpointName);
