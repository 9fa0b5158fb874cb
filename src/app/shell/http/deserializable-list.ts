import { Json, readList } from '../json/read-json';

/** Reads the elements of a JSON list into models and adds them to a list. Anything but a list adds nothing. */
export class DeserializableList {
  static deserializeData<T extends { deserialize(json: Json): unknown }>(
    json: unknown,
    target: T[],
    model: new () => T,
  ): void {
    const read = readList(json, (element) => {
      const item = new model();
      item.deserialize(element);
      return item;
    });
    target.push(...read);
  }
}
