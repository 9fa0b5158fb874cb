import { Injectable } from '@angular/core';

/** The blocks of a page whose change may have been made, by their tag: each of them may be drawn anew at any time. */
@Injectable()
export class ChangeDoubts {
  private blocks = new Set<string>();
  /** A wizard makes but one order, so that its success settles what was in doubt. Other pages may hold several alike. */
  isOfOneOrder = false;

  add(block: string): void {
    this.blocks.add(block);
  }

  has(block: string): boolean {
    return this.blocks.has(block);
  }

  settle(block: string): void {
    if (this.isOfOneOrder) this.blocks.delete(block);
  }

  /** Customers step back, and on again: the doubts are then those of another page too, or of the whole wizard. */
  shareWith({ blocks, isOfOneOrder }: ChangeDoubts): void {
    this.blocks = blocks;
    this.isOfOneOrder = isOfOneOrder;
  }
}
