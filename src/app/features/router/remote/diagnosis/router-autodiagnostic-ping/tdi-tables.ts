import { DrunolServiceTestResponseModel } from '@app/domain/service-tests/drunol-test.model';
import { JsonRecord, readText } from '@app/shell/json/read-json';

enum TdiResponsibleGroup {
  PROV = 'CAT N2 PROV SIS',
  TESA = 'ROBOT TESA',
  MTO = 'CAT N2 MTO',
  RES = 'RESTAURACION N3 MAS',
}

/** The ticket that a diagnosis calls for. */
export interface TdiTicket {
  responsibleGroup: TdiResponsibleGroup;
  ticketType: string;
  ticketSubType: string;
  severity: string;
  priority: string;
  problemDescription: string;
}

type TdiExit = 'allClear' | 'advice' | TdiTicket;

interface TechnologyGroup {
  technologies: string[];
  /** The editors' lists of codes by their keys, in the order in which they are tried, and where each leads. */
  exits: Record<string, 'allClear' | 'advice' | TdiResponsibleGroup>;
}

/** A line of any other technology, indirect ADSL among them, gets advice. */
const technologyGroups: TechnologyGroup[] = [
  {
    technologies: ['FTTH', 'FTTH WZQ', 'FTTH XPJ', 'FTTH VOD', 'FTTH MM'],
    exits: {
      exitRestFTTHDirecta: TdiResponsibleGroup.RES,
      exitAdvicesFTTHDirecta: 'advice',
      exitPROVFTTHDirecta: TdiResponsibleGroup.PROV,
      exitOKFTTHDirecta: 'allClear',
    },
  },
  {
    technologies: ['NEBA FTTH', 'VULA FTTH'],
    exits: {
      exitAdvicesFTTHIndirecta: 'advice',
      exitPROSISVFTTHIndirecta: TdiResponsibleGroup.PROV,
      exitMTOTTHIndirecta: TdiResponsibleGroup.MTO,
      exitOKFTTHIndirecta: 'allClear',
    },
  },
  {
    technologies: ['VEN2-Ull'],
    exits: {
      exitPROVSISADSLDirecta: TdiResponsibleGroup.PROV,
      exitTESAADSLDirecta: TdiResponsibleGroup.TESA,
      exitAdvicesADSLDirecta: 'advice',
      exitOKADSLDirecta: 'allClear',
    },
  },
];

/** What tickets call the packages that the editors list under each key. */
const typologies = {
  adslDirectoVozDirecto: 'ADSL DIRECTO - VOZ DIRECTO',
  adslIndirectoVozIndirecto: 'ADSL INDIRECTO - VOZ INDIRECTO',
  adslIndirectoVozQvrt: 'ADSL INDIRECTO-VOZ QRVT',
  fibraRedBrivona: 'FIBRA RED BRIVONA',
  fibraRedCorvale: 'FIBRA RED CORVALE',
  fibraRedZelmora: 'FIBRA RED ZELMORA',
  fibraRedTamsel: 'FIBRA RED TAMSEL',
  fibraRedTarnevo: 'FIBRA RED TARNEVO',
};

/** The code is the last number in a text such as "TDI_KO_2104". */
function readTDI(answer: DrunolServiceTestResponseModel): { code?: string; interpretation: string } {
  const valuesOf = (name: string) => answer.getServiceTestCharacteristicsByName(name).map(({ value }) => value);
  const pieces = valuesOf('INTERPRETATION_CODE').flatMap((value) => value.split('_'));
  return {
    code: pieces.filter((piece) => /^\d+$/.test(piece)).at(-1),
    interpretation: valuesOf('INTERPRETATION_VALUE').at(-1) ?? '',
  };
}

/** The editors' tables for the technical diagnosis. An exit list reads "code#type#subtype#severity#priority/…". */
export class TdiTables {
  constructor(private readonly module: JsonRecord = {}) {}

  getOperation(answer: DrunolServiceTestResponseModel, technology: string): TdiExit {
    const { code, interpretation } = readTDI(answer);
    const group = technologyGroups.find(({ technologies }) => technologies.includes(technology));
    for (const [key, exit] of Object.entries(group?.exits ?? {})) {
      const entries = this.listOf(key, '/').map((entry) => entry.split('#'));
      const entry = entries.filter(([listed]) => listed === code).at(-1);
      if (!entry) continue;
      if (exit === 'advice' || exit === 'allClear') return exit;
      const [, ticketType = '', ticketSubType = '', severity = '', priority = ''] = entry;
      return {
        responsibleGroup: exit,
        ticketType,
        ticketSubType,
        severity,
        priority,
        problemDescription: interpretation,
      };
    }
    return 'advice';
  }

  getTipologia(packageTypology: string): string {
    const matches = Object.entries(typologies).filter(([key]) => this.listOf(key, ',').includes(packageTypology));
    return matches.at(-1)?.[1] ?? '';
  }

  private listOf(key: string, separator: string): string[] {
    return readText(this.module[key]).split(separator).filter(Boolean);
  }
}
