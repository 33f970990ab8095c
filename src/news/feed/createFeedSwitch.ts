import { a11yUtil } from '../../core/a11y/a11yUtil';
import { domUtil } from '../../core/dom/domUtil';
import { encodeHTML } from '../../core/dom/htmlText';
import type { FeedType } from '../../core/records/menu';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';

/** The choice between channels and latest posts: links in the desktop header, buttons above the feed on phones. */
export function createFeedSwitch(current: FeedType, onSwitch: (type: FeedType) => void): HTMLElement {
  const place = vel.mobile ? '' : 'actions ';
  const bar = domUtil.createEl('div', `${place}switch-feed-bar feed-type-${current}`, null, {
    'data-testid': 'feed-switcher',
  });
  for (const type of ['dashboard', 'posts'] as const) {
    const text = encodeHTML(i18n.get(`feed.type.${type}`));
    const shared = { 'data-feed-type': type, 'aria-pressed': String(type === current) };
    const choice = vel.mobile
      ? domUtil.createEl('button', `feed-type-${type} no-styles`, text, { ...shared, type: 'button' }, bar)
      : domUtil.createEl('a', `feed-type-${type}`, text, { ...shared, href: '#', role: 'button' }, bar);
    const choose = (event: Event) => {
      if (!a11yUtil.isTriggerEvent(event)) return;
      event.preventDefault();
      event.stopPropagation();
      onSwitch(type);
    };
    choice.addEventListener('click', choose);
    choice.addEventListener('keydown', choose);
  }
  return bar;
}

/** Makes a change that puts another choice in place of this one; the keyboard keeps its place in it. */
export function keepChoiceFocused(change: () => Element | null): void {
  const { feedType } = (document.activeElement as HTMLElement | null)?.dataset ?? {};
  const place = change();
  if (feedType) place?.querySelector<HTMLElement>(`[data-feed-type="${feedType}"]`)?.focus();
}
