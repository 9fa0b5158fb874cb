import { TestBed } from '@angular/core/testing';
import { setEnvironment } from '@testing/environment';
import { OtherWindows } from './other-windows';

describe('OtherWindows', () => {
  afterEach(() => vi.unstubAllGlobals());

  it('lets the app start where the browser blocks all site data', () => {
    const refuse = () => {
      throw new DOMException('The operation is insecure.', 'SecurityError');
    };
    vi.stubGlobal('BroadcastChannel', refuse);
    setEnvironment({ env: { browserMode: true } });
    TestBed.inject(OtherWindows).listen(() => undefined);
  });
});
