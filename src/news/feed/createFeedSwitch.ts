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
    choice.addEventListener('click', (event) => {
      event.preventDefault();
      event.stopPropagation();
      onSwitch(type);
    });
  }
  return bar;
}
