import { DrunolServiceTestResponseModel, TestRelatedEntityModel } from '@app/domain/service-tests/drunol-test.model';
import { readOptionalDate } from '@app/shell/json/read-date';
import { ResultKind } from '@app/shell/result/result-panel.component';
import { DiagnosticTestSummaryCmsModel } from './diagnostic-test-summary.cms-model';

/** A result is a success whatever it says of the coverage, and an incident a warning. */
export interface TestOutcome {
  kind: ResultKind;
  text: string;
}

function isIncidenceProgress({ resolutionDate }: TestRelatedEntityModel): boolean {
  const end = readOptionalDate(resolutionDate);
  return !!end && end > new Date();
}

/** An incident that is still going on explains more than the result. Nothing when editors have a text for neither. */
export function outcomeOf(
  answer: DrunolServiceTestResponseModel,
  cms: DiagnosticTestSummaryCmsModel,
): TestOutcome | undefined {
  const incident = answer.relatedEntity
    .filter(isIncidenceProgress)
    .map((entity) => cms.getValueIncidence(entity[cms.fieldSearchIncidence]))
    .filter(Boolean)
    .at(-1);
  if (incident) return { kind: 'warning', text: incident };
  const result = cms.getLiteralResult(answer.getServiceTestCharacteristicByName(cms.characteristicResult)?.value);
  return result ? { kind: 'success', text: result } : undefined;
}
