import { TestBed } from '@angular/core/testing';
import { usePhone } from '@testing/phone';
import { SmsRetrieverProvider } from './sms-retriever.provider';

describe('SmsRetrieverProvider', () => {
  it.each([
    ['<#> 12345678 es tu clave', '12345678'],
    ['Tu clave de seguridad es 12345678', '12345678'],
    ['Clave: aB3-_678901234', 'aB3-_678901'],
    ['Hola, 1234567', ''],
  ])('finds in "%s" the code "%s"', async (text, expected) => {
    const phone = usePhone();
    const code = new Promise((resolve, reject) => TestBed.inject(SmsRetrieverProvider).startWatching(resolve, reject));
    await vi.waitFor(() => expect(phone.calls).toHaveLength(1));
    phone.sms(text);
    expect(await code).toBe(expected);
  });
});
