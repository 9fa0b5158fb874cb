import { Json, readRecord, readText, readTextList } from '@app/shell/json/read-json';

/** What a module's JSON field says about the platforms of other companies. */
interface ConfigThird {
  /** Their offering ids, in the order of their cards. */
  readonly idProductThirdBasic: readonly string[];
  readonly stateActive: string;
  /** The states in which a subscription has a card. */
  readonly states: readonly string[];
  /** Only a line with one of these channels is told when its subscriptions can't be read. */
  readonly channelsServicesActive: readonly string[];
}

export function readConfigThird(jsonField: Json): ConfigThird {
  const config = readRecord(readRecord(jsonField)['configThird']);
  return {
    idProductThirdBasic: readTextList(config['idProductThirdBasic']),
    stateActive: readText(config['stateActive']),
    states: readTextList(config['states']),
    channelsServicesActive: readTextList(config['channelsServicesActive']),
  };
}
