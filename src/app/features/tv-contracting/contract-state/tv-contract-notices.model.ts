import { paragraphs } from '@app/shell/format/texts';
import { Notice } from '@app/shell/overlays/alert-content';

/** The third and fourth text tell where to follow the decoder's shipment: the fourth is the name of that page. */
export function tvContractedNotice(isTvBv: boolean, title: string, texts: readonly string[]): Notice {
  const [first, second, tracking, pageName] = texts;
  const shipment = !isTvBv && tracking ? `${tracking} "${pageName}"` : '';
  return { title, message: paragraphs(first, second, shipment) };
}

/** The second text is for the brand's TV only. */
export function tvRefusedNotice(isTvBv: boolean, title: string, texts: readonly string[]): Notice {
  return { title, message: paragraphs(...texts.slice(0, isTvBv ? 2 : 1)) };
}
