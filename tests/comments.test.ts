/*
 * Drives the comments of a post in a browser: writing, answering, editing, hiding, deleting,
 * counting and following links. A group starts its app through `start`, which fills the shared
 * `app`, and closes it at the end; in between, tests add discussions of their own to the app's
 * world and find comments by their text. Many tests depend on what happens between a request and
 * its answer. For that they hold requests back, cut the connection, stop the server or set a
 * switch that makes a call fail, and this has to be in place before the click that sends the
 * request.
 */
import type { Locator, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, describe, expect, test } from 'vitest';
import { newId } from '../backend/data/ids';
import { readSettings } from '../backend/settings';
import { addComment, letDiscuss } from './harness/comments';
import { goTo } from './harness/goTo';
import { holdBack } from './harness/holdBack';
import { addHostileColleague, wasAttacked } from './harness/hostileColleague';
import { type App, startApp } from './harness/startApp';
import { waitAMinute } from './harness/waitAMinute';

/** Companies have the classic pages or, by this flag, the routed ones; each has a list of comments of its own. */
const lists = { classic: '', routed: 'ostrelan_client_pages_rework' };

let app: App;
/**
 * The groups return this promise from `beforeAll`, so their tests wait until `app` is set. Only
 * one app is kept here at a time; a group has to close its own before the next one starts.
 */
const start = async (list: keyof typeof lists) => {
  app = await startApp({ flags: readSettings({ DEMO_FLAGS: lists[list] }).flags });
};
// A switch set without `times`, like the one for the comment that fails to be sent, would
// otherwise remain for the tests after it.
afterEach(() => app.switches.clear());

/**
 * This does not wait: a list that is still loading gives an empty array. Wait for a comment first,
 * or poll.
 */
const texts = (page: Page) => page.locator('.comment-content').allTextContents();
/**
 * Any part of the text matches, whatever its case. Playwright refuses to click when several
 * elements match, so texts have to be distinct: 'Comment 1.' with its full stop does not match
 * 'Comment 12.'.
 */
const comment = (page: Page, text: string) => page.locator('.comment').filter({ hasText: text });
const newComment = (page: Page) => page.getByRole('textbox', { name: 'Write a comment ...' });

/** A picture of one pixel. */
const pixel =
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';

/**
 * The waiting for the file chooser starts before the click that opens it and is awaited only
 * afterwards; the other way round the event would be missed or the test would hang. This returns
 * when the file has been chosen, not when it is stored, so callers wait for that themselves.
 */
async function addPicture(page: Page): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Add image to comment ...' }).click();
  const buffer = Buffer.from(pixel, 'base64');
  await (await chooser).setFiles({ name: 'hall.png', mimeType: 'image/png', buffer });
}

/**
 * Returns as soon as the action is clicked. What follows is left to the caller, such as the
 * question that 'Delete comment' asks before anything is deleted.
 */
async function choose(page: Page, text: string, action: string): Promise<void> {
  await comment(page, text).getByRole('button', { name: 'Actions for this comment' }).click();
  // The one before may still be fading out.
  await page.getByRole('dialog').last().getByRole('button', { name: action }).click();
}

