/*
 * Plays a race between a slow navigation and a step back, on the real `navigationMgr` with test
 * pages. The replaced rules hold the target page back until the test calls `answer`, so the
 * overlay closes while that page is still on its way.
 */
import { expect, test } from 'vitest';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { createTestPage, settle } from '../../core/navigation/testPages';
import { vel } from '../../core/root/vel';
import { closeOverlay } from './closeOverlay';

test('on phones, a page that people have not waited for does not come after they have gone back', async () => {
  vel.mobile = true;
  const [home, post, profile] = ['home', 'post', 'profile'].map((id) =>
    createTestPage(navigationMgr, id, { isOverlay: id !== 'home' }),
  );
  await navigationMgr.showPage(home);
  navigationMgr.showOverlay(post);
  let answer = () => {};
  navigationMgr.applyNavigationRules = async (_path, load) => {
    await new Promise<void>((resolve) => {
      answer = resolve;
    });
    await load(profile);
  };
  navigationMgr.goTo('/profile');
  closeOverlay(post);
  answer();
  await settle();
  expect(navigationMgr.history).toEqual([home]);
  expect(profile.steps).toEqual([]);

  // A second try must succeed: closing drops the navigation under way, not later ones.
  navigationMgr.goTo('/profile');
  answer();
  await settle();
  expect(navigationMgr.history).toEqual([home, profile]);
});
