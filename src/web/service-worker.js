/* Lets the web page start without a network. It keeps the build's own files and nothing else: answers of
   the backend and the CMS belong to one customer and one session. */
const STORE = 'brivona-files';
const USUAL_STORE = 1000;
const SLOWEST_STORE = 20000;
const ownFolder = new URL('./', self.location.href);

/** The page itself, its scripts, styles and assets; never the addresses of services on the same host. */
function isOwnFile(request) {
  const url = new URL(request.url);
  if (request.method !== 'GET' || url.origin !== ownFolder.origin || !url.pathname.startsWith(ownFolder.pathname))
    return false;
  const path = url.pathname.slice(ownFolder.pathname.length);
  // The app reads the page too, to look for a new version. Its own files stay until that one opens.
  if (path === '') return request.mode === 'navigate';
  return path.startsWith('assets/') || /^[^/]+\.(js|css|json)$/.test(path);
}

const isPage = (request) => new URL(request.url).pathname === ownFolder.pathname;

/** The page is one, whatever link opens it; and a link may name a customer's line. */
const keyOf = (request) => (isPage(request) ? ownFolder.href : request);

/** A page that has changed belongs to a new build, which needs none of the files of the former one. */
async function dropFormerBuild(page) {
  const stored = await caches.match(ownFolder.href);
  if (stored && (await stored.text()) !== (await page.text())) await caches.delete(STORE);
}

/** Settles when the files of a former build are gone: those of the new one must not go with them. */
let buildChecked = Promise.resolve();

async function keep(request, copy) {
  if (isPage(request)) buildChecked = dropFormerBuild(copy.clone()).catch(() => undefined);
  await buildChecked;
  await (await caches.open(STORE)).put(keyOf(request), copy);
}

/** No answer waits for the store, which on a busy disk may be far behind. */
async function fromNetwork(event) {
  const { request } = event;
  let answer = await fetch(request);
  // The browser may have kept it too.
  if (isPageInstead(request, answer)) answer = await fetch(request, { cache: 'reload' });
  if (answer.ok && !isPageInstead(request, answer)) event.waitUntil(keep(request, answer.clone()));
  return answer;
}

/** The build names its scripts and styles by their content. */
const neverChanges = (request) => /-[\w-]{8}\.(js|css)$/.test(request.url);

/** Some servers answer a missing file with the page. Kept under the name of a script, it would end every start. */
const isPageInstead = (request, { ok, headers }) =>
  ok && neverChanges(request) && /html/.test(headers.get('Content-Type'));

/** Safari's store sometimes fails, or says nothing more until the browser starts anew. */
const find = (request, longest) =>
  Promise.race([caches.match(keyOf(request)), new Promise((end) => setTimeout(end, longest))]).catch(() => undefined);

/** A stored file is taken at once, and renewed if it may have changed; the page itself only without a network. */
async function answer(event) {
  const { request } = event;
  // Without a network even a slow store is all there is.
  const fromAnywhere = () =>
    fromNetwork(event).catch(async () => (await find(request, SLOWEST_STORE)) ?? Response.error());
  if (isPage(request)) return fromAnywhere();
  const stored = await find(request, USUAL_STORE);
  if (!stored || isPageInstead(request, stored)) return fromAnywhere();
  if (!neverChanges(request)) event.waitUntil(fromNetwork(event).catch(() => undefined));
  return stored;
}

self.addEventListener('install', (event) => {
  event.waitUntil(caches.open(STORE).then((store) => store.addAll(['manifest.json'])));
  self.skipWaiting();
});

self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()));

self.addEventListener('fetch', (event) => {
  if (isOwnFile(event.request)) event.respondWith(answer(event));
});
