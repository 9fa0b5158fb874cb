import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readText } from '@app/shell/json/read-json';
import { BillingCycleId } from '@app/shell/navigation/shared-nav-params';

/** What the editors say about one cycle. Each module fills the part that its block shows. */
export interface BillingCycle {
  readonly id: BillingCycleId;
  readonly title: string;
  readonly paragraph: string;
  readonly points: readonly string[];
  readonly image: CmsImageModel;
  readonly calendar: CmsImageModel;
}

/** A module that describes the four cycles, under keys that end in the day on which each starts: `titleCycle15`. */
export class BillingCyclesCmsModel extends CmsModuleModel {
  cycles: BillingCycle[] = [];
  /** Explains the marks of the calendars. */
  imgLegend = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.imgLegend = this.images.findByCid(json['cidImgLegend']);
    this.cycles = Object.values(BillingCycleId).map((id) => {
      const field = (name: string) => readText(json[`${name}Cycle${id.replace('CICLO_', '')}`]);
      return {
        id,
        title: field('title'),
        paragraph: field('paragraph'),
        points: ['literal1', 'literal2', 'literal3'].map(field).filter(Boolean),
        image: this.images.findByCid(field('cidImage')),
        calendar: this.images.findByCid(field('cidCalendarImage')),
      };
    });
  }

  findCycle(id: string | undefined): BillingCycle | undefined {
    return this.cycles.find((cycle) => cycle.id === id);
  }
}
