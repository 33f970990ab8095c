/*
 * Combines the ways of signing in with the demands a server can make before it lets somebody in.
 * Three tables carry the test: `ways` has the flags and the steps of entering, `demands` has the
 * server's answer and the steps of complying, and `cases` says which go together. `rows` spreads
 * them over both sizes, and one test body plays each row against a shared app.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { createBranch } from '../backend/data/branch';
import type { Demand } from '../backend/protocol/demands';
import { setPassword } from '../backend/protocol/passwords';
import { readSettings } from '../backend/settings';
import { findPerson } from './harness/findPerson';
import { signIn } from './harness/signIn';
import { type App, startApp } from './harness/startApp';

/**
 * The flags that hold when nothing is configured; the other sets are made from them by adding or
 * removing.
 */
const { flags: usual } = readSettings({});
const classic = usual.filter((flag) => flag !== 'preview_signin_rework');
/** With the code "morning", the client signs in with this address and password. */
const coded = { login: 'code-kesmo+morning@codes.invalid', password: 'code-morning' };

let app: App;
beforeAll(async () => {
  app = await startApp();
  // This account takes over the address and password that the code stands for, so that entering
  // the code finds somebody.
  const erik = findPerson(app.world, 'erik');
  erik.login = coded.login;
  setPassword(erik, coded.password);
});
beforeEach(() => app.switches.clear());
afterAll(() => app?.close());

const field = (page: Page, name: string) => page.getByRole('textbox', { name });

async function signOn(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Sign in with Kesmo ID account' }).click();
  await page.getByRole('button', { name: 'Accept' }).click();
  await page.getByRole('button', { name: 'Ada Okafor' }).click();
}

/** The ways in: the flags that bring each, and how people take it. */
const ways = {
  'name and password': [usual, (page) => signIn(page, 'ada')],
  'address and password': [
    classic,
    async (page) => {
      await page.getByRole('button', { name: 'Log in' }).click();
      await signIn(page, 'ada.okafor@kesmo.example');
    },
  ],
  'a code': [
    [...classic, 'preview_simple_code_login'],
    async (page) => {
      await page.getByRole('textbox').fill('morning');
      await page.keyboard.press('Enter');
    },
  ],
  'the company account': [[...usual, 'forced_sso'], signOn],
  "a form of the server's": [[...usual, 'onboarding'], (page) => signIn(page, 'ada')],
  'the company account beside that form': [[...usual, 'onboarding'], signOn],
} satisfies Record<string, [flags: string[], enter: (page: Page) => Promise<void>]>;

/** What the server can want first, and how people comply. */
const demands = {
  'a new password': [
    403042,
    async (page, way) => {
      // The coded password is set again as the new one, because the code has to work for the same
      // account at the other size, too.
      await field(page, 'New password').fill(way === 'a code' ? coded.password : 'good-morning');
      await page.keyboard.press('Enter');
    },
  ],
  'an address in the profile': [
    403010,
    async (page) => {
      await page.getByRole('heading', { name: 'Complete your profile' }).waitFor();
      await field(page, 'Email address').fill('ada.okafor@kesmo.example');
      await page.keyboard.press('Enter');
    },
  ],
  'the terms accepted': [40325, (page) => page.getByRole('button', { name: 'Accept' }).click()],
} satisfies Record<string, [answer: Demand, comply: (page: Page, way: Way) => Promise<void>]>;

/**
 * Taken from the table itself, so a way that is added there without an entry in `cases` fails the
 * type check.
 */
type Way = keyof typeof ways;
type Wanted = keyof typeof demands;

/**
 * Relies on the order in which `demands` lists its entries. Reordering that table would silently
 * give these names to other demands.
 */
const [password, profile, terms] = Object.keys(demands) as Wanted[];
/** The terms are asked for in the same way wherever a name and a password are sent. */
const own = [[password], [profile]];
/**
 * The last entry has two demands in a row: first the terms, then the profile.
 */
const all = [...own, [terms], [terms, profile]];
const cases: Record<Way, Wanted[][]> = {
  'name and password': all,
  'address and password': own,
  'a code': [[password]],
  'the company account': all,
  "a form of the server's": all,
  'the company account beside that form': own,
};

/**
 * The ways have 4, 2, 1, 4, 4 and 2 cases, which makes 17 for each size and 34 rows. One of them
 * reads "phone: a code, then a new password".
 */
const rows = (['phone', 'desktop'] as const).flatMap((size) =>
  (Object.keys(cases) as Way[]).flatMap((way) =>
    cases[way].map((wanted) => [`${size}: ${way}, then ${wanted.join(' and ')}`, size, way, wanted] as const),
  ),
);

test.each(rows)('%s, and the wanted page opens', async (_, size, way, wanted) => {
  const [flags, enter] = ways[way];
  // Assigned into the existing object, so whatever holds a reference to the branch sees the new
  // flags. This has to come before the page opens.
  Object.assign(app.world.branch, createBranch(flags));
  const [post] = [...app.world.posts.keys()];
  const page = await app.open(`/content/news/post/${post}`, { size });
  // For the terms and then the profile, this sets the answers 40325 and 403010, in the order in
  // which the loop below complies.
  app.switches.set(...wanted.map((demand) => ({ answer: demands[demand][0] })));
  await enter(page);
  for (const demand of wanted) await demands[demand][1](page, way);
  await page.waitForFunction((id) => window.NavigationMgr?.getPage?.()?.post?.id === id, post);
  expect(await page.evaluate(() => document.documentElement.matches('.loggedin'))).toBe(true);
  // The session and storage of this row go with its context.
  await page.context().close();
});
