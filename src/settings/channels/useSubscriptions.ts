/*
 * Keeps the ids of the followed channels apart from the tree and saves them as one whole list. A
 * choice updates the list through useLateSave, which shows it at once and sends it after a pause.
 * When the server has accepted it, it becomes the saved list.
 */
import { useState } from 'react';
import { api } from '../../core/api/api';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { getGrowlAdapter } from '../../core/slots/growlSlot';
import { i18n } from '../../core/texts/i18n';
import { defaultOnError } from '../../toolkit/ui/failures';
import { useLateSave } from '../useLateSave';
import { type ChannelEntry, createChannelTree, getSubscribed } from './channelTree';

const PAUSE_MS = 300;

/** The ids of the channels that the user follows, the state of saving them, and the function that changes the list. */
export function useSubscriptions(tree: ChannelEntry[]) {
  const [saved, setSaved] = useState(() => getSubscribed(tree));
  // A count rather than a flag, as a newer save starts before the former is aborted: it goes 1, 2,
  // then back to 1, and the loader stays until the last one ends.
  const [saves, setSaves] = useState(0);
  const [isSaved, setIsSaved] = useState(false);

  // useLateSave keeps these functions from the first render, so they must not read state directly;
  // setters and updater functions stay valid.
  const [followed, change] = useLateSave(saved, {
    pause: PAUSE_MS,
    send(channelIDs) {
      // An empty list is refused with a message. Returning undefined means no request, so neither
      // onSaved nor onFailed follows for it.
      if (channelIDs.length === 0) {
        defaultOnError(i18n.get('channelManager.no-subscriptions'));
        return undefined;
      }
      setSaves((count) => count + 1);
      return api
        .updateUserSubscriptions(null, channelIDs)
        .done(() => setSaved(channelIDs))
        .always(() => setSaves((count) => count - 1));
    },
    readAgain: async () => setSaved(getSubscribed(createChannelTree(await api.getChannelStructure()))),
    onSaved() {
      setIsSaved(true);
      const message = i18n.get('channelManager.success');
      if (!vel.mobile) getGrowlAdapter().show(message, { type: 'success', duration: 2000 });
      navigationMgr.refreshTopMostPage('feed');
      void authMgr.refreshMenu();
    },
  });

  const choose = (id: string, isFollowed: boolean) => {
    setIsSaved(false);
    // Taking the id out before adding it prevents duplicates: with [a, b], choosing b again gives
    // [a, b], and dropping it gives [a].
    change((before) => [...before.filter((other) => other !== id), ...(isFollowed ? [id] : [])]);
  };
  return { followed, isSaving: saves > 0, isSaved, choose };
}
