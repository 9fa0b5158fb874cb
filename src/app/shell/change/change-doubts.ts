import { Injectable } from '@angular/core';

/** The blocks of a page whose change may have been made, by their tag: each of them may be drawn anew at any time. */
@Injectable()
export class ChangeDoubts {
  private blocks = new Set<string>();
  /** Shared ones are about a single order, whose success settles them. A page by itself may hold several alike. */
  private areShared = false;

  add(block: string): void {
    this.blocks.add(block);
  }

  has(block: string): boolean {
    return this.blocks.has(block);
  }

  get any(): boolean {
    return this.blocks.size > 0;
  }

  settle(block: string): void {
    if (this.areShared) this.blocks.delete(block);
  }

  /** Customers step back, and on again: the doubts are then those of another page too, or of the whole wizard. */
  shareWith({ blocks }: ChangeDoubts): void {
    this.blocks = blocks;
    this.areShared = true;
  }
}
