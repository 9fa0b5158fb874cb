/*
 * Shows a card of advice that is driven wholly by its inputs. The card appears when there is a tip
 * or at least one slide, so a heading alone shows nothing. The slides come ready made from
 * readSlides, which turns an editor's list of picture numbers into images in the listed order,
 * keeps repeats and drops those without a url.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { CmsImageListModel, CmsImageModel } from '@app/cms/models/cms-image.model';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleSlideComponent } from '@app/cms/modules/module-slide/module-slide.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { readText } from '@app/shell/json/read-json';
import { EditorIconComponent } from '../../pieces/editor-icon.component';

/** The pictures whose numbers an editor has listed, in that order. */
export const readSlides = (images: CmsImageListModel, list: unknown, separator: string): CmsImageModel[] =>
  readText(list)
    .split(separator)
    .map((cid) => images.findByCid(cid))
    .filter(({ url }) => url);

/** Advice on a better connection: a tip, and pictures to leaf through. Nothing when the editors gave neither. */
@Component({
  selector: 'router-advice',
  imports: [EditorIconComponent, ModuleBodyHtmlComponent, ModuleSlideComponent, ModuleTitleComponent],
  template: `
    @if (tip() || slides().length) {
      <section class="card stack">
        <module-title [title]="heading()" [hidden]="!heading()" />
        @if (tip()) {
          <div class="tip">
            <editor-icon fallback="bulb" [image]="icon()" />
            <module-body-html [htmlBody]="tip()" />
          </div>
        }
        @if (slides().length) {
          <module-slide [cmsImageArray]="slides()" [customSlideRouter]="!!sliderWithArrows()" />
        }
      </section>
    }
  `,
  styles: `
    .tip {
      display: flex;
      align-items: flex-start;
      gap: 12px;
    }

    module-slide {
      width: 100%;
      max-width: 30rem;
      align-self: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RouterAdviceComponent {
  /**
   * When empty, the title is hidden but the rest of the card stays.
   */
  readonly heading = input('');
  /** HTML. */
  readonly tip = input('');
  /**
   * The default is an empty image; the template names "bulb" as the fallback beside it.
   */
  readonly icon = input(new CmsImageModel());
  /**
   * Required, but an empty array is fine: the slider is then left out, and the card too if there
   * is no tip.
   */
  readonly slides = input.required<readonly CmsImageModel[]>();
  /**
   * Read as a switch: text that isn't empty turns on customSlideRouter, whatever it says.
   */
  readonly sliderWithArrows = input('');
}
