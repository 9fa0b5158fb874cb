/* Lets the web page start without a network. It keeps the build's own files and nothing else: answers of
   the backend and the CMS belong to one customer and one session. */
const STORE = 'brivona-files';
const ownFolder = new URL('./', self.location.href);

/** The page itself, its scripts, styles and assets; never the addresses of services on the same host. */
function isOwnFile(request) {
  const url = new URL(request.url);
  if (request.method !== 'GET' || url.origin !== ownFolder.origin || !url.pathname.startsWith(ownFolder.pathname))
    return false;
  const path = url.pathname.slice(ownFolder.pathname.length);
  return path === '' || path.startsWith('assets/') || /^[^/]+\.(js|css|json)$/.test(path);
}

const isPage = (request) => new URL(request.url).pathname === ownFolder.pathname;

/** The page is one, whatever link opens it; and a link may name a customer's line. */
const keyOf = (request) => (isPage(request) ? ownFolder.href : request);

/** A page that has changed belongs to a new build, which needs none of the files of the former one. */
async function dropFormerBuild(page) {
  const stored = await caches.match(ownFolder.href);
  if (stored && (await stored.text()) !== (await page.text())) await caches.delete(STORE);
}

async function fromNetwork(request) {
  const answer = await fetch(request);
  if (answer.ok) {
    const copy = answer.clone();
    if (isPage(request)) await dropFormerBuild(answer.clone());
    await (await caches.open(STORE)).put(keyOf(request), copy);
  }
  return answer;
}

/** A stored asset and the network race; the page itself is taken from the store only without a network. */
async function answer(request) {
  const stored = await caches.match(keyOf(request));
  const fresh = fromNetwork(request);
  if (!stored) return fresh;
  if (isPage(request)) return fresh.catch(() => stored);
  fresh.catch(() => undefined);
  return stored;
}

self.addEventListener('install', (event) => {
  event.waitUntil(caches.open(STORE).then((store) => store.addAll(['manifest.json'])));
  self.skipWaiting();
});

self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()));

self.addEventListener('fetch', (event) => {
  if (isOwnFile(event.request)) event.respondWith(answer(event.request));
});
