/*
 * Renders both blocks meant for customers without lines, the dashboard and the card for other
 * pages, and compares their visible text. One stub of the customer view serves both; its list of
 * lines decides whether a block speaks or stays empty.
 */
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { renderBlock } from '@testing/render-block';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';
import { NoActiveLineComponent } from '../no-active-line/no-active-line.component';
import { NoActiveServiceDashboardComponent } from './no-active-service-dashboard.component';

const module = {
  literalTitle: 'Hola,',
  literalSubtitle: 'Ya casi estás.',
  literalSubtitleWeb: 'Tu línea está en camino. ',
  literalButton: 'Ver mi pedido',
  errorMessage: 'No hemos podido cargar tus datos',
  literalTitleNoServices: 'Todavía no tienes líneas',
};

const withLines = (lines: object[], getData = () => Promise.resolve()) => ({
  provide: CustomerViewProvider,
  useValue: {
    getData,
    // Without an id the dashboard has nothing to start from and must go through `getData`, which
    // the failing case below depends on.
    getCustomerId: () => '',
    getAppServices: () => lines,
    getCustomerPersonalData: () => ({ name: 'Hugo' }),
  },
});

describe('the dashboard of a customer without lines', () => {
  // One empty object is enough for a line, since only the length of the list is looked at. The
  // second case has the name Hugo at hand too, yet the browser's text leaves it out.
  it.each([
    ['greets by name on a phone', true, [], 'Hola, Hugo Ya casi estás. Ver mi pedido'],
    ['greets without a name in a browser', false, [], 'Tu línea está en camino. Ver mi pedido'],
    ['is not for a customer with a line', true, [{}], ''],
  ])('%s', async (_what, isPhone, lines, expected) => {
    const { text } = await renderBlock(NoActiveServiceDashboardComponent, {
      module,
      providers: [withLines(lines), { provide: AppUtilsProvider, useValue: { hasAppInDevice: () => isPhone } }],
    });
    expect(text()).toBe(expected);
  });

  it("says so when the customer's data cannot be had", async () => {
    // The list of lines is empty and the name is there, so the error text can only come from the
    // rejected `getData`.
    const providers = [withLines([], () => Promise.reject(new Error('down')))];
    const { text } = await renderBlock(NoActiveServiceDashboardComponent, { module, providers });
    expect(text()).toContain('No hemos podido cargar tus datos');
  });

  // The card never calls `getData`; the list of lines alone decides between the title and no text
  // at all.
  it.each([
    [[], 'Todavía no tienes líneas'],
    [[{}], ''],
  ])('explains on other pages that there is no line yet', async (lines, expected) => {
    const { text } = await renderBlock(NoActiveLineComponent, { module, providers: [withLines(lines)] });
    expect(text()).toBe(expected);
  });
});
