import { Injectable, Type, inject } from '@angular/core';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { ModalRateAppKoComponent, RateAppKoData } from './modal-rate-app-ko/modal-rate-app-ko.component';
import { ModalRateAppOkComponent, RateAppOkData } from './modal-rate-app-ok/modal-rate-app-ok.component';
import {
  ModalRateAppSendCommentComponent,
  RateAppSendCommentData,
} from './modal-rate-app-send-comment/modal-rate-app-send-comment.component';
import { ModalRateAppComponent, RateAppData } from './modal-rate-app/modal-rate-app.component';
import { RateAppModalData } from './rate-app-card/rate-app-card.component';

/** Opens the windows about rating the app. */
@Injectable({ providedIn: 'root' })
export class ModalRateAppProvider {
  private readonly modals = inject(ModalProvider);

  openModalRate(data: RateAppData): void {
    this.open(ModalRateAppComponent, 'modalRateApp', data);
  }

  openModalRateOk(data: RateAppOkData): void {
    this.open(ModalRateAppOkComponent, 'modalRateAppOk', data);
  }

  openModalRateKo(data: RateAppKoData): void {
    this.open(ModalRateAppKoComponent, 'modalRateAppKo', data);
  }

  openModalRateSendComment(data: RateAppSendCommentData): void {
    this.open(ModalRateAppSendCommentComponent, 'modalRateAppSendComment', data);
  }

  private open(component: Type<unknown>, id: string, data: RateAppModalData): void {
    void this.modals.createAndPresentModalWithOptions(component, { id, data });
  }
}
