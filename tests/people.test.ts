/*
 * Checks profiles and the directory of people in a real browser. Each of the groups starts an app
 * of its own and puts it into the shared variable `app`, which the helpers read only when they are
 * called. The tests prepare people by changing their records in `app.world`, and read from the
 * same records what the backend has stored. Within a group these changes last from one test to the
 * next, so a test sets what it depends on or builds on what an earlier one has left.
 */
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, describe, expect, test } from 'vitest';
import { readSettings } from '../backend/settings';
import { findPerson } from './harness/findPerson';
import { goTo } from './harness/goTo';
import { holdBack } from './harness/holdBack';
import { addHostileColleague, wasAttacked } from './harness/hostileColleague';
import { type App, startApp } from './harness/startApp';

let app: App;
const person = (login: string) => findPerson(app.world, login);

describe('profiles', () => {
  beforeAll(async () => {
    app = await startApp();
  });
  afterEach(() => app.switches.clear());
  afterAll(() => app?.close());

  // Playwright also accepts parts of a name unless `exact` is set, so a short label could
  // otherwise match a longer one.
  const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
  const picture = (page: Page) => page.getByRole('button', { name: 'Change your picture' });
  const save = (page: Page) => page.getByRole('button', { name: 'Save' }).click();
  const saved = (page: Page) => page.getByRole('alert').filter({ hasText: 'has been saved' }).waitFor();

  test.each(['phone', 'desktop'] as const)('only what people change is sent, on a %s', async (size) => {
    const ada = person('ada');
    const before = { position: 'Planner', phone: '1', location: 'Kassel\nHall 3' };
    // Characters with a meaning in HTML show whether the value is escaped once too often or too
    // seldom, both when the form is filled and after saving.
    Object.assign(ada, before, { department: 'Team <Nord> & "R&D"' });
    const page = await app.open('/profile', { as: 'ada', size });
    expect(await field(page, 'Department').inputValue()).toBe(ada.department);
    await field(page, 'Public phone number').fill(' +49 561 1 ');
    await field(page, 'Position').fill('');
    // The wait starts before the click, since a request that was sent earlier would be missed.
    const request = page.waitForRequest((sent) => sent.method() === 'PUT');
    await save(page);
    // Only the two edited fields may be in the request. Spaces around the number are cut off, and
    // an emptied field is sent as `null`, which the record then holds as an empty string.
    expect((await request).postDataJSON()).toEqual({ profile: { phoneNumber: '+49 561 1', position: null } });
    await saved(page);
    // Loads the page anew, so the values come from the backend and not from the form that was just
    // filled in.
    await page.goto(`${app.address}/profile`);
    expect(await field(page, 'Department').inputValue()).toBe(ada.department);
    expect(await field(page, 'Public phone number').inputValue()).toBe('+49 561 1');
    // The location was not touched, so its line break has to survive the save.
    expect(ada).toMatchObject({ position: '', location: before.location });
  });

  test('a field that can’t be right says so, and what was typed stays', async () => {
    const page = await app.open('/profile', { as: 'ada' });
    // Saves one wrong value, waits for its message and checks that the text is still there.
    // Putting the old value back at the end matters: otherwise the next call would save with two
    // wrong fields.
    const wrong = async (name: string, text: string, message: string) => {
      const before = await field(page, name).inputValue();
      await field(page, name).fill(text);
      await save(page);
      await page.locator('.input-group').filter({ hasText: message }).waitFor();
      expect(await field(page, name).inputValue()).toBe(text);
      await field(page, name).fill(before);
    };
    await wrong('Last name', '', 'enter your last name');
    await wrong('Public email address', 'ada', 'valid email address');
    await wrong('Website', 'hall 3', 'valid web address');
    await wrong('Languages', 'x'.repeat(251), '“Languages” is too long');
  });

  test('the session keeps menu and rights, whoever lists its user', async () => {
    const ada = person('ada');
    const [post] = [...app.world.posts.values()];
    // Ada has to be among those who like the post, so that the list fetched below contains the
    // user of the session herself.
    post.likedBy.add(ada.id);
    const page = await app.open('/profile', { as: 'ada' });
    await field(page, 'First name').waitFor();
    // Runs in the browser: it saves each user of the list to the cache, then looks whether the
    // user of the session still has the configuration of the branch. An entry from a list must not
    // replace the fuller one.
    const isComplete = await page.evaluate(async (id) => {
      const likes = await window.vel.api.getPostLikes(id, {});
      for (const { user } of likes.data) window.vel.cacheMgr.saveUser(user);
      return Boolean(window.vel.authMgr.getUser()?.branch.config);
    }, post.id);
    expect(isComplete).toBe(true);
  });

  test.each(['phone', 'desktop'] as const)(
    'a picture is uploaded, cut out twice and removed on a %s',
    async (size) => {
      const ada = person('ada');
      // With a picture in place, a click on it opens a dialog with actions. Without one, the file
      // chooser comes at once, as the test with Erik below shows.
      ada.avatar = person('seidel').avatar;
      const page = await app.open('/profile', { as: 'ada', size });
      const choose = async (action: string) => {
        await picture(page).click();
        await page.getByRole('dialog').getByRole('button', { name: action }).click();
      };
      const cropper = page.locator('.CropView, .dialog.crop');
      const chooser = page.waitForEvent('filechooser');
      await choose('Choose another picture');
      await (await chooser).setFiles('backend/pictures/lighthouse.webp');
      // In the first round the cropper opens by itself after the upload; in the second it is
      // opened from the dialog for the picture already stored.
      for (const round of [1, 2]) {
        if (round === 2) await choose('Choose the part');
        await cropper.locator('.reactEasyCrop_CropArea').waitFor();
        const before = ada.avatar?.thumb?.url;
        await cropper.getByRole('button', { name: 'Save' }).click();
        await cropper.waitFor({ state: 'detached' });
        // The address of the small picture has to name the cut first and then the scaling to 200
        // by 200.
        expect(ada.avatar?.thumb?.url).toMatch(/c_crop,.*\/c_fill,w_200,h_200\//);
        // The second round saves without moving the crop area, so its address may well equal that
        // of the first.
        if (round === 1) expect(ada.avatar?.thumb?.url).not.toBe(before);
      }
      const shown = picture(page).locator('img');
      expect(await shown.getAttribute('src')).toBe(ada.avatar?.thumb?.url);
      // The original has to be stored uncut: `upload/abc.webp` fits, whereas
      // `upload/c_crop,w_9/abc.webp` doesn't, because nothing may stand between `upload/` and the
      // file name.
      expect(ada.avatar?.original?.url).toMatch(/upload\/[^/]+\.webp$/);
      await choose('Remove picture');
      await page.getByRole('button', { name: 'Remove', exact: true }).click();
      await expect.poll(() => picture(page).textContent()).toContain('AO');
      expect(await page.locator(`img[data-user-id="${ada.id}"]`).count()).toBe(0);
    },
  );

  test('on a phone, what was typed on the own profile stays there below that of a colleague', async () => {
    const page = await app.open('/', { as: 'ada', size: 'phone' });
    await goTo(page, '/profile');
    await field(page, 'Position').fill('Head of everything');
    await goTo(page, `/profile/${person('erik').id}`);
    const colleague = page.getByRole('heading', { name: 'Erik Sandberg', level: 1 });
    await colleague.waitFor();
    await page.getByRole('button', { name: 'Back' }).last().click();
    // The own profile lies below and was never left, so its field is read only once the page above
    // it is gone.
    await colleague.waitFor({ state: 'detached' });
    expect(await field(page, 'Position').inputValue()).toBe('Head of everything');
  });

  test('a new picture leaves those alone who fill in a field meanwhile', async () => {
    person('erik').avatar = null;
    const page = await app.open('/profile', { as: 'erik' });
    // Holds the answer to the upload back, so that it arrives in the middle of the typing.
    const release = await holdBack(page, '**/api/users/me', 'POST');
    const chooser = page.waitForEvent('filechooser');
    await picture(page).click();
    await (await chooser).setFiles('backend/pictures/lighthouse.webp');
    await field(page, 'Position').fill('');
    await page.keyboard.type('Head of ');
    release();
    await picture(page).locator('img').waitFor();
    await page.waitForTimeout(500);
    // The keys go to whatever has the focus. If the new picture drew the form again or opened the
    // cropper, this second half would not end up in the field.
    await page.keyboard.type('everything');
    expect(await field(page, 'Position').inputValue()).toBe('Head of everything');
    // The cropper didn't open by itself this time, but the part can still be chosen from the
    // dialog.
    await picture(page).click();
    await page.getByRole('dialog').getByRole('button', { name: 'Choose the part' }).click();
    await page.locator('.dialog.crop .reactEasyCrop_CropArea').waitFor();
  });

  test('a picture that comes late opens nothing over the next page', async () => {
    const jana = person('seidel');
    const page = await app.open('/profile', { as: 'erik', size: 'phone' });
    const release = await holdBack(page, '**/api/users/me', 'POST');
    const chooser = page.waitForEvent('filechooser');
    await picture(page).click();
    // Erik has had a picture since the test before, so the click on it leads to the dialog first.
    await page.getByRole('button', { name: 'Choose another picture' }).click();
    await (await chooser).setFiles('backend/pictures/lighthouse.webp');
    await goTo(page, `/profile/${jana.id}`);
    await page.getByRole('heading', { name: 'Jana Seidel', level: 1 }).waitFor();
    // The wait for the answer has to begin before the release, which may let it through at once.
    const answer = page.waitForResponse('**/api/users/me');
    release();
    await answer;
    // Nothing should happen here, and that can't be waited for, so a cropper gets half a second in
    // which it could appear.
    await page.waitForTimeout(500);
    expect(await page.locator('.CropView').count()).toBe(0);
    expect(await page.locator('.fullName').textContent()).toContain('Jana Seidel');
  });

  test('each label keeps its line in small windows', async () => {
    const page = await app.open(`/profile/${person('erik').id}`, { as: 'ada' });
    const labels = page.locator('.profile .input-group > .title');
    await labels.first().waitFor();
    // Divides the height of each label by its font size and by a line height of 1.5. With 14 px, a
    // height of 21 gives 1 line and 42 gives 2; rounding absorbs small differences.
    const countLines = () =>
      labels.evaluateAll((all) =>
        all.map((label) =>
          Math.round(label.clientHeight / Number.parseFloat(getComputedStyle(label).fontSize) / 1.5),
        ),
      );
    for (const width of [860, 760, 640, 360]) {
      await page.setViewportSize({ width, height: 600 });
      // The label with the most lines decides. If there were no labels, the maximum would be
      // -Infinity and the test would fail too.
      await expect.poll(async () => Math.max(...(await countLines())), { message: `${width} px` }).toBe(1);
    }
  });

  test('nothing that a colleague has entered runs', async () => {
    addHostileColleague(app.world);
    const hostile = person('hostile');
    // To a script, `//x.de/` begins a comment and the encoded line break `%0a` ends it. The second
    // address therefore looks like one with a host and would still run.
    hostile.furtherFields = { website: 'javascript:alert(1)', linkedin: 'javascript://x.de/%0aalert(1)' };
    const page = await app.open(`/profile/${hostile.id}`, { as: 'ada' });
    // Waits for the row of the website, since on a page not yet drawn the count of 0 below would
    // prove nothing.
    await page.locator('.input-group.website').waitFor();
    expect(await page.locator('.information a[href^="javascript"]').count()).toBe(0);
    expect(await wasAttacked(page)).toBe(false);
  });
});

describe.each(['', 'preview_employee_directory_search_desktop', 'new_employee_dir'])(
  'the directory%s',
  (flag) => {
    beforeAll(async () => {
      const { flags } = readSettings({ DEMO_FLAGS: '-new_employee_dir' });
      // The flag of this round is added to those from the settings, so each variant of the
      // directory runs through the same tests.
      app = await startApp({ flags: [...flags, flag] });
    });
    afterEach(() => app.switches.clear());
    afterAll(() => app?.close());

    // A function, because `app` doesn't exist until `beforeAll` has run.
    const address = () =>
      `/content/network/${app.world.menu.find(({ pluginID }) => pluginID === 'network')?.id}`;
    const people = (page: Page) => page.locator('.user-item');

    test('leads to everybody, also in a window that the first page doesn’t fill', async () => {
      // Keeps the first 70 people in the order of the map. The keys are copied before anything is
      // deleted, and the later tests of this group work with the smaller world too.
      for (const id of [...app.world.people.keys()].slice(70)) app.world.people.delete(id);
      const page = await app.open(address(), { as: 'ada' });
      await page.setViewportSize({ width: 1440, height: 1440 });
      const everybody = [...app.world.people.values()].filter(({ isDeactivated }) => !isDeactivated);
      await expect
        .poll(
          async () => {
            // Scrolls again with each try, because more people may be loaded only when the end of
            // the list comes near.
            await page.mouse.wheel(0, 20_000);
            return people(page).count();
          },
          { timeout: 60_000, interval: 150 },
        )
        .toBe(everybody.length);
      const ids = await people(page).evaluateAll((items) =>
        items.map((item) => item.getAttribute('data-user-id')),
      );
      // The right number of rows could still hide one person shown twice and another left out, so
      // the different IDs are counted as well.
      expect(new Set(ids).size).toBe(everybody.length);
    });

    test('finds a colleague on a phone, and everybody again', async () => {
      const page = await app.open(address(), { as: 'ada', size: 'phone' });
      await people(page).nth(5).waitFor();
      await page.getByRole('searchbox').pressSequentially('nováková', { delay: 30 });
      // Compares the whole list, so anybody shown beside the one colleague makes it fail.
      await expect
        .poll(() => people(page).allTextContents())
        .toEqual([expect.stringContaining('Petra Nováková')]);
      await page.getByRole('searchbox').fill('nobody at all');
      await page.getByText('Nothing fits your search').waitFor();
      await page.locator('.people-search').getByRole('button').click();
      await people(page).nth(5).waitFor();
    });

    test('says when the people can’t be loaded, and tries again', async () => {
      app.switches.set({ call: `GET /api/installations/${installationID()}/users`, answer: 'none' });
      const page = await app.open(address(), { as: 'ada', size: 'phone' });
      const again = page.getByRole('button', { name: 'Try again' });
      await again.waitFor();
      // A failed request must not look like a search without results.
      expect(await page.getByText('Nothing fits your search').count()).toBe(0);
      app.switches.clear();
      await again.click();
      await people(page).first().waitFor();
      expect(await again.count()).toBe(0);

      app.switches.set({ call: `GET /api/installations/${installationID()}/users`, answer: 'none' });
      // Only the request of a search has `query=` in its address, so a failure of some other
      // request doesn't end the wait.
      const failure = page.waitForEvent('requestfailed', (request) => request.url().includes('query='));
      await page.getByRole('searchbox').fill('nováková');
      await failure;
      await again.waitFor();
      app.switches.clear();
      await again.click();
      // The second try has to repeat the search that failed, not load the list without it.
      await expect
        .poll(() => people(page).allTextContents())
        .toEqual([expect.stringContaining('Petra Nováková')]);
    });
    // The tests above can use this constant although it is defined after them: they run only once
    // the whole group has been set up.
    const installationID = () =>
      app.world.menu.find(({ pluginID }) => pluginID === 'network')?.installationID;
  },
);

describe('the directory with filters', () => {
  beforeAll(async () => {
    // A fresh app with all its people, on whom the total of 239 in these tests depends.
    app = await startApp();
  });
  afterAll(() => app?.close());

  const address = () =>
    `/content/network/${app.world.menu.find(({ pluginID }) => pluginID === 'network')?.id}`;
  const shown = (page: Page) => page.locator('.directory-count').textContent();

  test('its address leads back to the same people', async () => {
    const page = await app.open(address(), { as: 'ada' });
    await page.getByRole('button', { name: 'Filter' }).click();
    await page.getByRole('button', { name: 'Department' }).click();
    await page.getByRole('checkbox', { name: 'Canteen' }).check();
    await page.getByRole('checkbox', { name: 'Quality' }).check();
    await expect.poll(() => shown(page)).toBe('Showing 2 of 239');
    await page.keyboard.press('Escape');
    await page.getByRole('link', { name: 'Paolo Moretti' }).click();
    await page.locator('.fullName').waitFor();
    await page.goBack();
    await expect.poll(() => shown(page)).toBe('Showing 2 of 239');
    // A second page has no history to go back to, so the filters can come only from the path and
    // the query of the address.
    const copy = await app.open(new URL(page.url()).pathname + new URL(page.url()).search, { as: 'ada' });
    await expect.poll(() => shown(copy)).toBe('Showing 2 of 239');
    await copy.getByPlaceholder('Search', { exact: true }).pressSequentially('katrin');
    await expect.poll(() => shown(copy)).toBe('Showing 1 of 239');
    // The value stands in the address as quoted text, `"katrin"` with `%22` for each quotation
    // mark. The `&` shows that it follows the filters instead of replacing them.
    await expect.poll(() => copy.url()).toContain('&search=%22katrin%22');
    expect(app.errors).toEqual([]);
  });

  test('who has cleared the own department finds everybody on the way back', async () => {
    const flags = app.world.branch.config?.flags;
    flags?.push('employee_directory_my_division_preview');
    const page = await app.open(address(), { as: 'ada' });
    // With the flag, the directory starts with Ada's own department already chosen, which leaves 1
    // person.
    await expect.poll(() => shown(page)).toBe('Showing 1 of 239');
    await page.getByRole('button', { name: 'Filter' }).click();
    await page.getByRole('button', { name: 'Clear all' }).click();
    await expect.poll(() => shown(page)).toBe('Showing 239 of 239');
    await page.locator('.clear-all:focus').waitFor();
    await page.locator('.user-item a').first().click();
    await page.locator('.fullName').waitFor();
    await page.goBack();
    // The cleared filter has to be remembered: choosing the own department again would show 1
    // instead of 239.
    await expect.poll(() => shown(page)).toBe('Showing 239 of 239');
    // Removes the last flag of the shared list, which is the one pushed above as long as nothing
    // else is added in between.
    flags?.pop();
  });

  test('on a phone, the way back closes values, then filters, then the page', async () => {
    const page = await app.open(address(), { as: 'ada', phone: 'android' });
    const back = () => page.evaluate(() => window.phone.pressBack());
    await page.getByRole('button', { name: 'Filter' }).click();
    await page.getByRole('button', { name: 'Cost centre' }).click();
    const values = page.getByRole('dialog', { name: 'Cost centre' });
    await values.getByRole('checkbox', { name: '4110' }).check();
    await values.locator('.value-list').evaluate((list) => list.scrollTo(0, list.scrollHeight));
    await values.getByRole('checkbox', { name: '4171' }).waitFor();
    await back();
    await values.waitFor({ state: 'detached' });
    // The first press may close only the values; the filters below them have to stay open for the
    // second.
    await page.getByRole('dialog', { name: 'Filter' }).waitFor();
    await back();
    await page.getByRole('dialog', { name: 'Filter' }).waitFor({ state: 'detached' });
    // The chosen value is still there as a button after both dialogs are closed. A click on it
    // takes the filter away, and the focus has to move on to the button for the filters.
    await page.getByRole('button', { name: '4110' }).click();
    await expect.poll(() => shown(page)).toBe('Showing 239 of 239');
    await page.locator('.filters-button:focus').waitFor();
  });
});
