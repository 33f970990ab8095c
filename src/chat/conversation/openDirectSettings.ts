import { Spinner } from '../../core/dom/Spinner';
import type { ApiError } from '../../core/errors/ApiError';
import { linkStore } from '../../core/links/LinkStore';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Conversation } from '../../core/records/conversation';
import { isAnswerLost, waitForAnswer } from '../../core/requests/lostAnswer';
import { i18n } from '../../core/texts/i18n';
import { Dialog } from '../../toolkit/dialog/Dialog';
import { defaultOnError } from '../../toolkit/ui/failures';
import { getPartnerID } from '../records/conversations';

const actions = ['mute', 'unmute', 'archive', 'unarchive'];

/** Lets people open the other one's profile, or silence or put away a conversation of two. */
export function openDirectSettings(conversation: Conversation, reload: () => PromiseLike<unknown>): void {
  const { status } = conversation;
  const partnerID = getPartnerID(conversation);
  const profile = `/profile/${encodeURIComponent(partnerID ?? '')}`;
  const offered = actions.filter((action) => linkStore.hasAction(status, action));
  const dialog = new Dialog(
    {
      type: 'select',
      cssClass: 'direct-chat-actions',
      autoHide: false,
      items: [
        ...(partnerID
          ? [{ id: 'openProfile', text: i18n.get('widget.chat.group-settings.profile'), link: profile }]
          : []),
        ...offered.map((id) => ({ id, text: i18n.get(`widget.chat.direct.action.${id}`) })),
      ],
    },
    (_event, id = '') => {
      if (id === 'openProfile') {
        dialog.hide();
        navigationMgr.goTo(profile);
      } else void change(id);
      // The profile is opened here; the browser must not follow the link as well.
      return false;
    },
    () => dialog.hide(),
  );

  const change = async (action: string) => {
    const item = dialog.widget.querySelector(`[select-item-id="${action}"]`);
    if (!item || dialog.widget.querySelector('.disabled')) return;
    item.classList.add('disabled');
    const spinner = new Spinner({ parent: item });
    try {
      await waitForAnswer(linkStore.performActionPromise(status, action));
      await reload();
      dialog.hide();
    } catch (error) {
      defaultOnError(error as ApiError);
      item.classList.remove('disabled');
      // It may be stored all the same, and the list offers the next time what is left to do.
      if (isAnswerLost(error)) void reload().then(() => dialog.hide());
    }
    spinner.wrapper.remove();
  };
}
