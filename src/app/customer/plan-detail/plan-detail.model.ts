/*
 * Turns the JSON about a plan into a typed model in a single pass. The constructor reads the plain
 * texts itself and hands each entry of the two lists to `readFeature` or `readLink`. Fields are
 * picked by name, so anything else in the JSON is dropped.
 */
import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';

interface PlanFeatureModel {
  readonly image: string;
  readonly title: string;
  /** HTML that an editor wrote. */
  readonly richText: string;
}

interface PlanLinkModel {
  readonly agroupService: string;
  readonly imageFile: string;
  readonly title: string;
  readonly subtitle: string;
  readonly url: string;
  readonly target: string;
}

/** What the customer can read about a plan or add-on. */
export class PlanDetailModel {
  readonly title: string;
  /** Path of the picture below the address of the CMS. */
  readonly imageP: string;
  /**
   * An object with a method around the list, so callers ask for the features and do not hold the
   * list as a field.
   */
  readonly featuresData: { getAllFeatures(): PlanFeatureModel[] };
  readonly listLink: { getAllListLink(): PlanLinkModel[] };

  constructor(json?: Json) {
    const detail = readRecord(json);
    this.title = readText(detail['title']);
    this.imageP = readText(detail['image']);
    // Read once here and not in the method: each call returns the same array, so a caller that
    // changes it changes it for the others.
    const features = readList(detail['featuresData'], readFeature);
    this.featuresData = { getAllFeatures: () => features };
    const links = readList(detail['listLink'], readLink);
    this.listLink = { getAllListLink: () => links };
  }
}

function readFeature(json: Json): PlanFeatureModel {
  const feature = readRecord(json);
  return {
    image: readText(feature['image']),
    title: readText(feature['title']),
    richText: readText(feature['richText']),
  };
}

function readLink(json: Json): PlanLinkModel {
  const link = readRecord(json);
  return {
    agroupService: readText(link['agroupService']),
    imageFile: readText(link['imageFile']),
    title: readText(link['title']),
    subtitle: readText(link['subtitle']),
    url: readText(link['url']),
    target: readText(link['target']),
  };
}
