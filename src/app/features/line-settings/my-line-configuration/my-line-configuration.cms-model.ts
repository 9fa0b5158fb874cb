import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { SvaTechnicalName } from '@app/customer/line-services/line-service-request.model';
import { JsonRecord, readText } from '@app/shell/json/read-json';
import { Notice, Question } from '@app/shell/overlays/alert-content';
import { LineSettingsCmsModel } from '../line-services/line-settings.cms-model';

/** What the customer reads when a service goes one way. */
interface SwitchTexts {
  ask?: Question;
  waitText: string;
  done: Notice;
}

/** A service with its texts for switching it on and off. */
export interface Switchable {
  service: string;
  on: SwitchTexts;
  off: SwitchTexts;
}

export interface ListedService extends Switchable {
  moreInfo: CmsLinkModel;
  /** The service bars a use, and the switch shows whether that use is allowed. */
  isInverted: boolean;
  /** A further service that needs this one, and goes with it. */
  dependent?: Switchable;
}

const inverted: string[] = [
  SvaTechnicalName.BLOQUEO_GPRS,
  SvaTechnicalName.BLOQUEO_ALL_OUT,
  SvaTechnicalName.NO_LLAMADAS_INTER,
];

/** Whoever uses the app over them can't come back to switch them on. */
const DATA_OFF_QUESTION: Question = {
  title: '¿Desactivas los datos móviles?',
  message: `Esta línea solo podrá navegar con Wi-Fi. Si es la que usas ahora, la necesitarás también para volver a
    activarlos.`,
  yes: 'Desactivar',
};

/** The module's lists go by position: the entry of each that belongs to one service. */
type EntryOf = (key: string, separator?: string) => string;

export class MyLineConfigurationCmsModel extends LineSettingsCmsModel {
  /** While the line has this service, those of `blockable` can't be switched. */
  movilSVAsBlockCode = '';
  literalSvaPopUpSubtitle = '';
  literalDependent = '';
  literalDesactivating = '';
  buttonLabelCancel = '';
  buttonLabelConfirm = '';
  services: ListedService[] = [];
  blockable: string[] = [];
  linkVoicemail = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    const list = (key: string, separator = ',') => readText(json[key]).split(separator);
    this.linkVoicemail = this.links.findByCid(json['cidLinkVoicemail']);
    this.blockable = list('arraySvaDisabled');
    // Only the first rows may have a dependent: each of them uses up one entry of that list, counted from its end.
    let lastWithDependent = list('arraySvaDependentId').length;
    this.services = list('arraySvaTechnicalIdentifier').flatMap((service, position) => {
      if (!service) return [];
      const entry: EntryOf = (key, separator = '|') => list(key, separator)[position] ?? '';
      const dependent = position <= lastWithDependent-- ? entry('arraySvaDependentId', ',') : '';
      return this.readService(service, dependent, entry);
    });
  }

  private readService(service: string, dependent: string, entry: EntryOf): ListedService {
    const name = this.findDescriptionByCmsModuleJsonKey(service);
    const done = { title: this.literalAlertTitle, message: this.literalAlertSubtitle };
    const plain = {
      service,
      moreInfo: this.links.findByCid(entry('arraySvaMoreInfoCid', ',')),
      isInverted: inverted.includes(service),
      on: { waitText: this.literalActivating + name, done },
      off: {
        ask: service === SvaTechnicalName.BLOQUEO_GPRS ? DATA_OFF_QUESTION : undefined,
        waitText: this.literalDesactivating + name,
        done,
      },
    };
    if (!dependent || plain.isInverted) return plain;
    const texts = (way: 'Active' | 'Deactive') => ({
      ask: this.question(entry(`arraySvaPopUp${way}Title`), this.literalSvaPopUpSubtitle),
      done: { title: entry(`arraySvaPopUp${way}TitleColor`), message: entry(`arraySvaPopUp${way}SubtitleColor`) },
    });
    return {
      ...plain,
      on: { ...plain.on, ...texts('Active') },
      off: { ...plain.off, ...texts('Deactive') },
      dependent: this.readDependent(dependent, entry),
    };
  }

  private readDependent(service: string, entry: EntryOf): Switchable {
    const description = entry('arrayLoaderChildDescription').replaceAll('_', ' ');
    return {
      service,
      on: {
        ask: this.question(entry('arraySvaPopUpActiveTitleDependent'), entry('arraySvaPopUpActiveSubtitleDependent')),
        waitText: description && this.literalActivating + description,
        done: {
          title: entry('arraySvaPopUpActiveTitleDependentColor'),
          message: entry('arraySvaPopUpActiveSubtitleColor'),
        },
      },
      off: {
        ask: this.question(
          entry('arraySvaPopUpDeactiveTitleDependent'),
          entry('arraySvaPopUpDeactiveSubtitleDependent'),
        ),
        waitText: description && this.literalDesactivating + description,
        done: {
          title: entry('arraySvaPopUpDeactiveTitleDependentColor'),
          message: entry('arraySvaPopUpDeactiveSubtitleDependentColor').replaceAll('$1', '"'),
        },
      },
    };
  }

  /** Editors can't write quotes: "$1" stands within the tag that they want in bold. */
  private question(title: string, text: string): Question {
    const message = text.replace('$1', 'class="bold-text-alert-config"');
    return { title, message, yes: this.buttonLabelConfirm, no: this.buttonLabelCancel };
  }
}
