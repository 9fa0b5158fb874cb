import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  computed,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { InteractionProvider } from '@app/domain/interactions/interaction.provider';
import { injectChange } from '@app/shell/change/change';
import { FieldComponent } from '@app/shell/form/field.component';
import { formatPhoneNumber, isValidPhoneNumber } from '@app/shell/format/phones';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { EndUnsubscribeServiceCmsModel } from './end-unsubscribe-service.cms-model';

/** Confirms a request to cancel, and takes another number at which to call the customer about it. */
@Component({
  selector: 'end-unsubscribe-service',
  imports: [FieldComponent, ModuleBodyHtmlComponent, StepLostComponent],
  templateUrl: './end-unsubscribe-service.component.html',
  styleUrl: './end-unsubscribe-service.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EndUnsubscribeServiceComponent {
  /** It would confirm a request that nobody has made. */
  static readonly notByAddress = true;

  protected readonly cms = injectCmsModule(new EndUnsubscribeServiceCmsModel());
  /** Empty when the backend has taken the request without naming it. */
  protected readonly idUpdate = injectPageParam(SharedNavParamKey.idUnsubscribeUpdate);
  protected readonly phoneNumber = formatPhoneNumber(injectPageParam(SharedNavParamKey.phoneNumberUnsubscribe) ?? '');
  protected readonly isEditing = signal(false);
  protected readonly phoneNumberEdit = signal('');
  protected readonly isValidFormat = computed(() => isValidPhoneNumber(this.phoneNumberEdit()));
  protected readonly change = injectChange({ once: true });
  private readonly field = viewChild(FieldComponent);
  private readonly control = viewChild<ElementRef<HTMLElement>>('control');
  private readonly interactions = inject(InteractionProvider);
  private readonly injector = inject(Injector);
  private readonly close = injectClosePage();

  protected showHideUpdate(): void {
    this.isEditing.update((isEditing) => !isEditing);
    this.phoneNumberEdit.set('');
    afterNextRender(() => (this.field() ?? this.control()?.nativeElement)?.focus(), { injector: this.injector });
  }

  protected async sendUpdate(): Promise<void> {
    const { cms, idUpdate } = this;
    const phoneNumber = this.phoneNumberEdit();
    if (!this.isValidFormat() || this.change.locked()) return;
    await this.change.run({
      send: async () => {
        if (!idUpdate) throw new Error('no request to complete');
        return this.interactions.postDataUnsubscribeContact(idUpdate, phoneNumber);
      },
      done: { title: cms.titleAlertUpdateNumber, message: cms.msjAlertUpdateNumber },
      failed: { title: cms.titleAlertError, message: cms.msjAlertError },
    });
    await this.close();
  }
}
