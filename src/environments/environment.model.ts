/** Which build this is. */
export enum EnvironmentId {
  IC = 0,
  UAT = 1,
  UAT2 = 2,
  ASE = 3,
  PRO = 4,
  BROWSER = 5,
  PRO_EDIT = 6,
}

/** Addresses, time-outs and modes of one build. Times are milliseconds. */
export interface EnvironmentSettings {
  identityAuthEnabled: boolean;
  useLocalHeaders?: boolean;
  buildModeName: string;
  browserMode: boolean;
  endpointName: string;
  enpointId: EnvironmentId;
  urlFeatureToggles: string;
  orgIdsdkDevices: string;
  /** The brand's host that device-risk profiling talks to. */
  profilingDomain: string;
  urlMicroServices: string;
  urlMicroServicesPublic: string;
  urlMicroServicesOpenapi: string;
  urlMicroServicesPublicOpenapi: string;
  urlMicroServicesRoot: string;
  urlMicroServiceApifile: string;
  urlMicroQmxRoot: string;
  urlMicroQmxApiRoot: string;
  urlMicroQmxOpenApi: string;
  urlMicroServicesWnd?: string;
  jwtEks: boolean;
  hostCms: string;
  urlCms: string;
  urlCmsPublic: string;
  urlCmsImages: string;
  urlCmsZaru: string;
  urlHupaAuth: string;
  vrm: string;
  activateVrm: boolean;
  /** Ends the session. The address to go on to follows it. */
  logoutHupa: string;
  urlServer: string;
  mobilePlatformLogin: boolean;
  cmsMaxRetries: number;
  cmsTimeout: number;
  cmsCacheTimeout: number;
  apiRestDefaultGetRetries: number;
  apiRestDefaultTimeout: number;
  apiRestDefaultCacheTimeout: number;
  identityRestTimeout: number;
  mockNodrevo: boolean;
  /** What the sample router of that mode takes as its password, and the one that ends its login. */
  mockNodrevoPassword: string;
  mockNodrevoLogoutPassword: string;
  urlCmsBackup: string;
}

/** The one record that says which backend a build talks to and how. Read it through `@env`. */
export interface AppEnvironment {
  env: EnvironmentSettings;
  enableDebugLogs: boolean;
  loadingSpinnerDefaultTimeout: number;
  loadingSpinnerLoginAuthTimeout: number;
  loadingSpinnerLoginProcessTimeout: number;
  localIconsPath: string;
  urlMocks: string;
  urlDomiciliationDatesJson: string;
  googleApiKey: string;
  /** The PIN that a TV service comes with; no customer may choose it. */
  defaultTvPin: string;
  /** The backend wants an e-mail address with every contest answer, also where the form asks for none. */
  contestPlaceholderEmail: string;
  mocksServices: Set<string>;
}
