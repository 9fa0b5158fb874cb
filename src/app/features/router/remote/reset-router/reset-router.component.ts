import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { BlockLine } from '@app/customer/active-line/block-line';
import { injectChange } from '@app/shell/change/change';
import { NoHomeLineComponent } from '../../pieces/no-home-line.component';
import { ResourceProvider } from '../settings/resource.provider';
import { injectTestedLine } from '../tested-line';
import { ResetRouterCmsModel } from './reset-router.cms-model';

/** The button that restarts the line's router from anywhere. */
@Component({
  selector: 'reset-router',
  imports: [NoHomeLineComponent],
  template: `
    @if (line) {
      <button class="button" type="button" [disabled]="change.locked()" (click)="onClikResetRouter(line)">
        {{ cms.literalBotonReset }}
      </button>
    } @else {
      <no-home-line />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResetRouterComponent {
  protected readonly cms = injectCmsModule(new ResetRouterCmsModel());
  protected readonly line = injectTestedLine();
  protected readonly change = injectChange();
  private readonly router = inject(ResourceProvider);

  protected async onClikResetRouter({ phoneNumber }: BlockLine): Promise<void> {
    await this.change.run({
      send: () => this.router.reboot(phoneNumber),
      waitText: this.cms.literalSpinner,
      done: { title: this.cms.literalTitleOk, message: this.cms.literalSubtitleOk },
      failed: { title: this.cms.literalTitleError, message: this.cms.literalSubtitleError },
    });
  }
}
