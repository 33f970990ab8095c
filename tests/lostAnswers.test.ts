/*
 * Runs two tables of cases and a few longer flows in a browser, and compares the screen with
 * app.world, the data that the server itself works on. The table cases holds changes to things
 * that exist, newOnes holds things that are created; one test per table walks through its entries
 * with the same steps. These tests share one app and its people, so a case starts from what
 * earlier ones left and measures against a value read at its own beginning. Some cases therefore
 * depend on their place in the table. The change of a comment starts apps of its own, because it
 * needs different flags.
 */
import type { Locator, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, onTestFinished, test } from 'vitest';
import { findLogin } from '../backend/data/findLogin';
import { idOf } from '../backend/data/ids';
import type { Person, StoredComment, StoredConversation, StoredPost } from '../backend/data/World';
import { readSettings } from '../backend/settings';
import { addComment } from './harness/comments';
import { findPerson } from './harness/findPerson';
import { loseAnswer } from './harness/loseAnswer';
import { openKit } from './harness/openKit';
import { type App, startApp } from './harness/startApp';

/*
 * The server does its work, the answer never arrives, and people try again or give up: nothing may happen twice, and the
 * screen must not say anything else than what is stored. What people write anew (comments, messages, groups, articles,
 * invitations), passwords and sign-ups have such tests beside their others.
 */

let app: App;
/**
 * These are filled in by beforeAll, after the tables below have been built. Paths and checks in
 * the tables are functions for that reason: they read the values when a test runs.
 */
let ada: Person;
let post: StoredPost;
let toConfirm: StoredPost;
let comment: StoredComment;
let partner: Person;
let newcomer: Person;
let [direct, group]: StoredConversation[] = [];
let memberID: string;
let chat: string;
let departmentBefore: string;
beforeAll(async () => {
  app = await startApp({ flags: readSettings({ DEMO_FLAGS: 'analytics_opt_out' }).flags });
  const { world } = app;
  ada = findPerson(world, 'ada');
  // The profile case overwrites ada.department and has to type the old value again, so it is kept
  // here.
  departmentBefore = ada.department;
  // The channel must ask for confirmations and ada must not have given hers, or the case of the
  // confirmation could not go from false to true.
  const isOpen = ({ channelID, acknowledgedBy }: StoredPost) =>
    world.channels.get(channelID)?.acknowledging && !acknowledgedBy.has(ada.id);
  [toConfirm] = [...world.posts.values()].filter(isOpen);
  // The last post in the map's order of insertion. It gets the comment that two cases find by its
  // words.
  [post] = [...world.posts.values()].slice(-1);
  comment = addComment(world, { postID: post.id, authorID: ada.id, text: 'What a view' });
  const conversations = [...world.conversations.values()];
  [direct] = conversations.filter(
    ({ type, participantIDs }) => type === 'direct' && participantIDs.includes(ada.id),
  );
  partner = world.people.get(direct.participantIDs.find((id) => id !== ada.id) ?? '') as Person;
  [group] = conversations.filter(({ title }) => title === 'X7 heat pump');
  // Somebody without the role: one case appoints this member and takes it back, and a later one
  // removes the member from the group. The removal has to stay behind the other.
  memberID = group.participantIDs.find((id) => !group.adminIDs.has(id)) ?? '';
  const isNew = ({ id }: Person) => !group.participantIDs.includes(id);
  // Whichever of the two isn't in the group yet, so that adding this person changes what is
  // stored.
  newcomer = ['erik', 'stefan'].map((login) => findPerson(world, login)).find(isNew) as Person;
  chat = `/content/chat/${world.menu.find(({ pluginID }) => pluginID === 'chat')?.id}`;
});
afterAll(() => app?.close());
afterEach(() => app.switches.clear());

/**
 * Among buttons of the same name the last one in the document is pressed. The exact match keeps
 * "Remove" apart from "Remove from group".
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click();
const isTold = (page: Page, text = '') => page.getByRole('alert').filter({ hasText: text }).first().waitFor();

/**
 * A case runs act once with its answer lost, then again, or act once more, with the answer getting
 * through. The values of shown and stored are compared with each other, so both must have the same
 * form, such as two booleans or two strings.
 */
