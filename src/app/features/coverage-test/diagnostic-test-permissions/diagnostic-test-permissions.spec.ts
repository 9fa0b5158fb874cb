/*
 * Plays a refusal, a trip to the settings and the return, on a fake phone of each platform.
 * Counting the location requests shows which of the two ways of checking was used.
 */
import { describe, expect, it, vi } from 'vitest';
import { providePublishedPlugins, usePhone } from '@testing/phone';
import { plainAlerts } from '@testing/plain-alerts';
import { renderBlock } from '@testing/render-block';
import { DiagnosticTestPermissionsComponent } from './diagnostic-test-permissions.component';

const module = {
  literalButtonPermission: 'Permitir',
  literalButtonStartDiagnostic: 'Empezar',
  messageGoToSettings: 'Ve a los ajustes',
  buttonGoToSettings: 'Ajustes',
};

describe('DiagnosticTestPermissionsComponent', () => {
  it.each([
    ['android', 2],
    ['ios', 1],
  ] as const)('looks again after the settings, and only then, on %s', async (platform, questions) => {
    const phone = usePhone();
    phone.platform(platform);
    phone.permission('fine_location', false);
    const { tap, text } = await renderBlock(DiagnosticTestPermissionsComponent, {
      module,
      providers: [plainAlerts, providePublishedPlugins(phone)],
    });
    await tap('Permitir');
    // A resume without a visit to the settings must change nothing; if it asked, Android would
    // count 3 requests instead of 2.
    phone.resume();
    // The alert is drawn outside the block, so the button is sought in the whole document and may
    // take a while to appear.
    const settings = await vi.waitUntil(() =>
      [...document.querySelectorAll<HTMLElement>('ion-alert button')].find((one) => one.textContent === 'Ajustes'),
    );
    settings.click();
    await vi.waitUntil(() => phone.argsOf('NativeSettings').length);
    phone.permission('fine_location', true);
    phone.resume();

    await vi.waitFor(() => expect(text()).toBe('Empezar'));
    // Both platforms ask once at the tap. Android asks again on the return, which makes 2, while
    // iOS only looks and stays at 1.
    expect(phone.argsOf('CheckPermissionPlugin', 'location')).toHaveLength(questions);
  });
});
