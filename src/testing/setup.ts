import { afterEach } from 'vitest';
import { restoreEnvironment } from './environment';

afterEach(() => restoreEnvironment());
