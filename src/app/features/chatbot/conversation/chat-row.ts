import { WritableSignal } from '@angular/core';

export enum ChatFileType {
  JPEG = 'JPEG',
  PNG = 'PNG',
  PDF = 'PDF',
  JPG = 'JPG',
}

export interface ChatAttachmentModel {
  /** The preview, as the source of a picture. */
  base64Image: string;
  caption: string;
  relativePath: string;
  fileType: string;
  conversationId: string;
}

/** Buttons side by side, buttons one under the other, or a list. */
export type ExtractMode = 'respuestabotonh' | 'respuestabotonv' | 'select';

export type NoticeOrigin =
  'INFOWATSON' | 'INFOAGENT' | 'INFOERROR' | 'INFOWARNINGAPPNOTIFICATIONS' | 'INFOOKAPPNOTIFICATIONS';

/** What the customer wrote. It is text, whatever it looks like. */
export interface CustomerRow {
  kind: 'customer';
  sendTime: Date;
  text: string;
  delivery: WritableSignal<'sending' | 'sent' | 'failed'>;
}

/** What the assistant or an agent sent: a text or a file. */
export interface BubbleRow {
  kind: 'bubble';
  sendTime: Date;
  origin: string;
  urlAvatar: string;
  /** Cleaned. */
  html: string;
  attachment?: ChatAttachmentModel;
}

/** Answers to choose from, once. */
export interface OptionsRow {
  kind: 'options';
  sendTime: Date;
  extractMode: ExtractMode;
  options: string[];
  /** Empty while the row may be answered. */
  chosen: WritableSignal<string>;
}

/** What the app has to say about the conversation, as plain text. */
export interface NoticeRow {
  kind: 'notice';
  sendTime: Date;
  origin: NoticeOrigin;
  text: string;
}

export type ChatMessageViewModel = CustomerRow | BubbleRow | OptionsRow | NoticeRow;
