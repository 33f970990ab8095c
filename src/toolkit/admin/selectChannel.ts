/*
 * Finds the channel for a new post and hands it to openNewPost. A single known channel goes there
 * at once; otherwise a dialog lists the known ones, or first fetches the writable ones if none is
 * known and a menu item is given. The dialog's callback and the response share the variable
 * channels, so a choice is looked up in whichever list is shown at that moment.
 */
import { api } from '../../core/api/api';
import { domUtil } from '../../core/dom/domUtil';
import { Spinner } from '../../core/dom/Spinner';
import { featureFlags } from '../../core/environment/featureFlags';
import type { NewsChannel } from '../../core/models/NewsChannel';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { createItem } from '../dialog/createDialogElement';
import type { Dialog } from '../dialog/Dialog';
import { defaultOnError } from '../ui/failures';
import { findWritableChannels, openNewPost } from './newPost';

/** Lets the user choose the channel for a new post and opens the editor; a single one needs no choice. */
export async function selectChannel(known: NewsChannel[], menuItemID?: string): Promise<void> {
  if (known.length === 1) {
    openNewPost(known[0]);
    return;
  }
  const ChoiceDialog = await zarn.load('vel.ui.widget.Dialog');
  // Reassigned when the response comes; the dialog's callback reads it at the time of the choice,
  // not of its creation.
  let channels = known;
  const call =
    known.length === 0 && menuItemID
      ? api.getMenuItemNewsfeed(menuItemID, 'dashboard', { postLimit: 0 })
      : undefined;
  // The headline is blank only until fill writes the real one. Hiding the dialog aborts a request
  // that is still running.
  const dialog = new ChoiceDialog(
    { type: 'select', headline: ' ', onHide: () => call?.abort() },
    (_event, id) => {
      const chosen = channels.find((channel) => channel.id === id);
      if (chosen) openNewPost(chosen);
      // The link of a choice leads into the administration.
      return false;
    },
  );
  if (call) showLoading(dialog);
  else showChannels(dialog, channels);
  call?.done(({ data }) => {
    channels = findWritableChannels(data);
    if (channels.length !== 1) {
      showChannels(dialog, channels);
      return;
    }
    // One writable channel needs no choice here either: the dialog goes first, and the editor
    // follows 50 ms later, or 100 ms on mobile.
    dialog.hide();
    setTimeout(() => openNewPost(channels[0]), vel.mobile ? 100 : 50);
  });
  call?.fail((error) => {
    defaultOnError(error);
    showChannels(dialog, []);
  });
}

function showLoading(dialog: Dialog): void {
  const item = domUtil.createEl('div', 'loading');
  new Spinner({ parent: item });
  fill(dialog, i18n.get('feed.create.select-channel.headline.loading'), [item]);
}

function showChannels(dialog: Dialog, channels: NewsChannel[]): void {
  // The id given to the item is what the dialog's callback compares with the channels.
  const items = channels.map(({ id, title, adminLink }) => createItem({ id, text: title, link: adminLink }));
  fill(dialog, i18n.get('feed.create.select-channel.headline'), items.length ? items : [createBlankItem()]);
}

function createBlankItem(): HTMLElement {
  const item = domUtil.createEl('div', 'item first last blank-slate disabled');
  item.textContent = featureFlags.has('preview_channel_subscriptions')
    ? i18n.get('feed.create.select-channel.blank-slate.subscriptions')
    : i18n.get('feed.create.select-channel.blank-slate');
  return item;
}

function fill(dialog: Dialog, headline: string, items: HTMLElement[]): void {
  dialog.widget.setAttribute('aria-label', headline);
  const title = dialog._inner.querySelector('h3');
  if (title) title.textContent = headline;
  // Replacing all children also removes the spinner once the channels are there.
  dialog._inner.querySelector('.ma-list')?.replaceChildren(...items);
  dialog.recalcPos();
}
