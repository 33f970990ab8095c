/*
 * Runs the race between a slow navigation and a step back once for each way of going back: a
 * direct call of `closeOverlay` and a click on the rendered header's button. Both cases use the
 * same `navigationMgr`, whose replaced rules wait for `answer` before they load the target page.
 * Going back in between must leave just the home page in the history.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { PageObject } from '../../core/navigation/PageObject';
import { createTestPage, settle } from '../../core/navigation/testPages';
import { vel } from '../../core/root/vel';
import { setClient } from '../../core/slots/clientSlot';
import { ComponentPageHeader } from '../header/ComponentPageHeader';
import { closeOverlay } from './closeOverlay';

const pressBack = () => {
  render(<ComponentPageHeader asOverlay />);
  fireEvent.click(screen.getByRole('button'));
};

test.each<[string, (page: PageObject) => void]>([
  ['its own way', closeOverlay],
  ['the usual header of components', pressBack],
])(
  'on phones, a page that people have not waited for does not come after they have gone back in %s',
  async (_, goBack) => {
    vel.mobile = true;
    setClient({ isMobile: true, isIOS: true, isAndroid: false, isWeb: true });
    // The case before ends with the profile overlay open in the shared manager, so it has to go
    // first.
    navigationMgr.hideAllOverlays();
    const [home, post, profile] = ['home', 'post', 'profile'].map((id) =>
      createTestPage(navigationMgr, id, { isOverlay: id !== 'home' }),
    );
    await navigationMgr.showPage(home);
    navigationMgr.showOverlay(post);
    let answer = () => {};
    navigationMgr.applyNavigationRules = async (_path, load) => {
      await new Promise<void>((resolve) => {
        // Each navigation stores its own resolver here, so `answer` must be called after the
        // `goTo` that it is to release.
        answer = resolve;
      });
      await load(profile);
    };
    navigationMgr.goTo('/profile');
    goBack(post);
    answer();
    await settle();
    expect(navigationMgr.history).toEqual([home]);
    expect(profile.steps).toEqual([]);

    navigationMgr.goTo('/profile');
    answer();
    await settle();
    expect(navigationMgr.history).toEqual([home, profile]);
  },
);
