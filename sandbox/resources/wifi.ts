/*
 * Answers with the same two Wi-Fi networks, whoever asks; nothing is read from the session or
 * state.
 */
import { Hono } from 'hono';
import { WIFI_API } from '../../src/app/shell/http/resource-paths';
import { bases, SandboxEnv } from '../http';

export const wifi = new Hono<SandboxEnv>();

wifi.get(`${bases.urlMicroServices}${WIFI_API}/networks`, (c) =>
  c.json({ networks: [{ id: '1', name: 'Brivona_2G' }, { id: '2', name: 'Brivona_5G' }] }),
);
