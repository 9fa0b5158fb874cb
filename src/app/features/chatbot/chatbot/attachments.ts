import { inject } from '@angular/core';
import { environment } from '@env';
import { injectIsAway } from '@app/cms/block/block';
import { injectReading } from '@app/cms/block/reading';
import { FileDownlaoderProvider } from '@app/device/files/file-downlaoder.provider';
import { FileOpenerProvider } from '@app/device/files/file-opener.provider';
import { openExternallyLater } from '@app/shell/native/system-browser';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { within } from '@app/shell/within';
import { ChatAttachmentModel } from '../conversation/chat-row';
import { LivePersonProvider } from '../live-agent/live-person.provider';
import { ChatbotCmsModel } from './chatbot.cms-model';

/** Shows a file that an agent sent, in the phone's viewer or a new tab. Call it straight from the tap. */
export function injectOpenAttachment(cms: ChatbotCmsModel): (attachment: ChatAttachmentModel) => Promise<void> {
  const livePerson = inject(LivePersonProvider);
  const files = inject(FileDownlaoderProvider);
  const opener = inject(FileOpenerProvider);
  const duringReading = injectReading();
  const isAway = injectIsAway();
  const alerts = inject(AlertProvider);
  let isFetching = false;

  /** Gives the text of the failure, if there is one. */
  async function fetchAndOpenFile(attachment: ChatAttachmentModel): Promise<string | undefined> {
    const showInTab = environment.env.browserMode ? openExternallyLater() : undefined;
    let file: string | undefined;
    try {
      const address = await livePerson.fetchLivePersonDocumentUrl(attachment.conversationId, attachment.relativePath);
      if (showInTab) return void showInTab(address);
      const download = files.downloadFile(address, `File Downloaded.${attachment.fileType.toLowerCase() || 'pdf'}`);
      file = await within(environment.loadingSpinnerLoginAuthTimeout, download);
    } catch {
      showInTab?.();
      return cms.literalDownloadError || 'No hemos podido descargar el archivo.';
    }
    try {
      if (file && !isAway()) await opener.openFile(file);
      return undefined;
    } catch {
      return cms.literalOpeningError || 'No hemos podido abrir el archivo.';
    }
  }

  return async (attachment) => {
    if (isFetching || !attachment.conversationId || !attachment.relativePath) return;
    isFetching = true;
    const failure = await duringReading(fetchAndOpenFile(attachment));
    isFetching = false;
    if (failure && !isAway()) alerts.presentError('Error', failure);
  };
}
