import type { FastifyInstance } from 'fastify';
import {
  type Browser,
  type BrowserContextOptions,
  chromium,
  type LaunchOptions,
  type Page,
} from 'playwright-core';
import type { Backend } from '../../backend/Backend';
import { serveBuiltClient } from '../../backend/client';
import { createBackend, createServer } from '../../backend/createServer';
import { completeAddresses } from '../../backend/protocol/answers';
import { readSettings, type Settings } from '../../backend/settings';
import { showSessionUser } from '../../backend/show/showUser';
import { devices } from '../../dev/phone/devices';
import type { Phone } from '../../dev/phone/Phone';
import { bundlePhone } from './bundleScript';
import { findChromium } from './findChromium';
import { findPerson } from './findPerson';

/*
 * Browser tests start the whole app: the built client with its own backend, in this process.
 *
 *     const app = await startApp();                                  // beforeAll; `app.close()` in afterAll
 *     const page = await app.open('/', { as: 'ada', size: 'phone' }); // signed in, in a browser of its own
 *     await app.open('/', { as: 'ada', phone: 'ios' });               // in the phone app; `window.phone` plays the phone
 *     app.switches.set({ call: 'GET /api/menu', answer: 'slow' });   // errors, delays, broken connections
 *     app.world.posts                                                // what the backend knows, to read and to change
 *     await app.stop(); await app.resume();                          // the backend is down, and back with its state
 *     expect(app.errors).toEqual([]);                                // what the pages' consoles complained about
 */

const sizes = {
  phone: { viewport: { width: 390, height: 844 }, deviceScaleFactor: 2, isMobile: true, hasTouch: true },
  desktop: { viewport: { width: 1440, height: 900 } },
} satisfies Record<string, BrowserContextOptions>;

export interface OpenOptions {
  /** The login of the signed-in user; nobody is signed in without it. */
  as?: string;
  size?: keyof typeof sizes;
  /** The browser's language. */
  language?: string;
  /** Opens the client in the phone app. */
  phone?: Phone['platform'];
}

export interface App extends Backend {
  address: string;
  errors: string[];
  open(path: string, options?: OpenOptions): Promise<Page>;
  stop(): Promise<void>;
  resume(): Promise<void>;
  close(): Promise<void>;
}

interface StartOptions extends LaunchOptions {
  /** The folder of another built client. */
  client?: string;
}

/** Starts the app on a free port, with the usual settings unless others are given, and a browser of its own. */
export async function startApp(
  changes: Partial<Settings> = {},
  { client, ...launch }: StartOptions = {},
): Promise<App> {
  const settings = { ...readSettings({}), ...changes };
  const backend = createBackend(settings);
  const errors: string[] = [];
  let server: FastifyInstance;
  const listen = async (port: number) => {
    server = await createServer(backend, settings);
    await serveBuiltClient(server, client);
    return server.listen({ host: '127.0.0.1', port });
  };
  const address = await listen(0);
  const resume = async () => void (await listen(Number(new URL(address).port)));
  const browser = await chromium.launch({ executablePath: findChromium(), ...launch });

  return {
    ...backend,
    address,
    errors,
    async open(path, options = {}) {
      // A test that failed may have left the backend down.
      if (!server.server.listening) await resume();
      const page = await openPage(browser, storedSession(backend, address, options.as), options);
      page.setDefaultTimeout(40_000);
      page.on('pageerror', (error) => errors.push(error.message));
      page.on('console', (message) => {
        if (message.type() === 'error') errors.push(`${message.text()} (${message.location().url})`);
      });
      await page.goto(address + path);
      return page;
    },
    stop: () => server.close(),
    resume,
    async close() {
      await browser.close();
      await server.close();
    },
  };
}

async function openPage(
  browser: Browser,
  stored: StoredItems,
  { phone, size = phone ? 'phone' : 'desktop', language = 'en-US' }: OpenOptions,
) {
  const context = await browser.newContext({
    ...sizes[size],
    locale: language,
    storageState: stored,
    userAgent: phone && devices[phone].userAgent,
  });
  // Where a machine has no network but itself, browsers say that they are offline.
  await context.addInitScript(() => Object.defineProperty(navigator, 'onLine', { value: true }));
  if (!phone) return context.newPage();
  // Frames within the client are not the app.
  const start = `if (window === window.top) phoneStandIn.installPhone('${phone}');`;
  await context.addInitScript({ content: `${await bundlePhone()}\n${start}` });
  return context.newPage();
}

type StoredItems = Exclude<BrowserContextOptions['storageState'], string | undefined>;

/** What the client has stored when it finds somebody signed in. */
function storedSession({ world, sessions }: Backend, address: string, login?: string): StoredItems {
  if (!login) return { cookies: [], origins: [] };
  const person = findPerson(world, login);
  const { id: sessionID, csrfToken } = sessions.start(person);
  const session = JSON.stringify({ sessionID, csrfToken, user: showSessionUser(world, person) });
  const value = completeAddresses(session, address);
  return {
    cookies: [],
    origins: [{ origin: address, localStorage: [{ name: `${address}|sessionInfo`, value }] }],
  };
}
