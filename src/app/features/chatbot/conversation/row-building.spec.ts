import { ChatMessageViewModel } from './chat-row';
import { buildViewModelFromHistorical, buildViewModelFromLivePerson, buildViewModelFromWatson } from './row-building';

const buttons = '<div class="respuestabotonh"><button>Sí</button><button>No</button></div>';
const file = JSON.stringify({ preview: 'data:image/png;base64,AA', fileType: 'PDF', caption: 'Guía' });

function sketch(row: ChatMessageViewModel): string {
  if (row.kind === 'options') return `${row.extractMode}: ${row.options.join('|')}`;
  if (row.kind === 'bubble') return row.attachment ? `file: ${row.attachment.fileType}` : row.html;
  return `${row.kind}: ${row.text}`;
}

describe('the rows of a message', () => {
  it.each([
    [`Elige${buttons}`, ['respuestabotonh: Sí|No']],
    [`${buttons}<p class="respuestabotonv"><button>No sé</button></p>`, ['respuestabotonh: Sí|No|No sé']],
    ['¿Cuál?<select><option value="a">A</option><option value="b">B</option></select>', ['¿Cuál?', 'select: a|b']],
    ['<b style="position:fixed" id="x">Hola</b><script>run()</script>', ['<b>Hola</b>']],
    ['<img src="a.png" onerror="run()"><a href="javascript:run()">a</a>', ['<img src="a.png"><a>a</a>']],
    [
      '<h2>Hoy</h2><table><tbody><tr><td>9 h</td></tr></tbody></table>',
      ['<h2>Hoy</h2><table><tbody><tr><td>9 h</td></tr></tbody></table>'],
    ],
    ['<form action="https://x.example"><input name="clave"></form><style>*{}</style>', []],
  ])('of the assistant: %s', (text, rows) => {
    expect(buildViewModelFromWatson([text]).map(sketch)).toEqual(rows);
  });

  it.each(['whatsapp://send?phone=34600100101', 'geo:40.4,-3.7', '/linea?profile=1', 'tel:1500'])(
    'lead to %s',
    (address) => {
      const html = `<a href="${address}">a</a>`;
      expect(buildViewModelFromWatson([html]).map(sketch)).toEqual([html]);
    },
  );

  it.each(['javascript:run()', 'vbscript:run()', 'data:text/html,<script>run()</script>'])(
    'never lead to %s, however it is written',
    (address) => {
      const [first, ...rest] = address;
      const inside = ['\t', '\n', '\r', '&#9;', '&Tab;', '&NewLine;'].map((blank) => first + blank + rest.join(''));
      const before = [' ', '\n', '\u0001', '\u001f', '\u00a0', '\u200b', '\ufeff'].map((blank) => blank + address);
      const written = [
        address,
        address.toUpperCase(),
        `&#${first.charCodeAt(0)};${rest.join('')}`,
        ...inside,
        ...before,
      ];
      const texts = written.map((each) => `<a href="${each}">a</a>`);
      expect(new Set(buildViewModelFromWatson(texts).map(sketch))).toEqual(new Set(['<a>a</a>']));
    },
  );

  it.each([
    [{ message: `¿Algo más?${buttons}` }, ['¿Algo más?', 'respuestabotonh: Sí|No']],
    [{ message: `¿Algo más?${buttons}`, from: 'WATSON' }, ['¿Algo más?', 'respuestabotonh: Sí|No']],
    [{ message: file }, ['file: PDF', 'Guía']],
    [{ message: '42' }, ['42']],
    [{ message: 'Hola', sendTime: '' }, []],
    [{ message: 'Hola', from: 'CONSUMER' }, []],
  ])('of an agent: %o', (message, rows) => {
    const usual = { conversationId: 'c', dialogId: '', sendTime: '1', from: 'agent', urlAvatar: '' };
    expect(buildViewModelFromLivePerson({ ...usual, ...message }).map(sketch)).toEqual(rows);
  });

  it("of the history keep the customer's words as text, and only the very last buttons", () => {
    const stored = (origin: string, text: string) => ({
      origin,
      text,
      conversationId: 'c',
      dialogId: '',
      sendTime: new Date(),
    });
    const page = [
      stored('WATSON', buttons),
      stored('CONSUMER', file),
      stored('INFOAGENT', 'Te pasamos'),
      stored('WATSON', buttons),
    ];
    const rows = [`customer: ${file}`, 'notice: Te pasamos'];
    expect(buildViewModelFromHistorical(page, false).map(sketch)).toEqual(rows);
    expect(buildViewModelFromHistorical(page, true).map(sketch)).toEqual([...rows, 'respuestabotonh: Sí|No']);
  });
});
