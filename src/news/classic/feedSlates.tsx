import { domUtil } from '../../core/dom/domUtil';
import { sanitize } from '../../core/dom/sanitize';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { showManager } from '../../navigation/menu/followMenuClick';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { renderThemed } from '../../toolkit/theme/renderThemed';
import { defaultOnError } from '../../toolkit/ui/failures';

/** Where readers choose what they get. Phones follow the links of the text. */
const managers = {
  'a.channel-subscriptions': 'vel.ui.channelManager',
  'a.group-subscriptions': 'vel.ui.groupManager',
};

/** Stands in a feed without posts. */
export function createBlankSlate(): HTMLElement {
  const say = (part = '') => i18n.get(`feed.blank-slate${part}`);
  const hasUser = Boolean(authMgr.getUser());
  const choices = [
    hasUser && authMgr.hasGroups() && say('.subscriptions.groups'),
    hasUser && authMgr.hasFlag('preview_channel_subscriptions') && say('.subscriptions.channels'),
  ].filter(Boolean);
  const hint = choices.join(say('.subscriptions.separator'));
  const text = hint ? `${say()} ${i18n.get('feed.blank-slate.subscriptions', [hint])}` : say();
  const slate = domUtil.createEl('div', 'blank-slate', sanitize(text));
  for (const [link, manager] of vel.mobile ? [] : Object.entries(managers)) {
    slate.querySelector(link)?.addEventListener('click', (event) => {
      event.preventDefault();
      showManager(manager).catch(defaultOnError);
    });
  }
  return slate;
}

/** Stands in a feed that could not be loaded. */
export function createErrorSlate(onReload?: () => void): HTMLElement {
  const slate = domUtil.createEl('div');
  renderThemed(slate, <ErrorBlankSlate onReloadClick={onReload} />);
  return slate;
}
