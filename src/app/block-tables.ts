import { BlockTable } from './cms/block/block-table';
import { cmsBlocks } from './cms/cms.blocks';
import { credentialsBlocks } from './credentials/credentials.blocks';
import { customerBlocks } from './customer/customer.blocks';
import { addressesBlocks } from './domain/addresses/addresses.blocks';
import { interactionsBlocks } from './domain/interactions/interactions.blocks';
import { linksBlocks } from './domain/links/links.blocks';
import { accountBlocks } from './features/account/account.blocks';
import { addOnsBlocks } from './features/add-ons/add-ons.blocks';
import { addressTransferBlocks } from './features/address-transfer/address-transfer.blocks';
import { appCareBlocks } from './features/app-care/app-care.blocks';
import { billComparisonBlocks } from './features/bill-comparison/bill-comparison.blocks';
import { billingAccountsBlocks } from './features/billing-accounts/billing-accounts.blocks';
import { cancellationBlocks } from './features/cancellation/cancellation.blocks';
import { chatbotBlocks } from './features/chatbot/chatbot.blocks';
import { contestsBlocks } from './features/contests/contests.blocks';
import { coverageTestBlocks } from './features/coverage-test/coverage-test.blocks';
import { dataSharingBlocks } from './features/data-sharing/data-sharing.blocks';
import { devicesBlocks } from './features/devices/devices.blocks';
import { energyBlocks } from './features/energy/energy.blocks';
import { feedbackBlocks } from './features/feedback/feedback.blocks';
import { fibreMigrationBlocks } from './features/fibre-migration/fibre-migration.blocks';
import { friendPlanBlocks } from './features/friend-plan/friend-plan.blocks';
import { incidentsBlocks } from './features/incidents/incidents.blocks';
import { invoicesBlocks } from './features/invoices/invoices.blocks';
import { lineSettingsBlocks } from './features/line-settings/line-settings.blocks';
import { notificationsBlocks } from './features/notifications/notifications.blocks';
import { offersBlocks } from './features/offers/offers.blocks';
import { orderChangesBlocks } from './features/order-changes/order-changes.blocks';
import { ordersBlocks } from './features/orders/orders.blocks';
import { paymentBlocks } from './features/payment/payment.blocks';
import { permanenceBlocks } from './features/permanence/permanence.blocks';
import { plansBlocks } from './features/plans/plans.blocks';
import { privacyBlocks } from './features/privacy/privacy.blocks';
import { routerBlocks } from './features/router/router.blocks';
import { shopBlocks } from './features/shop/shop.blocks';
import { simBlocks } from './features/sim/sim.blocks';
import { tariffChangeBlocks } from './features/tariff-change/tariff-change.blocks';
import { tvContractingBlocks } from './features/tv-contracting/tv-contracting.blocks';
import { tvBlocks } from './features/tv/tv.blocks';
import { usageBlocks } from './features/usage/usage.blocks';
import { workshopBlocks } from './features/workshop/workshop.blocks';
import { signinBlocks } from './signin/signin.blocks';

/** The block tables of all features. A new feature adds its table here. */
export const blockTables: readonly BlockTable[] = [
  accountBlocks,
  addOnsBlocks,
  addressesBlocks,
  addressTransferBlocks,
  appCareBlocks,
  billComparisonBlocks,
  billingAccountsBlocks,
  cancellationBlocks,
  chatbotBlocks,
  cmsBlocks,
  contestsBlocks,
  coverageTestBlocks,
  credentialsBlocks,
  customerBlocks,
  dataSharingBlocks,
  devicesBlocks,
  energyBlocks,
  feedbackBlocks,
  fibreMigrationBlocks,
  friendPlanBlocks,
  incidentsBlocks,
  interactionsBlocks,
  invoicesBlocks,
  lineSettingsBlocks,
  linksBlocks,
  notificationsBlocks,
  offersBlocks,
  orderChangesBlocks,
  ordersBlocks,
  paymentBlocks,
  permanenceBlocks,
  plansBlocks,
  privacyBlocks,
  routerBlocks,
  shopBlocks,
  signinBlocks,
  simBlocks,
  tariffChangeBlocks,
  tvBlocks,
  tvContractingBlocks,
  usageBlocks,
  workshopBlocks,
];
