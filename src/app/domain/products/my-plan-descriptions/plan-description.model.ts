/** Chooses the layout of a description's row. */
export enum PlanDescriptionTypes {
  PLAN_TV,
  PLAN_DEFAULT,
}

export enum PlanDescriptionFontStyle {
  BOLD = 'bold',
  NORMAL = 'normal',
  MEDIUM = 'medium',
}

/** One thing that a plan includes: its data, its calls, its speed or a pack of channels. */
export class PlanDescriptionModel {
  constructor(
    /** The whole text, without a closing full stop. */
    readonly planValue = '',
    readonly planUnit = '',
    public planType = PlanDescriptionTypes.PLAN_DEFAULT,
  ) {}
}
