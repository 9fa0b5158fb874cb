import { Json, readRecord, readText } from '@app/shell/json/read-json';
import { navParam } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';

/** Something for which outside applications ask the network about a mobile line. */
export interface PurposeModel {
  readonly id: string;
  /** A whole address, or "". */
  readonly image: string;
  /** Title and description are the backend's HTML. */
  readonly title: string;
  readonly shortDescription: string;
}

export function readPurpose(json: Json): PurposeModel {
  const purpose = readRecord(json);
  return {
    id: readText(purpose['id']),
    image: readText(purpose['image']),
    title: readText(purpose['title']),
    shortDescription: readText(purpose['shortDescription']),
  };
}

interface SelectedPurposeParam {
  /** As it is shown, with blanks. */
  readonly msisdn: string;
  readonly purpose: PurposeModel;
}

export const purposeParam = navParam<SelectedPurposeParam>(SharedNavParamKey.purpose);