interface Case {
  as?: string;
  path: () => string;
  /** Leads from there to where it is done. */
  open?: (page: Page) => Promise<unknown>;
  /**
   * Handed on to loseAnswer after the page, in this order.
   */
  lost: [method: string, url: RegExp];
  act: (page: Page) => Promise<unknown>;
  /** The second try if it isn't the same once more; null where the client has found out that there is nothing left to do. */
  again?: ((page: Page) => Promise<unknown>) | null;
  /** What is stored then. Most second presses take the first one back. */
  end?: unknown;
  /** The client finds out by itself that all went well. */
  isSilent?: boolean;
  /** What the screen says, and what is stored. */
  shown: (page: Page) => Promise<unknown>;
  /**
   * Read before the action and after it. It has to return a plain value: a live set or object
   * would change along with the world, and the value from before would be lost.
   */
  stored: () => unknown;
}

/**
 * Anything but the text "true" counts as off, a missing attribute included.
 */
const isOn = async (element: Locator, attribute = 'aria-checked') =>
  (await element.getAttribute(attribute)) === 'true';
/** A switch, as it is used and read. */
const flips = (find: (page: Page) => Locator): Pick<Case, 'act' | 'shown'> => ({
  act: (page) => find(page).click(),
  shown: (page) => isOn(find(page)),
});
const named = (name: string) => flips((page) => page.getByRole('switch', { name }).first());

/** A button that changes its name with what it has done. */
const presses = (before: string, after: string): Pick<Case, 'act' | 'shown'> => ({
  // The same action serves for both tries, so the pattern takes either name: the first press finds
  // "Mute", the second one "Unmute". The anchors keep out longer names that merely contain one of
  // them.
  act: (page) =>
    page
      .getByRole('button', { name: new RegExp(`^(${before}|${after})$`) })
      .last()
      .click(),
  shown: (page) => page.getByRole('button', { name: after, exact: true }).isVisible(),
});

const own = (page: Page) => page.locator('.comment').filter({ hasText: 'What a view' });
const department = (page: Page) => page.locator('[name=department]');
/**
 * Finds the group by its first title, so the case that renames it to "X8 heat pump" has to come
 * after the others that open the group.
 */
const openGroup = async (page: Page) => {
  await page.locator('.inbox .item').filter({ hasText: 'X7 heat pump' }).click();
  await press(page, 'Conversation settings');
  await page.locator('.group-settings').waitFor();
};
const member = (page: Page) => page.locator(`[data-member-id="${memberID}"]`);
const contact = (page: Page) => page.locator('.contact', { hasText: newcomer.lastName });
const entry = (page: Page) => page.locator('.notifications__entry').first();

