import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { RemedyTicketParams } from './trouble-ticket-request';
import { TroubleTicketListModel, TroubleTicketModel } from './trouble-ticket.model';
import { TroubleTicketProvider } from './trouble-ticket.provider';

it('lists open tickets of any age, closed ones within the bounds, and no cancelled one', () => {
  const list = new TroubleTicketListModel([
    { id: 'old and open', status: 'Asignada', creationDate: '2001-01-01T10:00:00' },
    { id: 'closed', status: 'Cerrada', creationDate: '2030-02-10 10:00:00' },
    { id: 'at the bound', status: 'Cerrada', creationDate: '2030-02-01T00:00:00' },
    { id: 'undated', status: 'Cerrada' },
    { id: 'cancelled', status: 'Cancelada', creationDate: '2030-02-10T10:00:00' },
  ]);
  const [upper, lower] = [new Date(2030, 2, 1), new Date(2030, 1, 1)];
  const idsOf = (tickets: TroubleTicketModel[]) => tickets.map(({ id }) => id);
  expect(idsOf(list.getAllTroubleTicketsActivesAndClosed(upper, lower))).toEqual(['old and open', 'closed']);
  expect(idsOf(list.getAllTroubleTicketsByDateRange(upper, lower))).toEqual(['closed', 'cancelled']);
  const states = ['Asignada', 'Cancelada'];
  expect(idsOf(list.getAllTroubleTicketsByDateRangeAndStatus(upper, lower, states))).toEqual(['cancelled']);
});

it('finds the resolution in the last note of its type', () => {
  const note = ['Resolución 1', 'Resolución 2', 'Aviso'].map((type) => ({ '@type': type, text: `de ${type}` }));
  const ticket = new TroubleTicketModel({ note });
  expect(['Resolución', 'Otro'].map((prefix) => ticket.getResolution(prefix))).toEqual(['de Resolución 2', '']);
});

describe('the ticket resource', () => {
  const facts = { landlineNumber: '910111222', responsibleGroup: 'Red', clientID: '' } as RemedyTicketParams;

  function setUp() {
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    const server = TestBed.inject(HttpTestingController);
    return { tickets: TestBed.inject(TroubleTicketProvider), next: () => server.expectOne(() => true) };
  }

  it('takes an error record for a failure, not for "no tickets", and asks again', async () => {
    const { tickets, next } = setUp();
    const failed = tickets.getData('910111222');
    next().flush({ error: { code: 500 } });
    await expect(failed).rejects.toBeDefined();
    const none = tickets.getData('910111222');
    next().flush([]);
    expect((await none).getAllTroubleTickets()).toEqual([]);
  });

  it('opens no ticket when it is refused, and reads the line anew after one', async () => {
    const { tickets, next } = setUp();
    const before = tickets.getData('910111222');
    next().flush([]);
    await before;

    const refused = tickets.postData(facts);
    next().flush({ error: { code: 3 } });
    await expect(refused).rejects.toBeDefined();

    const opened = tickets.postData(facts);
    const post = next();
    const ticket = new TroubleTicketModel(post.request.body);
    expect([ticket.phoneNumber, ticket.getGroup(), ticket.isOpen]).toEqual(['910111222', 'Red', true]);
    expect(post.request.body.relatedParty[0]).toEqual({ role: 'Client ID' });
    post.flush({ id: 'T1' });
    expect(await opened).toEqual({ id: 'T1' });

    void tickets.getData('910111222');
    expect(next().request.method).toBe('GET');
  });
});
