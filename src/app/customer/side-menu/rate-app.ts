import { Injectable, InjectionToken, computed, inject, signal } from '@angular/core';
import { CmsEventAnalyticModel } from '@app/cms/models/cms-event-analytic.model';
import { LateService } from '@app/shell/late-service';

/** Invites the customer to rate the app. */
export interface RateAppPrompt {
  /** Whether an invitation is due; it is marked on the menu and on its button. */
  readonly showNotification: () => boolean;
  checkNotification(): void;
  presentNotificationRateApp(event: CmsEventAnalyticModel): void;
}
export const RATE_APP_PROMPT = new InjectionToken<LateService<RateAppPrompt>>('RateAppPrompt');

/** The invitation for the views around the menu, which are there before its code is. */
@Injectable({ providedIn: 'root' })
export class RateAppInvitation {
  private readonly load = inject(RATE_APP_PROMPT, { optional: true });
  private readonly prompt = signal<RateAppPrompt | undefined>(undefined);

  readonly isDue = computed(() => this.prompt()?.showNotification() ?? false);

  async check(): Promise<void> {
    const prompt = await this.load?.();
    prompt?.checkNotification();
    this.prompt.set(prompt);
  }

  async present(event: CmsEventAnalyticModel): Promise<void> {
    (await this.load?.())?.presentNotificationRateApp(event);
  }
}