const cases: Record<string, Case> = {
  'a like': {
    path: () => `/content/news/post/${post.id}`,
    lost: ['POST', /\/likes$/],
    ...named('Like'),
    stored: () => post.likedBy.has(ada.id),
  },
  'a bookmark': {
    path: () => `/content/news/post/${post.id}`,
    lost: ['POST', /\/bookmarks$/],
    ...named('Bookmark'),
    // A person without a set of bookmarks gives undefined here; the comparison makes it false, as
    // the switch reads when it is off.
    stored: () => app.world.bookmarks.get(ada.id)?.has(post.id) === true,
  },
  'a confirmation': {
    path: () => `/content/news/post/${toConfirm.id}`,
    lost: ['POST', /\/acknowledgements$/],
    ...presses('Confirm that I have read this', 'Confirmed'),
    // Replaces the check that presses brings along: it is enough that the first button has gone,
    // whatever stands in its place.
    shown: async (page) =>
      !(await page.getByRole('button', { name: 'Confirm that I have read this' }).isVisible()),
    again: null,
    stored: () => toConfirm.acknowledgedBy.has(ada.id),
  },
  'a like of a comment': {
    path: () => `/content/news/post/${post.id}`,
    lost: ['POST', /\/comments\/\w+\/likes$/],
    act: (page) => own(page).locator('.comment-liking button').click(),
    shown: (page) => isOn(own(page).locator('.comment-liking button'), 'aria-pressed'),
    stored: () => comment.likedBy.has(ada.id),
  },
  'a comment that is hidden': {
    as: 'erik',
    path: () => `/content/news/post/${post.id}`,
    lost: ['DELETE', /\/publication$/],
    // Nothing takes the hiding back, so the comment stays hidden for the cases that follow. One
    // that needs it visible belongs further up.
    async act(page) {
      await own(page).getByRole('button', { name: 'Actions for this comment' }).click();
      await press(page, 'Hide comment');
    },
    again: null,
    shown: (page) => page.getByRole('article', { name: 'Hidden comment by' }).isVisible(),
    stored: () => comment.hidden,
  },
  'the switch of a setting': {
    path: () => '/settings/account',
    lost: ['PUT', /\/users\/me\/config$/],
    ...named('Share how you use'),
    // The switch offers sharing while the setting forbids it, so the value is turned round to
    // match the screen.
    stored: () => !ada.config.preventTracking,
  },
  'a choice of notifications': {
    path: () => '/settings/notifications',
    lost: ['PUT', /\/users\/me\/config$/],
    ...named('Emails for news'),
    // Without a stored choice the emails count as on: undefined and true both give true here, and
    // an explicit false gives false.
    stored: () => ada.config.notificationSettings?.posts?.email !== false,
  },
  'a channel that is left': {
    path: () => '/',
    open: (page) =>
      page.evaluate(() => window.zarn.load('vel.ui.channelManager').then((manager) => manager.show())),
    lost: ['PUT', /\/subscriptions$/],
    ...flips((page) => page.locator('.subscription-list [role=switch]:enabled').first()),
    // A missing list and an empty one both mean that no channel was left. The case relies on ada
    // starting that way: if two were left, changing one would not change this value.
    stored: () => !ada.leftChannelIDs?.length,
  },
  'a group that is joined': {
    path: () => '/',
    open: (page) =>
      page.evaluate(() => window.zarn.load('vel.ui.groupManager').then((manager) => manager.show())),
    lost: ['PUT', /\/groups\/\w+\/users/],
    act: (page) => page.getByRole('checkbox', { name: 'Running' }).click(),
    shown: (page) => page.getByRole('checkbox', { name: 'Running' }).isChecked(),
    // The next case uses the same group. That works because the second click here brings the
    // membership back to what it was.
    stored: () => ada.groupIDs.includes(idOf('group running')),
  },
  'a group that is joined on a page': {
    path: () => `/content/page/${idOf('menu join-in')}`,
    lost: ['PUT', /\/groups\/\w+\/users/],
    ...presses('Run with us', 'Stop running'),
    isSilent: true,
    stored: () => ada.groupIDs.includes(idOf('group running')),
  },
  'a language': {
    path: () => '/settings/language',
    lost: ['PUT', /\/users\/me\/config$/],
    act: (page) => page.locator('#languageChooser').selectOption('fr'),
    // A later choice must win over the one whose answer was lost. The end is written out because
    // ada may have had no stored locale before, and then there would be no language to return to.
    again: (page) => page.locator('#languageChooser').selectOption('en'),
    end: 'en',
    shown: (page) => page.locator('#languageChooser').inputValue(),
    // The chooser works with two letters, while a locale may be longer: "en_US" becomes "en".
    stored: () => ada.config.locale?.slice(0, 2),
  },
  'a profile whose old value is typed again': {
    path: () => `/profile/${ada.id}`,
    lost: ['PUT', /\/users\/me$/],
    async act(page) {
      await department(page).fill('Another one');
      await press(page, 'Save');
    },
    async again(page) {
      // This value equals what the page had loaded at first. A client that compared it with that
      // old state would see no change, send nothing and leave "Another one" stored.
      await department(page).fill(departmentBefore);
      await press(page, 'Save');
    },
    shown: (page) => department(page).inputValue(),
    stored: () => ada.department,
  },
  'the own picture, which is taken away': {
    path: () => `/profile/${ada.id}`,
    async open(page) {
      await press(page, 'Change your picture');
      await press(page, 'Remove picture');
    },
    lost: ['PUT', /\/users\/me$/],
    // The question is still open after the lost answer, so the same button serves for the second
    // try. Removing twice doesn't bring the picture back, hence the end of false.
    act: (page) => press(page, 'Remove'),
    end: false,
    shown: (page) => page.getByRole('button', { name: 'Change your picture' }).locator('img').isVisible(),
    stored: () => Boolean(ada.avatar),
  },
  'a notification that is marked': {
    path: () => '/',
    open: (page) => page.locator('.notification-bell').click(),
    lost: ['PUT', /\/read$/],
    async act(page) {
      await entry(page).hover();
      await entry(page).getByRole('switch').click();
    },
    // The switch is on while the notification is unread, so its state is turned round to compare
    // with the stored mark.
    shown: async (page) => !(await isOn(entry(page).getByRole('switch'))),
    // One mark with a time is enough for true, so the case relies on no other notification having
    // been read.
    stored: () => [...app.world.notificationMarks.values()].some(({ readAt }) => readAt),
  },
  'a conversation that is silenced': {
    path: () => chat,
    open: (page) => page.locator('.inbox .item').filter({ hasText: partner.lastName }).first().click(),
    lost: ['POST', /\/mute$/],
    async act(page) {
      await press(page, 'Conversation settings');
      await page
        .getByRole('dialog')
        .getByText(/^(Mute|Unmute)$/)
        .click();
    },
    // This is polled and may run several times, so it has to leave the page as it found it: it
    // waits until no dialog is left, opens the settings, reads the entry and closes them again.
    // Otherwise the next round would start behind an open dialog.
    async shown(page) {
      await page.waitForFunction(() => !document.querySelector('.dialog'));
      await press(page, 'Conversation settings');
      const isMuted = await page.getByRole('dialog').getByText('Unmute').isVisible();
      await page.keyboard.press('Escape');
      await page.waitForFunction(() => !document.querySelector('.dialog'));
      return isMuted;
    },
    stored: () => direct.mutedBy.has(ada.id),
  },
  'a group that is silenced': {
    path: () => chat,
    open: openGroup,
    lost: ['POST', /\/mute$/],
    ...presses('Mute', 'Unmute'),
    stored: () => group.mutedBy.has(ada.id),
  },
  'an administrator of a group': {
    path: () => chat,
    open: openGroup,
    lost: ['POST', /\/admin$/],
    async act(page) {
      await member(page).click();
      await page
        .getByRole('dialog')
        .getByText(/administrator/)
        .click();
      // The second try begins with a click on the member in the list, which a dialog that is still
      // open could cover.
      await page.waitForFunction(() => !document.querySelector('.dialog'));
    },
    shown: (page) => member(page).getByText('Admin', { exact: true }).isVisible(),
    stored: () => group.adminIDs.has(memberID),
  },
  'a member who is taken out of a group': {
    path: () => chat,
    open: openGroup,
    lost: ['DELETE', /\/participants\/\w+$/],
    async act(page) {
      await member(page).click();
      await press(page, 'Remove from group');
      await press(page, 'Remove');
    },
    // The question is still open, so its button is pressed again and the way through the member's
    // dialog is left out. The member has gone from the group by then, and the second request must
    // not change that.
    again: (page) => press(page, 'Remove'),
    end: false,
    shown: (page) => member(page).isVisible(),
    stored: () => group.participantIDs.includes(memberID),
  },
  'a colleague who comes into a group': {
    path: () => chat,
    async open(page) {
      await openGroup(page);
      await press(page, 'Add participants ...');
    },
    lost: ['PUT', /\/participants\/\w+$/],
    act: (page) => contact(page).click(),
    shown: async (page) => {
      // While a contact is busy, its state may lie between the click and the outcome, so the
      // reading waits for the end.
      await page.waitForFunction(() => !document.querySelector('.contact[aria-busy="true"]'));
      return isOn(contact(page), 'aria-checked');
    },
    stored: () => group.participantIDs.includes(newcomer.id),
  },
  'the picture of a group': {
    path: () => chat,
    open: openGroup,
    lost: ['PUT', /\/settings$/],
    async act(page) {
      // The wait has to begin before the click, or the event could pass unnoticed. It is awaited
      // afterwards, when the chooser is there.
      const chooser = page.waitForEvent('filechooser');
      await page.locator('.group-logo [role="button"]').first().click();
      await (await chooser).setFiles('public/img/icon_transparent_small.png');
    },
    end: true,
    shown: (page) => page.locator('.group-settings .has-file').isVisible(),
    stored: () => Boolean(group.image),
  },
  'the title of a group': {
    path: () => chat,
    open: openGroup,
    lost: ['PUT', /\/settings$/],
    async act(page) {
      // Leaves out file inputs in the same area, since fill refuses a locator that matches more
      // than one element.
      await page.locator('.group-info input:not([type=file])').fill('X8 heat pump');
      await press(page, 'Save');
    },
    // The field still holds the new title, so saving once more is enough, and the title has to
    // stay as it is.
    again: (page) => press(page, 'Save'),
    end: true,
    // Read from the inbox and not from the field that was typed into, so the new title must have
    // reached the rest of the screen.
    shown: (page) => page.locator('.inbox .item', { hasText: 'X8 heat pump' }).isVisible(),
    stored: () => group.title === 'X8 heat pump',
  },
  'an account that is deleted': {
    as: 'deniz',
    // Done by somebody other than ada, whose account the cases without a name of their own sign in
    // with.
    path: () => '/settings/account',
    lost: ['DELETE', /\/users\/me$/],
    async act(page) {
      await press(page, 'Delete account');
      await page.getByRole('textbox', { name: 'DELETE' }).fill('DELETE');
      await press(page, 'Delete for good');
    },
    again: null,
    // A visible password field means that the page has gone back to the login, which matches a
    // login that is no longer found.
    shown: async (page) => !(await page.getByRole('textbox', { name: 'Password' }).isVisible()),
    stored: () => Boolean(findLogin(app.world, 'deniz')),
  },
};

