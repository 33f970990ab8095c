/*
 * Takes things away from a running or starting client and checks that it recovers: the server,
 * single script and style files, the session, or the right to go on with the old password. Files
 * are lost by aborting requests in the browser, answers are changed through the app's switches,
 * and sessions are ended through endSession. Routes and switches must be set before the step that
 * causes the request, or it would slip through. The second half checks that text begun before an
 * interruption is still there after it.
 */
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { endSession } from './harness/endSession';
import { goTo } from './harness/goTo';
import { holdBack } from './harness/holdBack';
import { signIn } from './harness/signIn';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterEach(() => app.switches.clear());
afterAll(() => app?.close());

test('a client that finds no server says so and starts once the server is back', async () => {
  // Set before the page is opened, so even the first calls of the client stay unanswered.
  app.switches.set({ answer: 'none' });
  const page = await app.open('/', { as: 'ada' });
  await page.getByText('There have been issues connecting to the service.').waitFor();
  app.switches.clear();
  // The test does not reload, so the client itself has to notice that the server is back.
  await page.waitForURL(/\/content\/\w+\/\w+$/);
});

// Each row cuts off another part of the scripts. The second pattern takes the scripts whose names
// do not begin with one of the four listed words, so the start itself gets through and fails at
// the pages.
test.each([
  ['first script is', /\/assets\/index/],
  ['pages are', /\/assets\/(?!index|framework|client|rolldown).*\.js/],
  ['main part is', /\/assets\/client/],
  ['framework is', /\/assets\/framework/],
])('a client whose %s gone from the server offers another try', async (_, scripts) => {
  // A plain page is opened first, so that there is something to attach the route to before the
  // client asks for its first file.
  const page = await app.open('/oldBrowser.html');
  await page.route(scripts, (route) => route.abort());
  await page.goto(app.address);
  await page.getByText('Kesmo One can’t start').waitFor();
  // The way must be free before the button is pressed, or the second try would fail like the
  // first.
  await page.unroute(scripts);
  await page.getByRole('button', { name: 'Try again' }).click();
  await page.waitForFunction(() => window.NavigationMgr?.page);
});

test.each(['client', 'framework'])('a start whose %s file is lost twice goes on', async (file) => {
  const page = await app.open('/oldBrowser.html');
  const clients = new Set<string>();
  // A set counts addresses, not requests: three tries at one address leave one entry, while a try
  // with a query added would make a second.
  page.on('request', (request) => request.url().includes('/client-') && clients.add(request.url()));
  // The first two requests are aborted and the third goes through, so the client has to ask at
  // least three times.
  await page.route(`**/assets/${file}-*`, (route) => route.abort(), { times: 2 });
  await page.goto(app.address);
  await page.waitForFunction(() => window.NavigationMgr?.page);
  // Under a second address it would run a second time.
  expect(clients.size).toBe(1);
});

test('a client whose style sheet is lost twice gets its look all the same', async () => {
  const page = await app.open('/oldBrowser.html');
  await page.route('**/assets/style-*', (route) => route.abort(), { times: 2 });
  await page.goto(app.address);
  // Until the style sheet applies, the property has no value and the condition is false, so this
  // waits for the look and not just for the file.
  await page.waitForFunction(() => getComputedStyle(document.body).getPropertyValue('--space-4'));
});

test('a page whose script was lost on the way is asked for again', async () => {
  const page = await app.open('/settings/language', { as: 'ada' });
  await page.waitForFunction(() => window.NavigationMgr?.page);
  const asked: string[] = [];
  // The pattern ends without a question mark, so it stops the plain address but lets through a
  // retry that carries a query.
  await page.route(/\/assets\/CropView-[^?]*$/, (route) => route.abort());
  // Aborted requests do not raise this event, so the list holds just what really arrived.
  page.on('requestfinished', (request) => asked.push(request.url()));
  await page.evaluate(() => window.zarn.load('vel.ui.widget.CropView'));
  expect(asked).toContainEqual(expect.stringMatching(/CropView-.*\.js\?cache-bust=true&retry-attempt=1$/));
});

test('a tap on a picture is answered, also when the code of the viewer is lost', async () => {
  const [id] = app.world.posts.keys();
  const page = await app.open(`/content/news/post/${id}`, { as: 'ada' });
  const picture = page.locator('.news-detail-post-image img');
  await picture.waitFor();
  // The page settles first, and then the code of the viewer is cut off before the click that needs
  // it.
  await page.waitForLoadState('networkidle');
  await page.route(/\/assets\/PhotoSwipe/, (route) => route.abort());
  await picture.click();
  await page.getByRole('alert').getByText('offline').waitFor();
});

test('a page opens although a file that it shares with others was lost on the way', async () => {
  const page = await app.open('/', { as: 'ada' });
  await page.waitForLoadState('networkidle');
  // Lost once. A repeat passes either way: with a query the pattern does not fit, and without one
  // the single abort is used up.
  await page.route(/\/assets\/settingsGroup-[^?]*$/, (route) => route.abort(), { times: 1 });
  await goTo(page, '/settings');
  await page.getByRole('heading', { name: 'Settings', level: 1 }).waitFor();
});

