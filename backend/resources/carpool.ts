/*
 * Runs a small web server beside the main one and gives its address to the carpool page's record,
 * from which a client can open it in a frame. It starts and ends with the main server through two
 * hooks. The page's script talks to its parent window by messages: each request carries a number,
 * and a map of waiting promises matches the answer to it. It shows English at first, then the
 * language that the answer to its greeting names.
 */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { FastifyInstance } from 'fastify';
import type { Backend } from '../Backend';
import { idOf } from '../data/ids';

/**
 * A service of another maker that the client shows as a plugin. It has a port of its own: on the client's origin, its
 * frame could reach into the client.
 */
export function carpool(server: FastifyInstance, { world }: Backend): void {
  const service = createServer((_request, response) => {
    response.setHeader('Content-Type', 'text/html; charset=utf-8');
    // Every path gets the same page, whose script reads the address itself: for
    // /rides/today?seats=2 it shows "/today?seats=2", for /rides nothing. The constant stands
    // further down, which works because this handler runs only once the module has loaded.
    response.end(page);
  });
  server.addHook('onListen', async () => {
    // Port 0 lets the system choose a free one, so several servers can run side by side. The
    // number is known only once the service listens; without the wait, address() would give null
    // and the next line would fail.
    await new Promise<void>((resolve) => service.listen(0, '127.0.0.1', resolve));
    const { port } = service.address() as AddressInfo;
    const installation = world.pages.get(idOf('page carpool'));
    const href = `http://127.0.0.1:${port}/rides`;
    // The link is set anew at each start, since the port changes. In a world without this page the
    // service still runs, but nothing leads to it. The address is a loopback one, so it works only
    // for browsers on the same machine.
    if (installation) installation.links = { frontend: { href, method: 'GET' } };
  });
  server.addHook('onClose', async () => {
    // Closing alone waits for requests that are still running, so their connections are cut.
    service.closeAllConnections();
    service.close();
  });
}

/** Asks the client for its language, and to open or share what people choose. */
const page = `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>Carpool</title>
<style>
  body { margin: 0; padding: 24px; background: #fff; color: #1d2126; font: 16px/1.5 system-ui, sans-serif; }
  h1 { margin: 0 0 4px; font-size: 22px; }
  ul { display: grid; gap: 12px; max-width: 560px; margin: 20px 0; padding: 0; list-style: none; }
  li { display: flex; gap: 12px; align-items: center; justify-content: space-between; padding: 12px 16px; border: 1px solid #dde1e6; border-radius: 8px; }
  small { display: block; color: #59636e; }
  button { min-height: 44px; padding: 8px 16px; border: 0; border-radius: 6px; background: #0d5c63; color: #fff; font: inherit; cursor: pointer; }
</style>
<h1></h1>
<p id="where"></p>
<ul></ul>
<button id="directions"></button>
<script>
  const texts = {
    en: ['Rides to the plant', 'Ask', 'Asked', 'What to know about travelling', 'tomorrow'],
    de: ['Fahrten zum Werk', 'Anfragen', 'Angefragt', 'Was ihr übers Reisen wissen solltet', 'morgen'],
  };
  const rides = [['Göttingen', '5:10', 2], ['Baunatal', '5:35', 3], ['Hann. Münden', '13:05', 1]];
  const waiting = new Map();
  let last = 0;
  /** Asks the client; the answer comes as a message with the same number. */
  function ask(...request) {
    last += 1;
    const id = last;
    request.splice(1, 0, id);
    parent.postMessage(request, '*');
    return new Promise((resolve, reject) => waiting.set(id, { resolve, reject }));
  }
  addEventListener('message', ({ source, data }) => {
    if (source !== parent) return;
    if (!Array.isArray(data)) {
      if (data && data.state === 'platformInfo') document.documentElement.dataset.client = data.info.version;
      return;
    }
    const [kind, id, result] = data;
    const { resolve, reject } = waiting.get(id) || {};
    waiting.delete(id);
    if (resolve) (kind === 'SUCCESS' ? resolve : reject)(result);
  });
  function show(language) {
    const [title, offer, asked, directions, tomorrow] = texts[language] || texts.en;
    document.documentElement.lang = language;
    document.querySelector('h1').textContent = title;
    document.querySelector('ul').replaceChildren(...rides.map(([place, time, seats]) => {
      const ride = document.createElement('li');
      const label = document.createElement('span');
      const details = document.createElement('small');
      const button = document.createElement('button');
      label.textContent = place;
      details.textContent = tomorrow + ', ' + time + ' · ' + seats;
      button.textContent = offer;
      button.onclick = () => { button.textContent = asked; button.disabled = true; };
      label.append(details);
      ride.append(label, button);
      return ride;
    }));
    const button = document.querySelector('#directions');
    button.textContent = directions;
    button.onclick = () => ask('INVOCATION', 'openLink', ['/content/page/${idOf('menu travel')}']);
  }
  const way = location.pathname.slice('/rides'.length) + location.search;
  document.querySelector('#where').textContent = way.length > 1 ? way : '';
  show('en');
  ask('HELLO', []).then(({ language }) => show((language.deviceLanguage || language.contentLanguage).locale.slice(0, 2)));
  parent.postMessage('pluginLoaded', '*');
</script>
</html>`;
