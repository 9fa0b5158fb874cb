import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { LineRowComponent } from '@app/customer/contacts/line-row/line-row.component';
import { KbToMbTrimPipe } from '@app/features/usage/format/kb-to-mb-trim.pipe';
import { ShortDayMonthPipe } from '@app/features/usage/format/short-day-month.pipe';
import { DecimalCommaPipe } from '@app/shell/format/decimal-comma.pipe';
import { givingLineData } from '../giving-line';
import { NoGivingLineComponent } from '../no-giving-line.component';
import { ShareType } from '../transfers/data-transfer.model';
import { TransferRecordsProvider } from '../transfers/transfer-records.provider';
import { HistoricalCmsModel } from './historical.cms-model';

/** The data that the line has given to others. */
@Component({
  selector: 'historical',
  imports: [
    BlockFrameComponent,
    DecimalCommaPipe,
    KbToMbTrimPipe,
    LineRowComponent,
    ModuleBodyHtmlComponent,
    ModuleTitleComponent,
    NoGivingLineComponent,
    ShortDayMonthPipe,
  ],
  template: `
    @if (history) {
      <module-body-html class="soft" [htmlBody]="cms.gigaConsultHistorial1" />
      <app-block-frame [data]="history" [errorText]="cms.literalMicroError">
        <div class="stack">
          @for (section of sections(); track section.type) {
            <section class="card">
              <module-title [title]="section.title" />
              @if (section.transfers.length) {
                <ul class="rows">
                  @for (transfer of section.transfers; track $index) {
                    <li>
                      <line-row [number]="transfer.destinationNumber">
                        <span class="figures">
                          <strong>{{ transfer.traffic | kbToMbTrim | decimalComma }} {{ cms.unit }}</strong>
                          <small class="soft">{{ transfer.usageDate | shortDayMonth }}</small>
                        </span>
                      </line-row>
                    </li>
                  }
                </ul>
              } @else {
                <p class="soft">{{ cms.noItemsLiteral }}</p>
              }
            </section>
          }
        </div>
      </app-block-frame>
    } @else {
      <no-giving-line />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-m);
    }

    p {
      margin-bottom: 0;
    }

    .figures {
      display: grid;
      text-align: end;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HistoricalComponent {
  protected readonly cms = injectCmsModule(new HistoricalCmsModel());
  private readonly records = inject(TransferRecordsProvider);
  protected readonly history = givingLineData((line) => this.records.getHistory(line), { rereadAfter: 'changes' });

  protected readonly sections = computed(() => {
    const section = (title: string, type: ShareType) => ({
      title,
      type,
      transfers: (this.history?.value() ?? []).filter(({ trafficType }) => trafficType === type),
    });
    const once = section(this.cms.title1, ShareType.ONCE);
    return this.cms.mostrarCesiones === 'Si' ? [once, section(this.cms.title2, ShareType.PERIODIC)] : [once];
  });
}
