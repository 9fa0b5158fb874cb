import { TestBed } from '@angular/core/testing';
import { LeaveQuestion } from '@app/shell/overlays/leave-question';
import { LoginHub } from './login-hub';

describe('LoginHub', () => {
  it('leaves without the browser’s question, after which only the logo would be left', () => {
    const isHeld = () => !dispatchEvent(new Event('beforeunload', { cancelable: true }));
    TestBed.inject(LeaveQuestion).set({ title: '¿Salir?' });
    expect(isHeld()).toBe(true);
    TestBed.inject(LoginHub).open('#hub');
    expect(isHeld()).toBe(false);
    history.replaceState(null, '', '#');
  });
});
