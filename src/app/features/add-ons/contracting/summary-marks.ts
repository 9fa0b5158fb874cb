import { Markup, escapeHtml, replaceCmsParams } from '@app/shell/format/texts';

/**
 * Completes a text for the summary of several lines. Its editors can't write quotes: "##" stands for `="` and "#" for
 * `"`. "$image" follows the attribute that takes the picture, and "$lines" is where the lines go.
 */
export function fillSummaryMarks(text: string, linesHtml: string, image = ''): string {
  const html = text.replaceAll('##', '="').replaceAll('#', '"');
  return replaceCmsParams(image ? html : html.replace(/<img[^>]*\$image[^>]*>/g, ''), {
    $image: new Markup(image && `="${escapeHtml(image)}"`),
    $lines: new Markup(linesHtml),
  });
}
