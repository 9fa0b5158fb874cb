import { baseEnvironment } from './environment.base';
import { AppEnvironment } from './environment.model';

/** The app inside the phone's shell. */
export const environment: AppEnvironment = baseEnvironment;