test.each(Object.entries(cases))(
  '%s shows as it is stored after a lost answer, and after a second try',
  async (_, lostCase) => {
    // The default applies where a case leaves again out. A null is kept as it is and ends the test
    // after the first try.
    const { as = 'ada', path, open, lost, act, again = act, shown, stored } = lostCase;
    const page = await app.open(path(), { as });
    const before = stored();
    await page.waitForLoadState('networkidle');
    await open?.(page);
    // Set up after open, so that the requests on the way there can't use up the lost answer.
    await loseAnswer(page, ...lost);
    await act(page);
    // Where the client finds out by itself that all went well, no alert is expected, so these
    // cases go straight to the comparison.
    if (again && !lostCase.isSilent) await isTold(page);
    // The server must have done its work before the comparison means anything: a store and a
    // screen that both stayed unchanged would agree as well.
    await expect.poll(stored).not.toEqual(before);
    await expect.poll(() => shown(page)).toEqual(stored());
    if (!again) return;
    await again(page);
    // A like goes from false to true with the lost answer and back to false with the second press,
    // which is its value from before. An end of false counts too, because ?? passes over null and
    // undefined and nothing else.
    await expect.poll(stored).toEqual(lostCase.end ?? before);
    await expect.poll(() => shown(page)).toEqual(stored());
  },
);

