/*
 * Holds what the editors wrote for the robot: texts, pictures, slides and the tables for the
 * technical diagnosis. Every field has an empty default, and readFields then resolves the links,
 * pictures and slide lists from the numbers in the json. The texts aren't set in this class's own
 * readFields.
 */
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { readSlides } from '../router-advice.component';
import { TdiTables } from './tdi-tables';

/**
 * These defaults are assigned after the base constructor has run, so readFields must be called on
 * a finished object, or they would wipe what it read.
 */
export class RouterAutodiagnosticPingCmsModel extends CmsModuleModel {
  textSuccess1 = '';
  textSuccess2 = '';
  textSuccess3 = '';
  textSuccess4 = '';
  textSuccess5 = '';
  textError1 = '';
  /**
   * Not the text of a failure screen: it is the wait text while a ticket is being opened, next to
   * imageRobot5.
   */
  textError2 = '';
  textError3 = '';
  titleConnection = '';
  textConnection = '';
  textButtonProcess = '';
  popUpTitle = '';
  popUpTextReset = '';
  popUpButtonCancel = '';
  popUpButtonContinue = '';
  titleAdvise = '';
  textAdvise = '';
  sliderWithArrows = '';
  literalIncidentNumber = '';
  titlePopUpError = '';
  msgPopUpError = '';
  urlMoreInfo = new CmsLinkModel();
  imageRobot1 = new CmsImageModel();
  imageRobot2 = new CmsImageModel();
  imageRobot3 = new CmsImageModel();
  imageRobot4 = new CmsImageModel();
  imageRobot5 = new CmsImageModel();
  imageRobot6 = new CmsImageModel();
  imageRobot7 = new CmsImageModel();
  imageRobot8 = new CmsImageModel();
  imageSuccess = new CmsImageModel();
  imageError = new CmsImageModel();
  slideImagesTDI: CmsImageModel[] = [];
  slideImagesReset: CmsImageModel[] = [];
  slideImagesTDIOK: CmsImageModel[] = [];
  tables = new TdiTables();

  protected override readFields(json: JsonRecord): void {
    // Must stay first, since the lookups below go through this.links and this.images.
    super.readFields(json);
    this.urlMoreInfo = this.links.findByCid(json['cidLinkMoreInfo']);
    this.imageRobot1 = this.images.findByCid(json['cidImageRobot1']);
    this.imageRobot2 = this.images.findByCid(json['cidImageRobot2']);
    this.imageRobot3 = this.images.findByCid(json['cidImageRobot3']);
    this.imageRobot4 = this.images.findByCid(json['cidImageRobot4']);
    this.imageRobot5 = this.images.findByCid(json['cidImageRobot5']);
    this.imageRobot6 = this.images.findByCid(json['cidImageRobot6']);
    this.imageRobot7 = this.images.findByCid(json['cidImageRobot7']);
    this.imageRobot8 = this.images.findByCid(json['cidImageRobot8']);
    this.imageSuccess = this.images.findByCid(json['cidImageSuccess']);
    this.imageError = this.images.findByCid(json['cidImageError']);
    // A list such as "12,7" gives picture 12 and then picture 7.
    this.slideImagesTDI = readSlides(this.images, json['arrayCidAdvisesTDI'], ',');
    this.slideImagesReset = readSlides(this.images, json['arrayCidAdvisesReset'], ',');
    this.slideImagesTDIOK = readSlides(this.images, json['arrayCidAdvisesTDIOK'], ',');
    // Keeps the whole json and picks out its lists when a diagnosis asks for them.
    this.tables = new TdiTables(json);
  }
}
