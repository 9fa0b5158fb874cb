import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { Choice } from '@app/shell/form/choices.component';
import { Json, JsonRecord, readList, readRecord, readText } from '@app/shell/json/read-json';

const isYes = (value: unknown) => readText(value).toLowerCase() === 'si';

/** This kind of module keeps its texts in a list of keys and values; the first value of a key counts. */
function readValues(list: Json): JsonRecord {
  const entries = readList(list, readRecord).filter((entry) => entry['valor']);
  return Object.fromEntries(entries.reverse().map((entry) => [entry['clave'], entry['valor']]));
}

/** Each reason has the picture at its own position. */
function readReasons(json: Json): Choice[] {
  const { cmsImages } = new CmsModuleModel().deserializeCmsData(json).images;
  return readList(readRecord(json)['listaForm'], readRecord).map((reason, position) => ({
    value: `Radio${position}`,
    label: readText(reason['valor']),
    image: cmsImages.at(position)?.url,
  }));
}

export class FeedBackCmsModel extends CmsModuleModel {
  /** The question, as HTML. */
  textTitle = '';
  textButtonAccording = '';
  textButtonNotAccording = '';
  /** What is recorded for each answer. */
  literalOptionAccordingReason = '';
  literalOptionNotAccordingReason = '';
  textTitleConfirmAccording = '';
  textParagraphConfirmAccording = '';
  textTitleNotConfirmAccording = '';
  textParagraphNotConfirmAccording = '';
  textTitleRadioForm = '';
  placeHolderTextArea = '';
  maxCharacters = '';
  literalCharacters = '';
  textButtonConfirm = '';
  textButtonCancel = '';
  textTitleChatBot = '';
  textButtonChatBot = '';
  /** What is recorded when the customer opens the assistant, and when they decline it. */
  literalFoFeedBackOpenChatBot = '';
  literalForFeedBackNotOpenChatBot = '';
  textTitleEndFeedBack = '';
  textParagraphEndFeedBack = '';
  textLoading = '';
  optionChatbox = false;
  optionTextArea = false;
  imageTitle = new CmsImageModel();
  iconConfirmAccording = new CmsImageModel();
  iconNotConfirmAccording = new CmsImageModel();
  iconButtonChatBot = new CmsImageModel();
  linkChatBot = new CmsLinkModel();
  /** Why a page didn't help. The last one leads to the assistant. */
  listRadioButton: Choice[] = [];

  protected override readFields(module: JsonRecord): void {
    const json = { ...readValues(module['ListaValores']), ...module };
    super.readFields(json);
    this.optionChatbox = isYes(module['optionChatbox']);
    this.optionTextArea = isYes(module['optionTextArea']);
    this.imageTitle = this.images.findByCid(json['cidImageTitle']);
    this.iconConfirmAccording = this.images.findByCid(json['cidIconConfirmAccording']);
    this.iconNotConfirmAccording = this.images.findByCid(json['cidIconNotConfirmAccording']);
    this.iconButtonChatBot = this.images.findByCid(json['cidIconButtonChatBot']);
    this.linkChatBot = this.links.findByCid(json['cidChatBotLink']);
    this.listRadioButton = readReasons(module['ListaFormulario']);
  }
}
