import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, TemplateRef, contentChild, inject, input, output } from '@angular/core';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { AlertWarningNewComponent } from '@app/cms/warning/alert-warning-new.component';
import { CustomerViewPaymentStateProvider } from '@app/customer/payment-state/customer-view-payment-state.provider';
import { SwitchComponent } from '@app/shell/form/switch.component';
import { AskFirstDirective } from './ask-first.directive';
import { LineSettingsCmsModel } from './line-settings.cms-model';

export interface ServiceRow {
  service: string;
  name: string;
  moreInfo: CmsLinkModel;
  isOn: boolean;
  /** Shown with a warning sign in place of its switch. */
  isBlocked: boolean;
}

/** A line's services, each with its switch, below the notice for those whose payments lock them. */
@Component({
  selector: 'app-service-list',
  imports: [AlertWarningNewComponent, AskFirstDirective, ModuleTitleComponent, NgTemplateOutlet, SwitchComponent],
  template: `
    @if (isLocked() && rows().length) {
      <alert-warning-new [iconoWarning]="cms().urlIconAlert" [literalWarning]="lockNotice()" />
    }
    <section class="card">
      <module-title [title]="cms().title" />
      <ul class="rows">
        @for (row of rows(); track row.service) {
          <li>
            @if (row.isBlocked) {
              <p class="blocked">
                {{ row.name }}
                <img [src]="cms().urlIconAlert.url || 'assets/icon/ico_alert.svg'" alt="" />
              </p>
            } @else {
              <app-switch [label]="row.name" [checked]="row.isOn" [disabled]="isLocked()" (askFirst)="flip.emit(row)" />
            }
            @if (row.moreInfo.url && cms().literalMoreInfo) {
              <button class="text-link" type="button" (click)="openLink(row.moreInfo)">
                {{ cms().literalMoreInfo }}<span class="visually-hidden">: {{ row.name }}</span>
              </button>
            }
            <ng-container *ngTemplateOutlet="below() ?? null; context: { $implicit: row }" />
          </li>
        }
      </ul>
    </section>
  `,
  styleUrl: './service-rows.css',
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ServiceListComponent<R extends ServiceRow> {
  readonly cms = input.required<LineSettingsCmsModel>();
  readonly rows = input.required<readonly R[]>();
  readonly isLocked = input.required<boolean>();
  readonly flip = output<R>();

  /** What a row holds besides. */
  protected readonly below = contentChild(TemplateRef);
  protected readonly openLink = injectOpenLink();
  private readonly paymentState = inject(CustomerViewPaymentStateProvider);

  protected lockNotice(): string {
    const cms = this.cms();
    const contact = this.paymentState.selectedNumberContact(
      cms.literalLineConfigurationDisabledMessagePart2,
      cms.literalLineConfigurationDisabledMessagePart4,
    );
    const call = `${cms.literalLineConfigurationDisabledMessagePart1} <b>${contact}</b> ${cms.literalLineConfigurationDisabledMessagePart5}`;
    return `${call}<br />${cms.literalLineConfigurationDisabledMessagePart6}`;
  }
}
