/** What the fault trials of the app and the sandbox's process tell each other. */

/** Where a block is tried. What is left out follows from the first page on which it stands. */
export interface Wishes {
  /** The id of the page whose module the block gets. */
  page?: string;
  /** The document of the customer; without it, the first one who has what the module asks for. */
  customer?: string;
  /** The number of the active line, `null` for a desktop on which none is chosen. */
  line?: string | null;
  /** The kind of the active line, as the CMS calls it. */
  profile?: 'Movil' | 'Fijo' | 'BAncha' | 'TV' | 'BvTV';
  face?: 'phone' | 'desktop';
}

export interface Stage {
  pageId: string;
  page: Record<string, unknown>;
  module: Record<string, unknown>;
  face: 'phone' | 'desktop';
  /** Nobody is signed in on a public page. */
  document?: string;
  line?: { number: string; profile: string };
}

interface Call {
  method: string;
  url: string;
  headers: Record<string, string>;
  body?: string;
}

export interface Answer {
  status: number;
  body: string;
}

export interface Operations {
  stage(block: string, wishes: Wishes): Stage;
  /** Puts the world back to its start, with the stage's customer signed in. */
  begin(stage: Pick<Stage, 'document' | 'face'>): void;
  /** As if the customer had given the right one-time code for this operation. */
  confirm(operation: string): void;
  call(call: Call): Promise<Answer>;
}
