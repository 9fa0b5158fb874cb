import dayjs from 'dayjs';
import { formatDate } from '@app/shell/format/dates';
import { ChatMessageViewModel } from '../conversation/chat-row';

/** A row with what depends on its neighbours. */
interface PlacedRow {
  row: ChatMessageViewModel;
  /** The name of the day that begins with this row; else empty. */
  firstDayMessage: string;
  /** Of several bubbles in a row from one sender, only the last has the avatar. */
  hasBubbleSpeech: boolean;
}

function nameOfDay(day: Date, now: Date): string {
  const today = dayjs(now);
  if (today.isSame(day, 'day')) return 'Hoy';
  if (today.subtract(1, 'day').isSame(day, 'day')) return 'Ayer';
  return formatDate(day, today.isSame(day, 'year') ? 'D [de] MMMM' : 'D [de] MMMM [de] YYYY');
}

export function placeRows(rows: ChatMessageViewModel[], now = new Date()): PlacedRow[] {
  const days = rows.map(({ sendTime }) => sendTime.toDateString());
  return rows.map((row, index) => {
    const next = rows.at(index + 1);
    const goesOn = row.kind === 'bubble' && next?.kind === 'bubble' && next.origin === row.origin;
    return {
      row,
      firstDayMessage: days[index] === days[index - 1] ? '' : nameOfDay(row.sendTime, now),
      hasBubbleSpeech: !goesOn || days[index] !== days[index + 1],
    };
  });
}
