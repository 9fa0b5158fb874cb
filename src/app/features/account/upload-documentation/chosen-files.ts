import { computed, signal } from '@angular/core';
import { readAsBase64 } from '@app/device/files/read-as-base64';
import { formatAmount } from '@app/shell/format/amount.pipe';
import { UploadDocumentationCmsModel } from './upload-documentation.cms-model';

export interface FileItemModel {
  readonly name: string;
  /** With its unit. */
  readonly size: string;
  /** "pdf" of "application/pdf". */
  readonly subtype: string;
  /** Base64. */
  readonly content: string;
}

type FileRefusal = 'format' | 'size' | 'unreadable';

const KILOBYTE = 1024;
const MEGABYTE = KILOBYTE * KILOBYTE;
/** All travel in one request, so no editor can allow more. */
const MOST_FILES = 5;

/** The files that wait to be sent. One that is refused leaves the others as they are. */
export class ChosenFiles {
  private readonly files = signal<readonly FileItemModel[]>([]);
  readonly all = this.files.asReadonly();
  /** One that lies in a cloud takes its time. */
  readonly beingRead = signal<readonly File[]>([]);
  readonly listed = computed(() => [...this.all(), ...this.beingRead()]);
  readonly isFull = computed(() => this.isEnough(this.listed().length));

  constructor(private readonly cms: UploadDocumentationCmsModel) {}

  /** Tells what is wrong with the file, if anything. The same document again is passed over. */
  async add(file: File): Promise<FileRefusal | undefined> {
    const subtype = file.type.slice(file.type.indexOf('/') + 1);
    if (!subtype || !this.cms.formats.includes(subtype)) return 'format';
    const isSmallEnough = file.size <= this.cms.maxSizeMb * MEGABYTE;
    if (!isSmallEnough) return 'size';
    this.beingRead.update((files) => [...files, file]);
    const content = await readAsBase64(file).catch(() => '');
    const isWanted = this.beingRead().includes(file);
    this.remove(file);
    if (!isWanted) return undefined;
    if (!content) return 'unreadable';
    const isListed = this.all().some((listed) => listed.content === content);
    // Another choice may have been read meanwhile.
    if (!this.isEnough(this.all().length) && !isListed)
      this.files.update((files) => [...files, { name: this.nameFor(file), size: this.sizeOf(file), subtype, content }]);
    return undefined;
  }

  remove(file: FileItemModel | File): void {
    this.files.update((files) => files.filter((other) => other !== file));
    this.beingRead.update((files) => files.filter((other) => other !== file));
  }

  removeAll(): void {
    this.files.set([]);
    this.beingRead.set([]);
  }

  private isEnough(count: number): boolean {
    return count >= MOST_FILES || count >= this.cms.maxFiles;
  }

  /** Phones call every photo "image.jpg": the next one is "image (2).jpg". */
  private nameFor({ name }: File): string {
    const isTaken = (wanted: string) => this.all().some((file) => file.name === wanted);
    let free = name;
    for (let count = 2; isTaken(free); count++) free = name.replace(/(\.[^.]*)?$/, ` (${count})$1`);
    return free;
  }

  private sizeOf({ size }: File): string {
    const { literalMb, literalKb, literalByte } = this.cms;
    if (size > MEGABYTE) return `${formatAmount(size / MEGABYTE)} ${literalMb}`;
    return size > KILOBYTE ? `${formatAmount(size / KILOBYTE)} ${literalKb}` : `${formatAmount(size)} ${literalByte}`;
  }
}