test.each(['phone', 'desktop'] as const)(
  'a user of a %s whose session has ended meanwhile signs in again and comes back to a comment begun',
  async (size) => {
    const [id] = app.world.posts.keys();
    const page = await app.open(`/content/news/post/${id}`, { as: 'ada', size });
    await page.waitForLoadState('networkidle');
    const comment = page.getByRole('textbox', { name: 'Write a comment ...' });
    await comment.fill('Half a sen');
    await endSession(app, page);
    // Found by its id and looked up anew at every use, so it also works for the post that is shown
    // after the sign-in. The click is dispatched because a dialog may already cover the switch,
    // and a normal click would wait for it to go.
    const post = page.locator(`.feed-post-detail[data-post-id="${id}"]`);
    // Something else may have asked for the sign-in already.
    await post.getByRole('switch', { name: 'Like' }).dispatchEvent('click');
    const signInButton = page.getByRole('button', { name: 'Sign in' });
    await signInButton.waitFor();
    // Who types on answers nothing by that.
    await page.waitForTimeout(300);
    // Had one of these keys pressed a button, the dialog would be gone and the click below would
    // find nothing.
    for (const key of ['Space', 'Enter', 'a']) await page.keyboard.press(key);
    expect(await page.getByRole('alert').count()).toBe(0);
    await signInButton.click();
    await signIn(page, 'ada');
    await post.waitFor();
    await expect.poll(() => comment.inputValue()).toBe('Half a sen');
  },
);

test.each([{ size: 'desktop' }, { size: 'phone' }, { phone: 'android' }, { phone: 'ios' }] as const)(
  'a new password that is asked for takes no comment away, with %j',
  async (device) => {
    const [id] = app.world.posts.keys();
    const page = await app.open('/', { as: 'erik', ...device });
    // Attached is enough, as the bell need not be visible at every size.
    await page.locator('.with-notification-bell').waitFor({ state: 'attached' });
    await goTo(page, `/content/news/post/${id}`);
    const comment = page.getByRole('textbox', { name: 'Write a comment ...' });
    await comment.fill('Well done');
    // Another call may hear of the demand first and start the client again, so the comment is on its way by then.
    const letGo = await holdBack(page, /\/comments$/, 'POST');
    await page.getByRole('button', { name: 'Send' }).click();
    // The order matters: the comment is sent and held, then the demand is switched on, then the
    // comment is let go. So it is the comment itself that gets refused, and its text must be kept.
    app.switches.set({ answer: 403042 });
    letGo();
    await page.getByRole('textbox', { name: 'New password' }).fill('long-weekend');
    await page.keyboard.press('Enter');
    await comment.waitFor();
    await expect.poll(() => comment.inputValue()).toBe('Well done');
  },
);

test('what was typed on the own profile is there again after signing in', async () => {
  const page = await app.open('/profile', { as: 'ada', size: 'phone' });
  const position = page.getByRole('textbox', { name: 'Position' });
  await position.fill('Head of everything');
  await endSession(app, page);
  // Dispatched straight to the button, which works even if the request to sign in lies over the
  // page by now.
  await page.getByRole('button', { name: 'Save' }).dispatchEvent('click');
  await page.getByRole('button', { name: 'Sign in', exact: true }).click();
  await signIn(page, 'ada');
  await expect.poll(() => position.inputValue()).toBe('Head of everything');
});

test('a window asks before it closes only if something would be lost', async () => {
  const [id] = app.world.posts.keys();
  const page = await app.open('/profile', { as: 'ada' });
  const asked: string[] = [];
  // With a listener, Playwright leaves dialogs to the test, and one without an answer would block
  // the page. Accepting lets the reload go on.
  page.on('dialog', (dialog) => {
    asked.push(dialog.type());
    void dialog.accept();
  });
  const position = page.getByRole('textbox', { name: 'Position' });
  // Browsers hold back the question in pages that nobody has touched. The click makes sure that
  // silence means nothing to lose, since nothing is typed here.
  await position.click();
  await page.reload();
  await position.waitFor();
  expect(asked).toEqual([]);
  await page.goto(`${app.address}/content/news/post/${id}`);
  await page.getByRole('textbox', { name: 'Write a comment ...' }).click();
  await page.keyboard.type('Half a');
  // The program for mails opens beside the page.
  await page.evaluate(() => {
    const link = Object.assign(document.createElement('a'), { href: 'mailto:ada@kesmo.example' });
    document.body.append(link);
    link.click();
  });
  // That no dialog comes can't be waited for, so it is given a second to appear.
  await page.waitForTimeout(1000);
  expect(asked).toEqual([]);
  await page.reload();
  expect(asked).toEqual(['beforeunload']);
});

test('who signs in again in another window saves what was written when the session ended', async () => {
  const page = await app.open('/', { as: 'maria' });
  // This is the server's own object, so the check at the end reads what was stored without asking
  // the page.
  const [post] = app.world.posts.values();
  await page.locator('.user-menu-btn').waitFor();
  // The function runs in the browser and cannot see the test's variables, so the id is handed over
  // as an argument.
  await page.evaluate(async (postID) => {
    const editor = await window.zarn.load('corvane.ui.editor');
    await editor.show({ contentType: 'post', postID });
  }, post?.id);
  const title = page.getByRole('textbox', { name: 'Title' });
  await title.fill('Written for an hour');
  await endSession(app, page);
  const save = page.getByRole('button', { name: 'Save', exact: true });
  // This attempt meets the ended session; "Later" then leaves the editor open with its text.
  await save.click();
  await page.getByRole('button', { name: 'Later' }).click();

  const other = await page.context().newPage();
  await other.goto(app.address);
  await signIn(other, 'maria');
  await other.locator('.user-menu-btn').waitFor();
  // The new session belongs to the whole browser, so the first window can save without signing in
  // itself.
  await save.click();
  // The editor closes after saving, so its end is the sign that the stored post can be read.
  await title.waitFor({ state: 'detached' });
  expect(post?.contents.en_US?.title).toBe('Written for an hour');
});
