import { Pipe, PipeTransform } from '@angular/core';
import DOMPurify from 'dompurify';

/** Markup that no editor wrote, such as a backend's description: it keeps its formatting, links and pictures. */
export const cleanHtml = (html: string | null | undefined): string =>
  DOMPurify.sanitize(html ?? '', {
    USE_PROFILES: { html: true },
    FORBID_TAGS: ['style', 'form', 'input', 'button', 'select', 'textarea', 'dialog'],
    FORBID_ATTR: ['style', 'class', 'id'],
  });

@Pipe({ name: 'cleanHtml' })
export class CleanHtmlPipe implements PipeTransform {
  transform(html: string | null | undefined): string {
    return cleanHtml(html);
  }
}
