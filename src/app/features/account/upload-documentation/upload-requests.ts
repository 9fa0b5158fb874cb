import { CustomerPersonalDataModel } from '@app/customer/customer-view/customer-personal-data';
import { TelephoneNumberModel } from '@app/customer/customer-view/contact-media.model';
import { InteractionRequestModel } from '@app/domain/interactions/interaction-request.model';
import { DocumentHeadersModel, FileToSendModel } from '../documentation/documentation.model';
import { FileItemModel } from './chosen-files';
import { UploadDocumentationCmsModel } from './upload-documentation.cms-model';

/** In whose name the documents go. */
export interface Sender {
  readonly data: CustomerPersonalDataModel;
  readonly customerId: string;
  /** Without its dash. */
  readonly documentNumber: string;
  readonly isCompany: boolean;
  /** Their first landline, if they have one. */
  readonly serviceNumber?: string;
}

export const headersOf = (cms: UploadDocumentationCmsModel, sender: Sender): DocumentHeadersModel => ({
  document: sender.documentNumber,
  'document-type': sender.data.documentType,
  brand: cms.brand,
});

export const fileToSend = (cms: UploadDocumentationCmsModel, sender: Sender, file: FileItemModel): FileToSendModel => ({
  name: file.name,
  category: [{ name: cms.categoryName, id: cms.categoryId }],
  attachment: [{ content: file.content, documentType: file.subtype }],
  relatedParty: [
    {
      role: sender.isCompany ? 'organization' : 'individual',
      document: sender.documentNumber,
      name: sender.data.name,
      lastName: sender.data.surname,
      phoneNumber: sender.data.phoneNumber || sender.serviceNumber,
      id: sender.serviceNumber,
      href: sender.data.email,
    },
  ],
});

export const interactionOf = (cms: UploadDocumentationCmsModel, sender: Sender, outcome: 'OK' | 'KO') =>
  new InteractionRequestModel({
    id: sender.data.documentId,
    name: cms.nameCRM,
    description: cms[`description${outcome}`],
    reason: cms.reason,
    reasonDetail: cms.reasonDetail,
    wzqReasonSubdetail: cms[`wzqReasonSubdetail${outcome}`],
    relatedParty: [{ id: sender.customerId, customer: 'Customer' }],
    telephoneNumber: [new TelephoneNumberModel({ number: sender.serviceNumber })],
  });
