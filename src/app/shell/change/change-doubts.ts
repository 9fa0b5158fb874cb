import { Injectable } from '@angular/core';

/** The blocks of a page whose change may have been made, by their tag: each of them may be drawn anew at any time. */
@Injectable()
export class ChangeDoubts {
  private blocks = new Set<string>();

  add(block: string): void {
    this.blocks.add(block);
  }

  has(block: string): boolean {
    return this.blocks.has(block);
  }

  /** A wizard's pages have theirs in common: customers step back, and on again. */
  shareWith(first: ChangeDoubts): void {
    this.blocks = first.blocks;
  }
}
