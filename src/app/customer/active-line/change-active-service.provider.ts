import { Injectable, inject } from '@angular/core';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';
import { CvProductModel } from '../customer-view/cv-product.model';
import { ActiveUserProvider } from './active-user.provider';

/** For the customer's own choice of a line: makes it the active one, and tells everybody. */
@Injectable({ providedIn: 'root' })
export class ChangeActiveServiceProvider {
  private readonly customerView = inject(CustomerViewProvider);
  private readonly activeUser = inject(ActiveUserProvider);
  private readonly bus = inject(EventBus);

  changeActiveService(service: CvProductModel): Promise<void> {
    return this.change(service);
  }

  /** For the line selector, which then knows that it shows the active line already. */
  changeActiveServiceFromCarousel(service: CvProductModel, carouselServiceId: string): Promise<void> {
    return this.change(service, carouselServiceId);
  }

  private async change(service: CvProductModel, carouselServiceId?: string): Promise<void> {
    const { phoneNumber, profile } = this.customerView.getLine(service);
    this.activeUser.updateActiveCustomerService(phoneNumber, profile, service, carouselServiceId);
    this.bus.publish(AppEvents.changeAppActiveService);
  }
}
