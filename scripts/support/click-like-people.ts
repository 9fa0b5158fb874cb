/** Scripts click on at once where people read first, and a busy machine draws out a double click. To the app they are people. */
export function clickLikePeople(): void {
  let at = 0;
  const setTime = (event: MouseEvent) => {
    if (event.detail === 1) at += 1000;
    Object.defineProperty(event, 'timeStamp', { value: at });
  };
  addEventListener('click', setTime, { capture: true });
}