test.each(['classic', 'routed'])(
  'who gives up the change of a comment after a lost answer sees what others read, in a %s list',
  async (list) => {
    const flags = list === 'routed' ? { DEMO_FLAGS: 'ostrelan_client_pages_rework' } : {};
    const other = await startApp({ flags: readSettings(flags).flags });
    // Registered right after the start, so this app is closed even if a later step fails.
    onTestFinished(() => other.close());
    const { world } = other;
    const [{ id: postID }] = [...world.posts.values()].slice(-1);
    addComment(world, { postID, authorID: findPerson(world, 'ada').id, text: 'Old words' });
    const page = await other.open(`/content/news/post/${postID}`, { as: 'ada' });
    // Stops matching once the words are replaced, so it serves to open the actions and the later
    // steps look for other marks.
    const shown = page.locator('.comment').filter({ hasText: 'Old words' });
    await shown.getByRole('button', { name: 'Actions for this comment' }).click();
    await page.getByRole('dialog').last().getByRole('button', { name: 'Edit comment' }).click();
    await page.locator('.edit-mode textarea').fill('New words');
    await loseAnswer(page, 'PUT', /\/comments\/\w+$/);
    await press(page, 'Save');
    await isTold(page, 'may be stored already');
    await press(page, 'Cancel');
    // The server has stored the new words although its answer was lost. Giving up must therefore
    // show these, and not the old ones that the page had loaded.
    await page.locator('.comment-content', { hasText: 'New words' }).waitFor();
  },
);

/**
 * For things that a repeated request could create twice. The test runs write once and send twice,
 * so what was entered has to survive the failure in between.
 */
interface NewCase {
  as?: string;
  path: () => string;
  call: () => string;
  write: (page: Page) => Promise<unknown>;
  send: (page: Page) => Promise<unknown>;
  isDone: (page: Page) => Promise<unknown>;
  count: () => number;
}

const written = 'Stored, come what may';
const newOnes: Record<string, NewCase> = {
  'a comment': {
    path: () => `/content/news/post/${post.id}`,
    call: () => `POST /api/posts/${post.id}/comments`,
    write: (page) => page.getByRole('textbox', { name: 'Write a comment' }).fill(written),
    send: (page) => press(page, 'Send'),
    isDone: (page) => expect.poll(() => page.getByPlaceholder('Write a comment').inputValue()).toBe(''),
    count: () => [...app.world.comments.values()].filter(({ text }) => text === written).length,
  },
  'a group': {
    path: () => chat,
    call: () => `POST /api/installations/${group.installationID}/conversations`,
    async write(page) {
      await press(page, 'New conversation');
      await press(page, 'Create a group');
      await page.locator('.contacts:not([inert]) .contact', { hasText: 'Maria Keller' }).click();
    },
    send: (page) => press(page, 'Create a group'),
    isDone: (page) => page.getByText('This is the beginning of your conversation').waitFor(),
    // A group that was just made has no messages yet, which is how it is counted. Other empty
    // conversations are in the count from before as well and cancel out.
    count: () => [...app.world.conversations.values()].filter(({ messages }) => !messages.length).length,
  },
};

