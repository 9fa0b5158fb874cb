import { Action, Services } from '../phone';
import { RouterAnswer, routerActions } from './home-router';

type Road = (action: string, request?: Record<string, unknown>) => RouterAnswer | Promise<RouterAnswer>;

const UNREACHABLE: RouterAnswer = { code: 503 };

/** The phone keeps no router of its own: the sandbox has the one that the backend's tests read too. */
export const throughSandbox: Road = (action, request = {}) =>
  fetch(`/simulador/router/${action}`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(request),
  })
    .then((response) => (response.ok ? (response.json() as Promise<RouterAnswer>) : UNREACHABLE))
    .catch(() => UNREACHABLE);

/** The plugin of the router's maker, which reaches the router only over its Wi-Fi. */
export function routerPlugin(road: Road): Services {
  const forward =
    (action: string): Action =>
    async (phone, [request]) => {
      const { code, data } = phone.memory.network === 'wifi' ? await road(action, request) : UNREACHABLE;
      const envelope = JSON.stringify({ code, data: JSON.stringify(data) ?? '' });
      if (code !== 200) throw new Error(envelope);
      return envelope;
    };
  return { MiNodrevoPlugin: Object.fromEntries(routerActions.map((action) => [action, forward(action)])) };
}
