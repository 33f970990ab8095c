import { a11yUtil } from '../../core/a11y/a11yUtil';
import { domUtil } from '../../core/dom/domUtil';
import { element } from '../../core/dom/element';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { FeedType } from '../../core/records/menu';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';

/** Lets the reader choose between channels and latest posts. */
export interface FeedChoice {
  currentType: FeedType;
  onSwitch: (type: FeedType) => void;
}

/** The choice of the feed's type: links in the desktop header, buttons above the feed on phones. */
export function createFeedSwitch({ currentType, onSwitch }: FeedChoice): HTMLElement {
  const place = vel.mobile ? '' : 'actions ';
  const bar = element('div', `${place}switch-feed-bar feed-type-${currentType}`, [], {
    'data-testid': 'feed-switcher',
  });
  for (const type of ['dashboard', 'posts'] as const) {
    const text = i18n.get(`feed.type.${type}`);
    const shared = { 'data-feed-type': type, 'aria-pressed': String(type === currentType) };
    const choice = vel.mobile
      ? element('button', `feed-type-${type} no-styles`, [text], { ...shared, type: 'button' })
      : element('a', `feed-type-${type}`, [text], { ...shared, href: '#', role: 'button' });
    const choose = (event: Event) => {
      if (!a11yUtil.isTriggerEvent(event)) return;
      event.preventDefault();
      event.stopPropagation();
      onSwitch(type);
    };
    domUtil.on(choice, 'click keydown', null, choose);
    bar.append(choice);
  }
  return bar;
}

/** As high as `.switch-feed-bar` with its margins. */
export const SWITCH_HEIGHT = 71;

/**
 * How far a page with this choice is scrolled at first: on Android the posts come first, and readers find the choice by
 * scrolling up. Visitors have the way to sign in there as well.
 */
export function getHiddenHeight(): number {
  return vel.touch && appEnvironment.isAndroid && !vel.isPublic ? SWITCH_HEIGHT : 0;
}

/** Makes a change that puts another choice in place of this one; the keyboard keeps its place in it. */
export function keepChoiceFocused(change: () => Element | null): void {
  const { feedType } = (document.activeElement as HTMLElement | null)?.dataset ?? {};
  const place = change();
  if (feedType) place?.querySelector<HTMLElement>(`[data-feed-type="${feedType}"]`)?.focus();
}