describe.each(['classic', 'routed'] as const)('in a %s list', (list) => {
  beforeAll(() => start(list));
  afterAll(() => app?.close());

  test.each(['phone', 'desktop'] as const)(
    'a new comment and older ones stand in order of time on a %s, none twice',
    async (size) => {
      const written = Array.from({ length: 12 }, (_, index) => `Comment ${index + 1}.`);
      const page = await app.open(letDiscuss(app.world, ...written), { as: 'ada', size });
      await comment(page, 'Comment 12.').waitFor();
      // Of the 12 comments only the newest five are loaded, 'Comment 8.' to 'Comment 12.', with
      // the newest at the end.
      expect(await texts(page)).toEqual(written.slice(-5));

      await newComment(page).fill('Mine, with 3 <b and a line\nof its own.');
      await page.getByRole('button', { name: 'Send' }).click();
      await comment(page, 'Mine').waitFor();
      await page.getByRole('status').filter({ hasText: 'Your comment has been sent.' }).waitFor();
      // Loads older comments until the very first is visible. The double click asks twice in quick
      // succession; if both requests brought the same comments, the comparison below would find
      // them doubled. The length is taken before the click, so that the poll notices the change.
      while (!(await comment(page, 'Comment 1.').isVisible())) {
        const { length } = await texts(page);
        await page.getByRole('button', { name: 'Show older comments' }).dblclick();
        await expect.poll(() => texts(page)).not.toHaveLength(length);
      }
      expect(await texts(page)).toEqual([...written, 'Mine, with 3 <b and a line\nof its own.']);
    },
  );

  test('the button below a post gives the cursor each time, also for the first comment', async () => {
    const page = await app.open(letDiscuss(app.world), { as: 'ada', size: 'phone' });
    await page.getByRole('button', { name: 'Be the first' }).waitFor();
    // The keyboard types wherever the focus is, so the text arrives only if the button has moved
    // the focus into the field. Leaving the field after each round keeps the first focus from
    // serving the second, and 'Well done' also shows that the cursor stands behind what was
    // written before.
    for (const text of ['Well ', 'done']) {
      await page.locator('.feed-post-detail').getByRole('button', { name: 'Comment' }).click();
      await page.keyboard.type(text);
      await newComment(page).blur();
    }
    expect(await newComment(page).inputValue()).toBe('Well done');
  });

  test('a comment that cannot be sent stays in its field with its picture, and can be sent again', async () => {
    const page = await app.open(letDiscuss(app.world, 'First'), { as: 'ada' });
    await newComment(page).fill('Second');
    await addPicture(page);
    await page.getByRole('button', { name: 'Remove image' }).waitFor();

    await app.stop();
    await page.getByRole('button', { name: 'Send' }).click();
    await page.getByRole('alert').waitFor();
    expect(await newComment(page).inputValue()).toBe('Second');
    await app.resume();
    await waitAMinute(page);
    // Two clicks in a row must still store one comment, which the list at the end confirms. The
    // button for the full image shows that the picture went along at the second attempt.
    await page.getByRole('button', { name: 'Send' }).dblclick();
    await comment(page, 'Second').getByRole('button', { name: 'Show image in full size' }).waitFor();
    expect(await newComment(page).inputValue()).toBe('');
    expect(await texts(page)).toEqual(['First', 'Second']);
  });

  test('a comment whose answer is lost is there once, however often it is sent', async () => {
    const page = await app.open(letDiscuss(app.world, 'First'), { as: 'ada' });
    const send = page.getByRole('button', { name: 'Send' });
    await comment(page, 'First').waitFor();
    const asked: string[] = [];
    // A POST reaches the server and is stored, but the page sees a broken connection. A GET is cut
    // off without reaching the server at all. The method is noted last, when the page's request
    // has already failed.
    await page.route(/\/api\/posts\/\w+\/comments/, async (route) => {
      const method = route.request().method();
      if (method === 'POST') await route.fetch();
      await route.abort();
      asked.push(method);
    });
    await newComment(page).fill('Second & last');
    await send.click();
    await page.getByText('may be stored already').waitFor();
    await send.click();
    // At the second click the page asks for the comments before it sends anything again. As that
    // question fails too, it cannot know whether the comment is stored, and no second POST may
    // follow.
    await expect.poll(() => asked).toEqual(['POST', 'GET']);
    expect(await newComment(page).inputValue()).toBe('Second & last');
    await page.unroute(/\/api\/posts\/\w+\/comments/);
    await send.click();
    await comment(page, 'Second').waitFor();
    expect(await newComment(page).inputValue()).toBe('');
    // After the reload the list comes from the server, so a comment stored twice would show here
    // even if the page had hidden it.
    await page.reload();
    await comment(page, 'Second').first().waitFor();
    expect(await texts(page)).toEqual(['First', 'Second & last']);
    // The same once more is another comment.
    await newComment(page).fill('Second & last');
    await send.click();
    await expect.poll(() => texts(page)).toHaveLength(3);
  });

  test('an answer that was begun is there again after another one has been sent', async () => {
    const page = await app.open(letDiscuss(app.world, 'First', 'Second'), { as: 'ada' });
    const answer = (text: string) => comment(page, text).getByRole('button', { name: 'Reply' }).click();
    await answer('First');
    await page.keyboard.type('Half an ');
    await answer('Second');
    await page.keyboard.type('Done');
    // The field below 'First' may still be open with a button of its own; the last one belongs to
    // 'Second', which stands further down.
    await page.locator('.comment-replies').getByRole('button', { name: 'Send' }).last().click();
    await comment(page, 'Done').waitFor();
    await answer('First');
    await page.keyboard.type('answer');
    const fields = page.getByRole('textbox', { name: 'Write a reply ...' });
    await expect.poll(() => fields.first().inputValue()).toBe('Half an answer');
  });

  test('whoever deletes comments by keyboard goes on at the next one, then at what is left', async () => {
    const page = await app.open(letDiscuss(app.world, 'First', 'Second', 'Third'), { as: 'erik' });
    // Works by focus and Enter alone, so no click of the mouse can move the focus. The exact name
    // keeps 'Delete' apart from 'Delete comment'.
    const press = async (scope: Page | Locator, name: string) => {
      await scope.getByRole('button', { name, exact: true }).focus();
      await page.keyboard.press('Enter');
    };
    const deleted = 'Deleted comment by Erik Sandberg';
    // The pairs depend on each other, since the deletions add up. After 'Second' comes 'Third';
    // after 'Third' nothing follows, so the focus goes back to 'First'; after that no comment is
    // left, only the button 'Send'. In the classic list the focus is expected on the notice that
    // takes the place of the deleted comment.
    for (const [text, next] of [
      ['Second', 'Third'],
      ['Third', 'First'],
      ['First', 'Send'],
    ]) {
      await press(comment(page, text), 'Actions for this comment');
      await press(page, 'Delete comment');
      await press(page, 'Delete');
      // The menu closes a moment after the question.
      await expect.poll(() => page.getByRole('dialog').count()).toBe(0);
      const focused = await page.locator(':focus').textContent();
      expect(focused).toContain(list === 'classic' ? deleted : next);
    }
  });

  test('the post counts what readers can see when a comment with answers is hidden, shown and deleted', async () => {
    const url = letDiscuss(app.world, 'Rude', 'Kind');
    // A map keeps the order of insertion, so the last two comments are those just written, 'Rude'
    // before 'Kind'.
    const [rude] = [...app.world.comments.values()].slice(-2);
    const { id: parentID, postID, authorID } = rude;
    for (const text of ['Oh!', 'Well.']) addComment(app.world, { parentID, postID, authorID, text });
    const page = await app.open(url, { as: 'erik' });
    const count = () => page.locator('.feed-post-detail a.comments').textContent();
    const act = async (action: string, left: number) => {
      await choose(page, 'Rude', action);
      if (action === 'Delete comment')
        await page.getByRole('button', { name: 'Delete', exact: true }).click();
      // Checked twice: here for the number the page works out by itself, and after the reload for
      // the one from the server. The space after the number keeps 1 from matching 14.
      await expect.poll(count).toMatch(new RegExp(`^${left}\\s`));
      // A closed dialog steps back in the history, which would end the reload.
      await expect.poll(() => page.url()).not.toContain('-dialog');
      await page.reload();
      await comment(page, 'Kind').waitFor();
      expect(await count()).toMatch(new RegExp(`^${left}\\s`));
    };
    // There are 4 comments at first, the two written above and two answers to 'Rude'. Hiding takes
    // away only 'Rude' itself and leaves 3, showing brings back 4, and deleting removes its
    // answers as well, so that only 'Kind' is left.
    await act('Hide comment', 3);
    await act('Show comment again', 4);
    await act('Delete comment', 1);
  });
});

