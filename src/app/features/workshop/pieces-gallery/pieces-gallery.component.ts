import { ChangeDetectionStrategy, Component, computed, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { AcceptConditionsComponent } from '@app/cms/conditions/accept-conditions.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { LineRowComponent } from '@app/customer/contacts/line-row/line-row.component';
import { ModuleBoxInfoComponent } from '@app/domain/insurance/module-box-info/module-box-info.component';
import { FoldingCardComponent } from '@app/shell/folding-card/folding-card.component';
import { ChoicesComponent } from '@app/shell/form/choices.component';
import { FieldComponent } from '@app/shell/form/field.component';
import { MultiChoicesComponent } from '@app/shell/form/multi-choices.component';
import { SelectComponent } from '@app/shell/form/select.component';
import { TextAreaComponent } from '@app/shell/form/text-area.component';
import { TickBoxComponent } from '@app/shell/form/tick-box.component';
import { IconComponent } from '@app/shell/icon/icon.component';
import { PriceComponent } from '@app/shell/price/price.component';
import { ResultPanelComponent } from '@app/shell/result/result-panel.component';
import { RingComponent } from '@app/shell/ring/ring.component';
import { CmsProfile } from '@app/shell/session/line-profile';
import { StepFrameComponent } from '@app/shell/steps/step-frame.component';
import { TwoStepsComponent } from '@app/shell/steps/two-steps.component';
import { PiecesGalleryCmsModel } from './pieces-gallery.cms-model';
import { deliveries, packs, provinces } from './pieces-gallery.samples';

/** The shared pieces side by side, to look at and to copy from. It sends nothing. */
@Component({
  selector: 'pieces-gallery',
  imports: [
    AcceptConditionsComponent,
    ChoicesComponent,
    FieldComponent,
    FoldingCardComponent,
    IconComponent,
    LineRowComponent,
    ModuleBoxInfoComponent,
    MultiChoicesComponent,
    PriceComponent,
    ResultPanelComponent,
    RingComponent,
    SelectComponent,
    StepFrameComponent,
    TextAreaComponent,
    TickBoxComponent,
    TwoStepsComponent,
  ],
  templateUrl: './pieces-gallery.component.html',
  styles: `
    .spread {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-evenly;
      gap: var(--space-l);
    }

    h2 {
      font-size: var(--text-m);
      font-weight: 700;
    }

    .icons {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(4.5rem, 1fr));
      gap: var(--space-m) 0;
    }

    .icons small {
      display: grid;
      align-content: start;
      justify-items: center;
      text-align: center;
    }
  `,
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PiecesGalleryComponent {
  protected readonly cms = injectCmsModule(new PiecesGalleryCmsModel());
  protected readonly openLink = injectOpenLink();
  protected readonly icons = this.cms.icons.split(' ').filter(Boolean);
  protected readonly samples = { deliveries, packs, provinces, landline: CmsProfile.LANDLINE };

  protected readonly chosenPacks = signal<readonly string[]>(['cinema']);
  protected readonly isAccepted = signal(false);
  protected readonly isOrdered = signal(false);
  protected readonly total = computed(() =>
    packs
      .filter(({ value }) => this.chosenPacks().includes(value))
      .reduce((sum, { price }) => sum + (price.promotion ?? price.amount), 0),
  );
}
