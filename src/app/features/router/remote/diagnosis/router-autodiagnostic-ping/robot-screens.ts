/*
 * Maps the outcome of a robot step to what the result panel needs: a kind, a text, a picture and
 * perhaps slides. Most texts and pictures come from the editors' module, while the two doubtful
 * outcomes bring warnings of their own. The values are copied when robotScreens is called, so the
 * module must have been read by then.
 */
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { ResultKind } from '@app/shell/result/result-panel.component';
import { PERHAPS_RESET } from '../run-test';
import { RouterAutodiagnosticPingCmsModel } from './router-autodiagnostic-ping.cms-model';

/**
 * The return type of the robot's steps. A name added here must also get a screen in robotScreens,
 * or the Record type won't compile.
 */
export type RobotOutcome =
  | 'limit'
  | 'connected'
  | 'reset'
  | 'notReset'
  | 'perhapsReset'
  | 'allClear'
  | 'advice'
  | 'ticket'
  | 'perhapsTicket'
  | 'error';

const PERHAPS_TICKET = `<h2>No nos ha llegado la confirmación</h2>
  <p>Puede que la avería ya esté abierta. Antes de repetir el diagnóstico, míralo en tus incidencias.</p>`;

interface RobotScreen {
  kind: ResultKind;
  /** HTML. */
  text: string;
  /** The robot's picture, or else the editors' sign of success or failure. */
  image: string;
  /** Advice is given only where there are slides, even none. */
  slides?: CmsImageModel[];
}

/** What the robot shows for each of its outcomes. */
export function robotScreens(cms: RouterAutodiagnosticPingCmsModel): Record<RobotOutcome, RobotScreen> {
  // An empty url falls back to the general picture too, hence || and not ??. Slides left out stay
  // undefined, as for connected, and mean no advice, while allClear with an empty list still
  // counts as advice.
  const success = (text: string, robot: CmsImageModel, slides?: CmsImageModel[]): RobotScreen => ({
    kind: 'success',
    text,
    image: robot.url || cms.imageSuccess.url,
    slides,
  });
  const failure = (text: string, robot?: CmsImageModel): RobotScreen => ({
    kind: 'failure',
    text,
    image: robot?.url || cms.imageError.url,
  });
  return {
    connected: success(cms.textSuccess1, cms.imageRobot1),
    allClear: success(cms.textSuccess2, cms.imageRobot1, cms.slideImagesTDIOK),
    reset: success(cms.textSuccess3, cms.imageRobot3, cms.slideImagesReset),
    ticket: success(cms.textSuccess4, cms.imageRobot6),
    advice: success(cms.textSuccess5, cms.imageRobot8, cms.slideImagesTDI),
    notReset: failure(cms.textError1, cms.imageRobot4),
    perhapsReset: { kind: 'warning', text: PERHAPS_RESET, image: '' },
    perhapsTicket: { kind: 'warning', text: PERHAPS_TICKET, image: '' },
    limit: failure(cms.textError3, cms.imageRobot7),
    error: failure(cms.msgPopUpError),
  };
}
