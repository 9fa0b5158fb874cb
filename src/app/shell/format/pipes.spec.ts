import { PipeTransform, SecurityContext, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DomSanitizer } from '@angular/platform-browser';
import { AmountPipe } from './amount.pipe';
import { CapitalizePipe } from './capitalize.pipe';
import { DecimalCommaPipe } from './decimal-comma.pipe';
import { KbToMbPipe } from './kb-to-mb.pipe';
import { PhoneNumberLastNinePipe } from './phone-number-last-nine.pipe';
import { PhoneNumberPipe } from './phone-number.pipe';
import { SafeKind, SafePipe } from './safe.pipe';
import { SecondsToMinutesPipe } from './seconds-to-minutes.pipe';
import { TruncatePipe } from './truncate.pipe';
import { UnitsPipe } from './units.pipe';

type Case = [input: unknown[], output: unknown];

const tables: [Type<PipeTransform>, Case[]][] = [
  [
    AmountPipe,
    [
      [[1234.5], '1.234,50'],
      [[1.005], '1,01'],
      // A sum that falls just short of a half cent.
      [[0.335 + 0.67], '1,01'],
      [[-3], '-3,00'],
    ],
  ],
  [
    DecimalCommaPipe,
    [
      [['1,234,567.56'], '1.234.567,56'],
      [[12.5], '12,5'],
      [['12,5'], '12,5'],
      [[12], 12],
      [[null], null],
    ],
  ],
  [
    UnitsPipe,
    [
      [['KB', 1023], 'KB'],
      [['KB'], 'KB'],
      [['KB', 1048575], 'MB'],
      [['KB', 1048576], 'GB'],
      [['KbtoMbOrGb', 5], 'MB'],
      [['MegaBytes', 1024], 'GB'],
      [['MegaBytes'], 'MB'],
      [['EUR'], '€'],
      [['SMS', 3], 'SMS'],
    ],
  ],
  [
    CapitalizePipe,
    [
      [['ANA MARÍA'], 'Ana maría'],
      [['null'], ''],
      [[undefined], ''],
    ],
  ],
  [
    PhoneNumberPipe,
    [
      [['ABCDEFGHI'], 'ABC DEF GHI'],
      [['6001112223'], '6001112223'],
      [[undefined], undefined],
    ],
  ],
  [
    PhoneNumberLastNinePipe,
    [
      [[' +34 600 11 12 22 '], '600 111 222'],
      [[600111222], '600 111 222'],
      [['+34 600 111 22a'], '+34 600 111 22a'],
      [['60011'], '60011'],
      [[''], ''],
    ],
  ],
  [
    KbToMbPipe,
    [
      [[1023], 1023],
      [[2048], '2'],
      [[1536], '1.50'],
      [[1024.5], '1'],
      [[undefined], undefined],
    ],
  ],
  [
    SecondsToMinutesPipe,
    [
      [[0], '0:00'],
      [[65], '1:05'],
      [[600], '10:00'],
      [[3725], '62:05'],
    ],
  ],
  [
    TruncatePipe,
    [
      [['Telefonía', 5], 'Telef...'],
      [['Telefonía', 9], 'Telefonía'],
      [['Telefonía'], 'Telefonía'],
      [[null, 5], null],
    ],
  ],
];

describe('display pipes', () => {
  for (const [pipe, cases] of tables) {
    it(pipe.name, () => {
      const outputs = cases.map(([input]) => new pipe().transform(input[0], ...input.slice(1)));
      expect(outputs).toEqual(cases.map(([, output]) => output));
    });
  }

  it('SafePipe marks a text for one use only', () => {
    const pipe = TestBed.runInInjectionContext(() => new SafePipe());
    const html = pipe.transform('<b style="color:red">a</b>', 'html');
    const sanitizer = TestBed.inject(DomSanitizer);
    expect(sanitizer.sanitize(SecurityContext.HTML, html)).toBe('<b style="color:red">a</b>');
    expect(() => sanitizer.sanitize(SecurityContext.RESOURCE_URL, html)).toThrow();
    expect(() => pipe.transform('a', 'link' as SafeKind)).toThrow('Invalid safe type specified: link');
  });
});
