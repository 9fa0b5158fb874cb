/*
 * Turns the backend's JSON about the services of a line into read-only models. An answer holds an
 * error and a list, the list holds services, and each service offers its characteristics by name
 * and the devices found among them. Everything is read in the constructors, so the lookups
 * afterwards work on values that are already there.
 */
import { ApiErrorDetailsModel } from '@app/shell/http/api-error.model';
import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';
import { CvCharacteristicModel, readCharacteristic } from '../customer-view/characteristics.model';

/** A device that is linked to a TV service. */
export interface LineServiceDevice {
  readonly name: string;
  readonly modelExternalId: string;
  readonly serialNumber: string;
}

/** Something that is switched on for a line, known by its technical name. */
export class LineServiceModel {
  readonly id: string;
  readonly name: string;
  readonly state: string;
  readonly type: string;
  readonly serviceCharacteristic: {
    getServicesCharacteristicByName(name: string): CvCharacteristicModel | undefined;
  };
  readonly devices: { getAllDevices(): LineServiceDevice[] };

  /**
   * Without JSON this gives a blank service, which `getFirstService` relies on.
   */
  constructor(json?: Json) {
    const service = readRecord(json);
    this.id = readText(service['id']);
    this.name = readText(service['name']);
    this.state = readText(service['state']);
    this.type = readText(service['type']);
    const characteristics = readList(service['serviceCharacteristic'], readCharacteristic);
    // Returns the first characteristic of that name, or undefined.
    const find = (name: string) => characteristics.find((characteristic) => characteristic.name === name);
    this.serviceCharacteristic = { getServicesCharacteristicByName: find };
    const devices = readDevices(characteristics);
    this.devices = { getAllDevices: () => devices };
  }
}

/** Devices come as characteristics with their position behind the name: "serialNumber1", "name1", "name2". */
function readDevices(characteristics: readonly CvCharacteristicModel[]): LineServiceDevice[] {
  // If a name comes twice, the later value replaces the earlier one.
  const values = new Map(characteristics.map(({ name, value }) => [name, value]));
  // The serial number decides whether a device exists: "serialNumber1", "name1" and "name2" give
  // position 1 only, and "name2" is ignored. Devices keep the order in which their serial numbers
  // first appear.
  const positions = [...values.keys()].flatMap((name) => /^serialNumber(\d+)$/.exec(name)?.[1] ?? []);
  return positions.map((position) => ({
    name: values.get(`name${position}`) ?? '',
    modelExternalId: values.get(`modelExternalId${position}`) ?? '',
    serialNumber: values.get(`serialNumber${position}`) ?? '',
  }));
}

export class LineServiceListModel {
  private readonly services: LineServiceModel[];

  constructor(json?: Json) {
    this.services = readList(json, (service) => new LineServiceModel(service));
  }

  getAllServices(): LineServiceModel[] {
    // Hands out the list itself and not a copy, so a caller that sorts or changes it changes this
    // model too.
    return this.services;
  }

  getFirstService(): LineServiceModel {
    // An empty list gives a blank service, so callers needn't check for undefined, as they must
    // with `getServiceByName`.
    return this.services[0] ?? new LineServiceModel();
  }

  getServiceByName(name: string): LineServiceModel | undefined {
    return this.services.find((service) => service.name === name);
  }
}

/** The services of a line, also as the answer to a change of one. Code 0 is success. */
export class MultipleServicesResponseModel {
  readonly error: ApiErrorDetailsModel;
  readonly services: LineServiceListModel;

  /**
   * Error and services are read independently, so an answer with an error can still carry
   * services.
   */
  constructor(json?: Json) {
    const answer = readRecord(json);
    this.error = new ApiErrorDetailsModel().deserialize(answer['error']);
    this.services = new LineServiceListModel(answer['services']);
  }
}
