import { ignoreSecondClicks } from './second-clicks';

describe('a second click', () => {
  const heard: string[] = [];
  let start = 0;
  const click = (id: string, after: number, clientX = 50, detail = 1) => {
    const event = new MouseEvent('click', { bubbles: true, cancelable: true, clientX, detail });
    Object.defineProperty(event, 'timeStamp', { value: start + after });
    document.getElementById(id)!.dispatchEvent(event);
  };

  beforeAll(() => {
    document.body.innerHTML =
      '<div class="ion-page"><b id="link"></b><b id="more"></b></div><div class="ion-page"><b id="new"></b></div>' +
      '<div class="ion-page"><page-bar id="back"></page-bar></div><div class="ion-page"><page-bar id="on"></page-bar></div>';
    document.body.addEventListener('click', (event) => heard.push((event.target as Element).id));
    ignoreSecondClicks();
  });

  beforeEach(() => {
    heard.length = 0;
    start += 5000;
  });

  it.each<[string, ...Parameters<typeof click>[]]>([
    ['on the same page', ['more', 300]],
    ['on the next page, after a while', ['new', 700]],
    ['on the next page, elsewhere', ['new', 300, 90]],
    ['by the keyboard', ['new', 300, 0, 0]],
  ])('counts %s', (_, second) => {
    click('link', 0);
    click(...second);
    expect(heard).toEqual(['link', second[0]]);
  });

  it('counts on the way back from one page after another', () => {
    click('back', 0);
    click('on', 300);
    expect(heard).toEqual(['back', 'on']);
  });

  it('counts for nothing on what the first has opened, and so does a third that follows at once', () => {
    for (const at of [0, 250, 500, 750]) click(at ? 'new' : 'link', at);
    expect(heard).toEqual(['link', 'new']);
  });
});