test.each(Object.entries(newOnes))(
  '%s that the server stores before it fails is there once after a second try',
  async (_, { path, call, write, send, isDone, count }) => {
    const page = await app.open(path(), { as: 'ada' });
    const before = count();
    await write(page);
    // The fault is used up by the first request, so the second send gets a proper answer.
    app.switches.set({ call: call(), answer: 'fault', times: 1 });
    await send(page);
    await isTold(page, 'Something went wrong on the server');
    await send(page);
    await isDone(page);
    // The first try has already stored one. If the second were taken for a new request, the count
    // would be before + 2.
    expect(count()).toBe(before + 1);
  },
);

test('posts that are copied again after a lost answer are there once more, not twice', async () => {
  const page = await openKit(app, { as: 'maria' });
  const desk = page.locator('.kit-administration');
  const [draft] = app.world.drafts.values();
  const before = new Set(app.world.drafts.keys());
  await desk.getByLabel('Channel').selectOption(draft.channelID);
  const copy = async () => {
    // Once there is a copy, several drafts carry this title, and check would refuse more than one
    // match without last().
    await desk.getByLabel(`Choose “${draft.contents.en_US?.title}”`).last().check();
    await desk.getByRole('button', { name: 'Copy', exact: true }).click();
    await page.locator('.dialog select').waitFor();
  };
  // A dialog that is closing is still in the document for a moment; its button must not be taken
  // for that of the open one.
  const confirm = () => page.locator('.dialog:not(.closing) .ok-button').click();
  const isDone = () => page.waitForFunction(() => !document.querySelector('.dialog'));
  await copy();
  await loseAnswer(page, 'POST', /\/articles$/);
  await confirm();
  await isTold(page, 'If you try again, nothing happens twice');
  // Confirms the same dialog again, which has to count as the same order. Calling copy() further
  // down opens a new one, and that may add another draft.
  await confirm();
  await isDone();
  expect(app.world.drafts.size).toBe(before.size + 1);
  // Who wants a second copy gets it.
  await copy();
  await confirm();
  await isDone();
  expect(app.world.drafts.size).toBe(before.size + 2);
  // Removes both copies again, because the next test looks for its draft by title and needs a
  // single match. A map allows deletion while its keys are being walked through.
  for (const id of app.world.drafts.keys()) if (!before.has(id)) app.world.drafts.delete(id);
});

test('posts that are published or deleted again after a lost answer notify nobody twice', async () => {
  const page = await openKit(app, { as: 'maria' });
  const desk = page.locator('.kit-administration');
  const [draft] = app.world.drafts.values();
  const title = draft.contents.en_US?.title ?? '';
  const sent: string[] = [];
  page.on('request', (request) => {
    // Reading is left out, so the list holds just the requests that change this one draft or post,
    // in the order in which they were sent.
    if (request.url().endsWith(draft.id) && request.method() !== 'GET') sent.push(request.method());
  });
  await desk.getByLabel('Channel').selectOption(draft.channelID);
  // Publishing comes first, since a deleted draft could not be published any more.
  for (const [name, method] of [
    ['Publish', 'PUT'],
    ['Delete', 'DELETE'],
  ]) {
    await desk.getByLabel(`Choose “${title}”`).check();
    await desk.getByRole('button', { name, exact: true }).click();
    await loseAnswer(page, method, new RegExp(`${draft.id}$`));
    const confirm = page.locator('.dialog:not(.closing) .ok-button');
    await confirm.click();
    await isTold(page);
    await confirm.click();
    await page.waitForFunction(() => !document.querySelector('.dialog'));
  }
  // Both actions were confirmed twice. The second confirmation of publishing sends no further PUT,
  // so nobody can be notified again, while the deletion is sent a second time and still ends well.
  expect(sent).toEqual(['PUT', 'DELETE', 'DELETE']);
  expect(app.world.posts.has(draft.id)).toBe(false);
});
