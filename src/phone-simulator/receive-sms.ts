import type { Phone } from './phone';

interface SentMessage {
  at: string;
  channel: string;
  text: string;
}

/** While the app watches for text messages, it gets those that the sandbox has just "sent". */
export function receiveSms(phone: Phone): void {
  const received = new Set<string>();
  setInterval(async () => {
    if (!phone.hears('SmsRetrieverPlugin.startWatching')) return;
    const outbox = await fetch('/sandbox/outbox?format=json').catch(() => undefined);
    const messages = outbox?.ok ? ((await outbox.json()) as SentMessage[]) : [];
    const latest = messages.find(({ channel }) => channel === 'SMS');
    if (!latest || received.has(latest.at) || Date.now() - Date.parse(latest.at) > 30_000) return;
    received.add(latest.at);
    phone.sms(latest.text);
  }, 1500);
}
