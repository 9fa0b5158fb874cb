import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';

/** One of the papers that the backend keeps about a customer. */
interface DocumentModel {
  readonly id: string;
  /** Its kind, such as "Comprobante de venta". */
  readonly name: string;
  /** As the backend wrote it. */
  readonly creationDate: string;
}

function readDocument(json: Json): DocumentModel {
  const { id, name, creationDate } = readRecord(json);
  return { id: readText(id), name: readText(name), creationDate: readText(creationDate) };
}

export class DocumentationResponseModel {
  private readonly documents: DocumentModel[];

  constructor(json?: Json) {
    this.documents = readList(readRecord(json)['document'], readDocument);
  }

  getDocumentsType(name: string): DocumentModel[] {
    return this.documents.filter((document) => document.name.toLowerCase() === name.toLowerCase());
  }
}

/** The headers of an upload. */
export type DocumentHeadersModel = Record<'document' | 'document-type' | 'brand', string>;

/** One document of an upload. */
export interface FileToSendModel {
  name: string;
  category: { name: string; id: string }[];
  /** The content is base64, the type the second half of its media type. */
  attachment: { content: string; documentType: string }[];
  /** Its `id` carries the customer's landline, its `href` their e-mail address. */
  relatedParty: {
    role: 'organization' | 'individual';
    document: string;
    name: string;
    lastName: string;
    phoneNumber?: string;
    id?: string;
    href: string;
  }[];
}
