import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { Hono } from 'hono';
import { Editor } from './editor/editor';
import { images } from './editor/placeholders';
import { Reader } from './editor/reader';
import { bases, SandboxContext, SandboxEnv } from './http';
import { segmentsOf } from './world/customer';

const imagesFolder = join(import.meta.dirname, 'images');

const safeName = (name = '') => (/^[\w-]+(\.[\w-]+)*$/.test(name) ? name : '');
const pageIdOf = (c: SandboxContext) => safeName(c.req.param('file')?.replace(/\.json$/, ''));
const missing = { Page: { error: '104' } };

/** A link names no segments: those of the customer who follows it count then. */
function readerOf(c: SandboxContext, profile?: string): Reader {
  const customer = c.get('session')?.customer;
  const named = c.req.query('segments')?.split(',');
  const segments =
    named?.map((name) => safeName(name.replace(/^ruRavorav_/, ''))).filter(Boolean) ??
    (customer ? segmentsOf(customer) : []);
  const lines = customer?.lines ?? [];
  return {
    profile: safeName(profile) || 'Default',
    // Segments are told once a session, and late: whoever has a line is no newcomer any more.
    segments: segments.filter((name) => name !== 'nuevo' || !lines.length),
    face: /Android|iPhone|iPad/.test(c.req.header('user-agent') ?? '') ? 'phone' : 'desktop',
    lines,
    today: c.get('state').now(),
  };
}

export const cms = new Hono<SandboxEnv>();

// The catalogue names its pictures by a path below the second address.
cms.on('GET', [`${images}/:name`, `${bases.urlCmsZaru}imagen/:name`], (c) => {
  const asked = safeName(c.req.param('name') ?? '');
  const name = asked.includes('.') || !asked ? asked : `${asked}.svg`;
  const path = join(imagesFolder, name);
  if (!name || !existsSync(path)) {
    return c.notFound();
  }
  return c.body(readFileSync(path), 200, {
    'Content-Type': name.endsWith('.svg') ? 'image/svg+xml' : 'image/png',
    'Cache-Control': 'max-age=60',
  });
});

for (const base of [bases.urlCmsPublic, bases.urlCms]) {
  cms.get(`${base}:file`, (c) => {
    const editor = new Editor();
    const reader = readerOf(c, c.req.query('profile'));
    const mayRead = base === bases.urlCms || editor.isPublic(pageIdOf(c));
    const page = mayRead && editor.publish(pageIdOf(c), reader);
    return c.json(page ? { Page: page, profile: reader.profile } : missing);
  });
}

/** The copies on the static server, which answer while the CMS is down. They know no segments. */
cms.get(`${bases.urlCmsBackup}:environment/:profile/:file`, (c) => {
  const reader = { ...readerOf(c, c.req.param('profile')), segments: [] };
  const page = new Editor().publish(pageIdOf(c), reader);
  return page ? c.json({ Page: page, profile: reader.profile }) : c.notFound();
});
