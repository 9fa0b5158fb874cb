import { AgreementModel } from '@app/domain/agreements/agreement.model';

/** Its options are chosen one by one, and only while it is given: a yes to it is no yes to them. */
export const CONSENT_WITH_FREE_OPTIONS = '9';

export interface Consent {
  readonly id: string;
  readonly title: string;
  /** The backend's HTML. */
  readonly description: string;
  readonly visible: boolean;
  readonly isAccepted: boolean;
  readonly isPending: boolean;
}

/** A child or a grandchild. */
export interface ConsentOptionViewModel extends Consent {
  readonly isGrandchild: boolean;
  readonly editable: boolean;
  readonly associatedAgreementId: string;
}

/** A consent of the top level: one row of a screen. */
export interface ConsentItemViewModel extends Consent {
  /** It holds until the customer objects. */
  readonly isOptOut: boolean;
  /** Each child comes after its own children. */
  readonly options: readonly ConsentOptionViewModel[];
}

const traitOf = ({ characteristic }: AgreementModel, name: string) =>
  characteristic.getCharacteristicByName(name)?.value ?? '';

const byPosition = (one: AgreementModel, other: AgreementModel) =>
  Number(traitOf(one, 'posicion')) - Number(traitOf(other, 'posicion')) || 0;

function consentOf(agreement: AgreementModel): Consent {
  const { id, name, description, isAccepted, isPending } = agreement;
  return { id, title: name, description, visible: traitOf(agreement, 'visible') === 'true', isAccepted, isPending };
}

const optionOf = (agreement: AgreementModel): ConsentOptionViewModel => ({
  ...consentOf(agreement),
  isGrandchild: traitOf(agreement, 'nivel') === '3',
  editable: traitOf(agreement, 'editable') === 'true',
  associatedAgreementId: agreement.associatedAgreementIds.at(0) ?? '',
});

/** The backend's flat list as rows. What hangs under no row is left out; what hangs under two is in both. */
export function buildConsentTree(agreements: readonly AgreementModel[]): ConsentItemViewModel[] {
  const onLevel = (level: string) =>
    agreements.filter((one) => one.id && traitOf(one, 'nivel') === level).sort(byPosition);
  const under = ({ id }: AgreementModel, level: string) =>
    onLevel(level).filter(({ associatedAgreementIds }) => associatedAgreementIds.includes(id));
  return onLevel('1').map((parent) => {
    const options = new Set(under(parent, '2').flatMap((child) => [...under(child, '3'), child]));
    return { ...consentOf(parent), isOptOut: parent.type === 'OPT-OUT', options: [...options].map(optionOf) };
  });
}
