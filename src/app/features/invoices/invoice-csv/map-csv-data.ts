import { readAmount } from '@app/shell/format/amount.pipe';
import { shortMonth } from '../bill-texts';
import {
  DownloadBillModel,
  DownloadBillOthersModel,
  DownloadBillServiceModel,
  DownloadBillTaxModel,
} from './download-bill.model';

export const REMAINING_CHARGES = 'Resto conceptos asociados a la línea/s';
const DISCOUNTS = 'Descuentos en Factura';
const RETURN_FEE = 'Cuota por devolución de factura';
/** What begins every line of data, and tells it from the header of a section. */
const INDENT = '  ';
/** From this day on the remaining charges are a concept of their own. Before, they were the fee for a returned debit. */
const NEW_FORMAT_SINCE = new Date(2019, 7, 5);

const Section = { summary: '1', lines: '2', otherConcepts: '22', taxes: '5' };

/** "01.03.2019-31.03.2019" in words. */
function readPeriod(period: string): string {
  const [start, end] = period.split('-').map((date) => {
    const [day, month] = date.trim().split('.');
    return Number(month) >= 1 && Number(month) <= 12 ? `${day} de ${shortMonth(Number(month) - 1)}` : date.trim();
  });
  if (end === undefined) throw new Error('the billed period has no end');
  return `del ${start} al ${end}`;
}

function addUp(amounts: string[]): number | string {
  const sum = amounts.reduce((total, amount) => total + readAmount(amount || 0), 0);
  return Number.isNaN(sum) ? amounts.join(' + ') : Number(sum.toFixed(4));
}

/** Takes the file line by line, and remembers in which section it is. */
class BillFileReader {
  private section = '';
  private hasSeenColumnHeader = false;
  private readonly entries = new Map<string, string>();
  private readonly discounts: string[] = [];
  private readonly services: DownloadBillServiceModel[] = [];
  private readonly otherConcepts: DownloadBillOthersModel[] = [];
  private readonly tax: DownloadBillTaxModel[] = [];

  constructor(private readonly isNewFormat: boolean) {}

  read(line: string): void {
    if (/^([1256]|$)/.test(line)) {
      this.section = line.slice(0, 2).trim();
      return;
    }
    const fields = line.split(';');
    const section = this.isNewFormat && fields[0] === INDENT + REMAINING_CHARGES ? Section.otherConcepts : this.section;
    if (section === Section.summary) this.store(fields[0], fields[1]);
    else if (section === Section.otherConcepts) this.readOtherConcept(fields);
    else if (section === Section.taxes) this.readTax(fields);
    else if (section === Section.lines && fields.length > 3) this.readService(fields);
    else if (section === Section.lines) this.readSubtotal(fields);
  }

  toBill(): DownloadBillModel {
    const { entries, discounts, services, otherConcepts, tax } = this;
    // Such as an error page, which would read as a bill of 0 euros.
    if (!entries.size && ![discounts, services, otherConcepts, tax].flat().length) throw new Error('no bill');
    const period = entries.get('Periodo_Facturado');
    return {
      periodBill: period ? readPeriod(period) : '',
      // Not "0": nobody said that it costs nothing.
      total: entries.get('Total_a_pagar') ?? '-',
      discount: addUp(discounts.length ? discounts : [entries.get('Descuentos_en_Factura') ?? '']),
      cancelInvoiceCost: entries.get('Cuota_por_devolución_de_factura') ?? '0',
      services,
      otherConcepts: otherConcepts.filter(({ acount }) => acount !== '0'),
      tax,
    };
  }

  private store(name: string, value: string | undefined): void {
    if (value !== undefined) this.entries.set(name.trim().replaceAll(' ', '_'), value);
  }

  private readService(fields: string[]): void {
    const [line, plan, acount] = fields.map((field) => field.trim());
    if (this.hasSeenColumnHeader && line)
      this.services.push({ line, plan, acount, type: /^[89]/.test(line) ? 'fixed' : 'mobile' });
    this.hasSeenColumnHeader = true;
  }

  private readSubtotal([name, amount]: string[]): void {
    if (name === INDENT + DISCOUNTS) this.discounts.push(amount ?? '');
    else this.store(name === INDENT + REMAINING_CHARGES ? RETURN_FEE : name, amount);
  }

  /** A line without an amount describes the concept before it. */
  private readOtherConcept([text, acount]: string[]): void {
    const open = this.otherConcepts.at(-1);
    if (acount) {
      this.otherConcepts.push({ title: text.trim(), subtitle: [], acount });
      if (text === INDENT + REMAINING_CHARGES) this.section = Section.lines;
    } else if (open) open.subtitle.push(text.trim());
    else throw new Error('a description without its concept');
  }

  private readTax(fields: string[]): void {
    const [name, amount] = [fields[0], fields.at(5)];
    if (name.includes('Total')) this.store(name.split('(')[0], amount);
    else if (amount) this.tax.push({ tax: name.slice(INDENT.length), amount });
  }
}

/** Reads a bill's CSV file. Throws when that is no bill, or a broken one. */
export function mapCsvData(text: string, billDate: Date): DownloadBillModel {
  const reader = new BillFileReader(billDate >= NEW_FORMAT_SINCE);
  for (const line of text.split(/\r?\n/)) reader.read(line);
  return reader.toBill();
}
