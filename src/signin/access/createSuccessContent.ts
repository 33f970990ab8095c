import { domUtil } from '../../core/dom/domUtil';
import { encodeHTML } from '../../core/dom/htmlText';
import { sanitize, sanitizeURL } from '../../core/dom/sanitize';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { getStoreBadge } from '../pages/storeBadges';

const { createEl } = domUtil;

/** The ways on for somebody who has joined: the phone app, and the client in the browser. */
export function createSuccessContent(): HTMLElement {
  const content = createEl('div');
  const platforms = ['ios', 'android'] as const;
  const [ios, android] = platforms.map((platform) => sanitizeURL(authMgr.getStoreLink(platform)));
  const text = (key: string, ...values: string[]) =>
    sanitize(i18n.get(`signin.success.description.${key}`, values.map(encodeHTML)));
  const addText = (key: string, ...values: string[]) =>
    createEl('p', 'view-description', text(key, ...values), null, content);
  const addLink = (href: string, parent: HTMLElement) =>
    createEl(
      'a',
      'clickable default-link-handling',
      null,
      { href, target: '_blank', rel: 'noopener' },
      parent,
    );

  const badges = createEl('div', 'view-description store-badges', null, null, content);
  for (const [position, platform] of platforms.entries()) {
    const link = addLink([ios, android][position], badges);
    const alt = i18n.get(`download.${platform}.headline`, [i18n.get('app.title'), '']).trim();
    createEl('img', null, null, { src: getStoreBadge(platform), alt }, link);
  }
  addText('links', ios, android);
  addText('button.state');
  const webURL = authMgr.getWebURL();
  const way = addLink(vel.mobile ? '/openlink/' : webURL, content);
  way.classList.add('button');
  way.textContent = i18n.get('signin.success.description.button', i18n.get('app.title'));
  if (vel.mobile) addText('button.below', webURL).classList.add('button-below');
  return content;
}