describe.each(['phone', 'desktop'] as const)('on a %s', (size) => {
  beforeAll(() => start('classic'));
  afterAll(() => app?.close());

  test('who wants to write the first comment of a post in the feed can type at once', async () => {
    const id = letDiscuss(app.world).split('/').at(-1);
    const [post] = [...app.world.posts.values()].slice(-1);
    // Puts the new post at the front of the world's posts. Its key comes up again when the old
    // entries are spread, but a map keeps a key at its first place, so the post is neither moved
    // back nor doubled.
    app.world.posts = new Map([[post.id, post], ...app.world.posts]);
    const page = await app.open('/', { as: 'ada', size });
    await page.locator(`[data-post-id="${id}"]`).getByRole('button', { name: 'Comment' }).click();
    // Nothing clicks into the field, so this waits for the focus that the button in the feed must
    // have given.
    await page.locator('.comment-textarea:focus').waitFor();
  });

  test('a colleague whose name is a script can comment and answer, and nothing runs', async () => {
    const page = await app.open(`/content/news/post/${addHostileColleague(app.world)}`, { as: 'erik', size });
    const attack = comment(page, 'Comment');
    await attack.getByRole('button', { name: 'Reply' }).click();
    // As markup this picture would fail to load and run its `onerror`; as plain text it does
    // nothing. The list of those who like the comment is opened later because names are shown
    // there too.
    await page.keyboard.type('<img src=x onerror="window.wasAttacked = true">');
    await page.locator('.comment-replies').getByRole('button', { name: 'Send' }).click();
    await page.locator('.comment-replies .comment').waitFor();
    // The locator is evaluated anew at each use, and by now the answer is on the page as well, so
    // `first()` settles on the comment above it.
    await attack.first().getByRole('button', { name: 'Like' }).click();
    await attack.first().getByRole('link', { name: 'Who likes this comment 1' }).click();
    await page.locator('.user-list-item').waitFor();
    expect(await wasAttacked(page)).toBe(false);
  });
});

