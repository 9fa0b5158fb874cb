import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';

/** Something of a line that is in use, such as a session of its TV account. */
export class ResourceInventoryModel {
  readonly id: string;
  readonly startOperatingDate: string;
  private readonly characteristics;
  private readonly relationships;

  constructor(json?: Json) {
    const record = readRecord(json);
    this.id = readText(record['id']);
    this.startOperatingDate = readText(record['startOperatingDate']);
    this.characteristics = readList(record['resourceCharacteristic'], readRecord);
    this.relationships = readList(record['resourceRelationship'], readRecord);
  }

  /** Its value, or "". */
  getCharacteristicByName(name: string): string {
    return readText(this.characteristics.find((characteristic) => characteristic['name'] === name)?.['value']);
  }

  /** What it is related to in that way, or an empty one. */
  getRelationshipByName(type: string): { name: string; description: string } {
    const relationship = this.relationships.find(({ relationshipType }) => relationshipType === type);
    const { name, description } = readRecord(relationship?.['resource']);
    return { name: readText(name), description: readText(description) };
  }
}
