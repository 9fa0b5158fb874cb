const TRIES = 3;

/** Notices when a customer keeps trying with a password that they have forgotten. */
export class RejectedDocuments {
  private documents: string[] = [];

  /** Whether it is time to offer a new password: after three tries, the last two with the same document. */
  add(document: string): boolean {
    this.documents.push(document);
    const [previous, last] = this.documents.slice(-2);
    const isStuck = this.documents.length >= TRIES && previous === last;
    if (isStuck) this.documents = [];
    return isStuck;
  }
}