describe('with people in a hurry', () => {
  beforeAll(() => start('classic'));
  afterAll(() => app?.close());

  test('an answer that is begun while a comment is being sent can be written to its end', async () => {
    const url = letDiscuss(app.world, 'First');
    const page = await app.open(url, { as: 'ada' });
    // Has to be in place before 'Send' is clicked. The POST then stays open until `release` is
    // called, which leaves time to begin the answer.
    const release = await holdBack(page, /\/api\/posts\/\w+\/comments/, 'POST');
    await newComment(page).fill('Second');
    await page.getByRole('button', { name: 'Send' }).click();
    await comment(page, 'First').getByRole('button', { name: 'Reply' }).click();
    await page.keyboard.type('An ');
    release();
    await comment(page, 'Second').waitFor();
    // Typed without another click, so the word lands in the answer only if the arrival of 'Second'
    // has left the focus where it was.
    await page.keyboard.type('answer');
    expect(await page.getByRole('textbox', { name: 'Write a reply ...' }).inputValue()).toBe('An answer');
  });

  test('who leaves a post while a comment is being sent, and comes back, finds it there', async () => {
    const url = letDiscuss(app.world);
    const page = await app.open('/', { as: 'ada' });
    const open = () => goTo(page, url);
    await page.locator('.news-feed-post[data-post-id]').first().waitFor();
    await open();
    await page.getByRole('button', { name: 'Be the first' }).click();
    await newComment(page).fill('On my way');
    const release = await holdBack(page, /\/api\/posts\/\w+\/comments/, 'POST');
    await page.getByRole('button', { name: 'Send' }).click();
    await page.goBack();
    await page.locator('.news-feed-post[data-post-id]').first().waitFor();
    await open();
    // The invitation shows that the list has been loaded and is empty. What appears after
    // `release` therefore comes from the comment that was on its way, and it must appear once.
    await page.getByRole('button', { name: 'Be the first' }).waitFor();
    release();
    await comment(page, 'On my way').waitFor();
    expect(await texts(page)).toEqual(['On my way']);
  });

  test('who leaves a post before its comment fails to be sent finds the text again', async () => {
    const url = letDiscuss(app.world, 'First');
    const page = await app.open('/', { as: 'ada' });
    const open = () => goTo(page, url);
    await page.locator('.news-feed-post[data-post-id]').first().waitFor();
    await open();
    await newComment(page).fill('Lost & found');
    // Without `times` the switch is meant to cover both attempts of this test. Holding the request
    // back as well makes the failure arrive only after the post has been left.
    app.switches.set({ call: `POST /api/posts/${url.split('/').at(-1)}/comments`, answer: 'overloaded' });
    const release = await holdBack(page, /\/api\/posts\/\w+\/comments/, 'POST');
    await page.getByRole('button', { name: 'Send' }).click();
    await page.goBack();
    await newComment(page).waitFor({ state: 'detached' });
    release();
    await page.getByRole('alert').waitFor();
    await open();
    await expect.poll(() => newComment(page).inputValue()).toBe('Lost & found');

    // Once more, for somebody who is back before that.
    const releaseAgain = await holdBack(page, /\/api\/posts\/\w+\/comments/, 'POST');
    await page.getByRole('button', { name: 'Send' }).click();
    await page.goBack();
    await newComment(page).waitFor({ state: 'detached' });
    await open();
    // This time there is new text in the field when the failure arrives. Neither may be lost: the
    // text that came back goes first, the new one follows on a line of its own.
    await newComment(page).fill('New');
    releaseAgain();
    await expect.poll(() => newComment(page).inputValue()).toBe('Lost & found\nNew');
  });

  test('who leaves a post while the picture of a comment is stored finds text and picture again', async () => {
    const url = letDiscuss(app.world, 'First');
    const page = await app.open(url, { as: 'ada' });
    await newComment(page).fill('Look');
    const release = await holdBack(page, /\/upload\/images/, 'POST');
    // Waiting for the answer begins before the picture is chosen. The answer arrives once the post
    // has been left, and the pause after it gives the app time to keep the picture for the next
    // visit.
    const stored = page.waitForResponse(/\/upload\/images/);
    await addPicture(page);
    await goTo(page, '/settings');
    await newComment(page).waitFor({ state: 'detached' });
    release();
    await stored;
    await page.waitForTimeout(300);
    await goTo(page, url);
    await page.getByRole('button', { name: 'Remove image' }).waitFor();
    expect(await newComment(page).inputValue()).toBe('Look');
  });

  test('an edit that is saved slowly changes its own comment, not the one edited since', async () => {
    const page = await app.open(letDiscuss(app.world, 'First', 'Second'), { as: 'erik' });
    await choose(page, 'First', 'Edit comment');
    await page.keyboard.type(' of all');
    const release = await holdBack(page, /\/api\/comments\//, 'PUT');
    await page.getByRole('button', { name: 'Save' }).click();
    // The second editor opens while the first edit is still being saved. The answer to the first
    // must then change 'First' and leave this editor open, which is why exactly one 'Save' is
    // expected afterwards.
    await choose(page, 'Second', 'Edit comment');
    release();
    await comment(page, 'First of all').waitFor();
    expect(await page.getByRole('button', { name: 'Save' }).count()).toBe(1);
    await comment(page, 'Second').getByRole('button', { name: 'Cancel' }).click();
    expect(await texts(page)).toEqual(['First of all', 'Second']);
  });

  test('a hidden comment is shown as hidden, and its deletion leaves the count of the post alone', async () => {
    const page = await app.open(letDiscuss(app.world, 'Kind', 'Rude'), { as: 'erik' });
    const count = page.locator('a.comments');
    await choose(page, 'Rude', 'Hide comment');
    await page.getByRole('article', { name: 'Hidden comment by Erik Sandberg' }).waitFor();
    // Of two comments one is hidden, so the post counts 1. Deleting the hidden one must not
    // subtract it again, or the number would fall to 0.
    await expect.poll(() => count.textContent()).toMatch(/^1\s/);

    await page.reload();
    await page.getByRole('article', { name: 'Hidden comment by Erik Sandberg' }).waitFor();
    await choose(page, 'Rude', 'Delete comment');
    await page.getByRole('button', { name: 'Delete', exact: true }).click();
    await page.getByRole('article', { name: 'Deleted comment by Erik Sandberg' }).waitFor();
    expect(await count.textContent()).toMatch(/^1\s/);
  });

  test('a comment whose deletion is answered into a broken connection is gone at the second try', async () => {
    const page = await app.open(letDiscuss(app.world, 'Kind', 'Rude'), { as: 'erik' });
    await comment(page, 'Rude').waitFor();
    await page.route(
      /\/api\/comments\/\w+$/,
      async (route) => {
        // The server deletes the comment, but the page is told of a broken connection. With
        // `times: 1` the second try goes through to a server where the comment is already deleted,
        // and the page has to accept that as success and lower the count from 2 to 1, once.
        await route.fetch();
        await route.abort();
      },
      { times: 1 },
    );
    await choose(page, 'Rude', 'Delete comment');
    const confirm = page.getByRole('button', { name: 'Delete', exact: true });
    await confirm.click();
    await page.getByRole('alert').waitFor();
    await confirm.click();
    await page.getByRole('article', { name: 'Deleted comment by Erik Sandberg' }).waitFor();
    await expect.poll(() => page.locator('a.comments').textContent()).toMatch(/^1\s/);
  });

  test('a comment that could not be hidden can be hidden again, by keyboard alone', async () => {
    const page = await app.open(letDiscuss(app.world, 'Rude'), { as: 'erik' });
    const rude = comment(page, 'Rude');
    const id = await rude.getAttribute('data-comment-id');
    app.switches.set({ call: `DELETE /api/comments/${id}/publication`, answer: 'overloaded', times: 1 });
    await rude.getByRole('button', { name: 'Actions for this comment' }).focus();
    await page.keyboard.press('Enter');
    await page.getByRole('button', { name: 'Hide comment' }).focus();
    await page.keyboard.press('Enter');
    await page.getByRole('alert').waitFor();
    // The focus is not set again here, so Enter repeats the action only if the failure has left
    // the focus on its button. Once the comment is hidden, the focus belongs on the button that
    // opened the menu.
    await page.keyboard.press('Enter');
    await page.getByRole('article', { name: 'Hidden comment by Erik Sandberg' }).waitFor();
    const focused = () => page.evaluate(() => document.activeElement?.getAttribute('aria-label'));
    await expect.poll(focused).toBe('Actions for this comment');

    // Nobody counts it, but it can still be shown again.
    await page.reload();
    await choose(page, 'Rude', 'Show comment again');
    await page.getByRole('article', { name: 'Comment by Erik Sandberg', exact: true }).waitFor();
  });

  test('a reply counts on its post at once, and no longer when the answered comment is deleted', async () => {
    const page = await app.open(letDiscuss(app.world, 'Before', 'First'), { as: 'erik' });
    await comment(page, 'First').getByRole('button', { name: 'Reply' }).click();
    await page.keyboard.type('Second');
    await page.locator('.comment-replies').getByRole('button', { name: 'Send' }).click();
    const count = page.locator('a.comments');
    // The two comments and the new reply make 3. Deleting 'First' takes its reply along, so only
    // 'Before' is counted in the end.
    await expect.poll(() => count.textContent()).toMatch(/^3\s/);
    await choose(page, 'First', 'Delete comment');
    await page.getByRole('button', { name: 'Delete', exact: true }).click();
    await expect.poll(() => count.textContent()).toMatch(/^1\s/);
  });
});

describe.each(['classic', 'routed'] as const)('with a %s list', (list) => {
  beforeAll(() => start(list));
  afterAll(() => app?.close());

  test('a link to an old answer leads to it, and one to a comment that is gone to the post', async () => {
    const address = letDiscuss(
      app.world,
      ...Array.from({ length: 25 }, (_, index) => `Comment ${index + 1}.`),
    );
    const { world } = app;
    const [older] = [...world.comments.values()].filter(({ text }) => text === 'Comment 20.');
    // Copies post, author and the other fields from the older comment; only the id, the parent and
    // the text differ.
    const reply = addComment(world, { ...older, id: newId(), parentID: older.id, text: 'An old answer' });
    const page = await app.open(`${address}/comments/${reply.id}`, { as: 'ada' });
    await expect.poll(() => page.locator(':focus').textContent()).toContain('An old answer');
    // The newest five and the answer would make six, so more than that shows that other comments
    // were loaded along with it.
    expect((await texts(page)).length).toBeGreaterThan(6);
    // What scrolls elsewhere does so once the page has been laid out.
    await page.evaluate(() => new Promise((done) => requestAnimationFrame(() => setTimeout(done))));
    // A comment without a box gives -1 and fails the check below, just like one that lies outside
    // the upper 800 pixels of the window.
    const top = (await comment(page, 'An old answer').boundingBox())?.y ?? -1;
    expect(top > 0 && top < 800).toBe(true);

    // The new id belongs to no comment, so the post opens with its newest five, and the pause
    // shows that no search for the missing one adds more.
    const late = await app.open(`${address}/comments/${newId()}`, { as: 'ada' });
    await comment(late, 'Comment 25.').waitFor();
    await late.waitForTimeout(500);
    expect(await texts(late)).toHaveLength(5);
  });

  test('who begins to write while a linked comment is looked for goes on writing', async () => {
    const written = Array.from({ length: 25 }, (_, index) => `Comment ${index + 1}.`);
    const address = letDiscuss(app.world, ...written);
    const [linked] = [...app.world.comments.values()].filter(({ text }) => text === 'Comment 4.');
    const page = await app.open('/settings/language', { as: 'ada' });
    // Holds the requests for a hundred comments at a time, so that the writing begins while the
    // page is still looking.
    const release = await holdBack(page, /limit=100/);
    await goTo(page, `${address}/comments/${linked.id}`);
    await newComment(page).pressSequentially('Half a ');
    release();
    await comment(page, 'Comment 4.').waitFor();
    // Goes to whatever has the focus, so the sentence is completed only if the page has not moved
    // the focus to the linked comment.
    await page.keyboard.type('comment');
    expect(await newComment(page).inputValue()).toBe('Half a comment');
  });
});
