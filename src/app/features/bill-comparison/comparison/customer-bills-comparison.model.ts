import { Json, readList, readRecord, readText, readTexts } from '@app/shell/json/read-json';

// "First" is the previous bill and "second" the last one. Amounts are texts in euros, as the backend writes them.

type BillComparisonType = 'line' | 'restConcepts' | 'discounts' | 'others' | 'summary' | 'total';

/** What a row of the comparison has in both bills. */
interface ComparedFees {
  readonly firstFee: string;
  readonly secondFee: string;
  /** The backend's colour for the second one; may be empty. */
  readonly color: string;
}

interface BillComparisonConceptModel extends ComparedFees {
  readonly conceptDes: string;
  readonly subconcepts: readonly BillComparisonConceptModel[];
}

/** A phone line, or a kind of charge. */
export interface BillComparisonLineModel extends ComparedFees {
  readonly type: string;
  readonly msisdn: string;
  readonly lineDes: string;
  readonly concepts: readonly BillComparisonConceptModel[];
}

function readConcept(json: Json): BillComparisonConceptModel {
  const concept = readRecord(json);
  return {
    conceptDes: readText(concept['conceptDes']),
    firstFee: readText(concept['conceptFirstFee']),
    secondFee: readText(concept['conceptSecondFee']),
    color: readText(concept['conceptColorDifference']),
    subconcepts: readList(concept['subconcept'], readConcept),
  };
}

function readEntry(json: Json): BillComparisonLineModel {
  const entry = readRecord(json);
  return {
    type: readText(entry['type']),
    msisdn: readText(entry['msisdn']),
    lineDes: readText(entry['lineDes']),
    firstFee: readText(entry['firstMonthFee']),
    secondFee: readText(entry['secondMonthFee']),
    color: readText(entry['colorDifference']),
    concepts: readList(entry['concepts'], readConcept),
  };
}

const readHeadboard = (json: Json) =>
  readTexts(json, [
    'previousMonthBillFee',
    'lastMonthBillFee',
    'billFeeDifference',
    'colorDifference',
    'firstMonthNumber',
    'secondMonthNumber',
  ]);

/** Two bills of one account, concept by concept. */
export class CustomerBillsComparisonModel {
  readonly headboard: Readonly<ReturnType<typeof readHeadboard>>;
  readonly concepts: readonly BillComparisonLineModel[];

  constructor(json?: Json) {
    const answer = readRecord(json);
    this.headboard = readHeadboard(answer['headboard']);
    this.concepts = readList(answer['concepts'], readEntry);
  }

  get isEmpty(): boolean {
    return !this.concepts.length && !Object.values(this.headboard).some(Boolean);
  }

  /** The entries of these types, type by type. */
  filterType(...types: BillComparisonType[]): BillComparisonLineModel[] {
    return types.flatMap((wanted) => this.concepts.filter(({ type }) => type.toLowerCase() === wanted.toLowerCase()));
  }
}
