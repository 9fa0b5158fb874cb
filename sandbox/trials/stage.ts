import { Editor, twins } from '../editor/editor';
import { Json, recordsIn } from '../editor/page-files';
import { allPages, AssembledPage, blockNameOf, blocksIn } from '../editor/placements';
import { Customer, Line, LineKind, segmentsOf } from '../world/customer';
import { Stage, Wishes } from './messages';

const profiles: Record<LineKind, string> = {
  mobile: 'Movil',
  landline: 'Fijo',
  broadband: 'BAncha',
  tv: 'TV',
  tvBriv: 'BvTV',
};

const editor = new Editor();
let pages: AssembledPage[] | undefined;

/** Each line of each customer that the wishes allow; last of a customer comes "no line". */
function visitors(customers: Customer[], wishes: Wishes): { customer: Customer; line?: Line }[] {
  const fits = (line?: Line) =>
    (wishes.line === undefined || (line?.number ?? null) === wishes.line) &&
    (!wishes.profile || (line && profiles[line.kind]) === wishes.profile);
  return customers
    .filter(({ document, blocked }) => !blocked && document === (wishes.customer ?? document))
    .flatMap((customer) => {
      const lines = customer.lines.filter(fits);
      const oneOfEachKind = lines.filter((line) => line === lines.find(({ kind }) => kind === line.kind));
      return [...oneOfEachKind, ...(fits(undefined) ? [undefined] : [])].map((line) => ({ customer, line }));
    });
}

/** The first page, customer and line for which the CMS sends a module of this block. */
export function findStage(block: string, wishes: Wishes, customers: Customer[], today: Date): Stage {
  const findIn = (modules: Json[]) => blocksIn(modules).find((module) => blockNameOf(module) === block);
  pages ??= allPages(editor);
  for (const { pageId, modules } of pages) {
    const written = findIn(modules);
    if (!written || pageId !== (wishes.page ?? pageId)) continue;
    const face = twins[pageId]?.face ?? wishes.face ?? (written['$face'] === 'phone' ? 'phone' : 'desktop');
    if (face !== (wishes.face ?? face)) continue;
    for (const { customer, line } of visitors(customers, wishes)) {
      const profile = line ? profiles[line.kind] : customer.status === 'BAJA' ? 'Baja' : 'Default';
      const segments = [...segmentsOf(customer), ...(customer.lineSegments[line?.number ?? ''] ?? [])];
      // A browser asks for its dashboard once, before any line is active.
      const asked = pageId === 'dashboardWeb' && line ? 'Default' : profile;
      const page = editor.publish(pageId, { profile: asked, segments, face, today, lines: customer.lines }) ?? {};
      const module = findIn(recordsIn(page['Modulos']));
      if (!module) continue;
      if (editor.isPublic(pageId) && !wishes.customer) return { pageId, page, module, face };
      return {
        pageId,
        page,
        module,
        face,
        document: customer.document,
        line: line && { number: line.number, profile },
      };
    }
  }
  throw new Error(`No page of the sandbox shows ${block} to a customer, given ${JSON.stringify(wishes)}.`);
}
