const title =
  'font-family: "Gotham Bold", system-ui, sans-serif !important; font-size: 1.8rem !important; line-height: 2.3rem !important';
const event = 'font-family: "Gotham Medium", system-ui, sans-serif !important';
const colours = (ink: string, border: string) =>
  `border-color: ${border} !important; color: ${ink} !important; margin-top: -5rem; font-size: 16px; line-height: 26px`;

/** The calendar's own class names, and how the app wants them. The first element only, unless it says all. */
const rules: readonly [selector: string, style: string, all?: 'all'][] = [
  ['.tamsel-rebrand-2022-cms h2', title],
  ['.responsive-title', title],
  ['.tamsel-rebrand-2022-cms .incoming-events__modal .content-rebrand2022-modal__title', title],
  ['.link-wrap', 'margin-bottom: 24px; margin-top: 24px'],
  ['.btn-primary', `${colours('black', '#ffcd00')}; background-color: #ffcd00 !important`],
  ['.btn-default', colours('black', 'black')],
  [
    '.content-rebrand2022-modal__footer',
    'position: sticky !important; display: flex; justify-content: center; align-items: center; ' +
      'background: white !important; box-shadow: 0 -4px 8px -3px #cccccc',
  ],
  ['.sidenav-closebtn svg', 'width: 20px !important; height: 20px !important'],
  ['.tamsel-rebrand-2022-cms label', 'font-size: 16px; line-height: 26px', 'all'],
  ['.tamsel-rebrand-2022-cms .btn-group', 'padding-top: 2rem !important', 'all'],
  ['.calendar-event-group__sport', event, 'all'],
  ['.calendar-event__info__time', event, 'all'],
  ['.calendar-event__info__channel', event, 'all'],
  ['.calendar-event__team__name', event, 'all'],
  ['.calendar-event__teams__versus', event, 'all'],
  ['.calendar-event-group__league__name', event, 'all'],
  [
    '.calendar-event__no-results',
    'font-family: "Gotham Medium", system-ui, sans-serif !important; font-size: 1.6rem !important; line-height: 2.2rem !important',
  ],
  ['.nofilters-message', 'padding: 0 0 0 2rem !important'],
];

function restyle(calendar: Document): void {
  for (const [selector, style, all] of rules) {
    const elements = [...calendar.querySelectorAll(selector)];
    for (const element of all ? elements : elements.slice(0, 1)) element.setAttribute('style', style);
  }
}

/** Styles the calendar, and whatever it adds later. The browser hides the documents of other sites from us. */
export function styleEventsCalendar({ contentDocument }: HTMLIFrameElement): void {
  if (!contentDocument) return;
  restyle(contentDocument);
  new MutationObserver(() => restyle(contentDocument)).observe(contentDocument, { childList: true, subtree: true });
}
