/*
 * Loads the channel structure, turns it into a tree and shows it as a searchable list in which
 * people choose what they follow. Channels owns the request and mounts ChannelChooser only once
 * there is a tree, because the subscription state inside takes its first value from it. A choice
 * never alters the tree; it changes the list of followed ids, which goes to ChannelList beside the
 * entries. The page object wraps all this in a dialog or page and is handed to the registry when
 * the module loads.
 */
import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { api } from '../../core/api/api';
import { queryClient } from '../../core/cache/queryClient';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { i18n } from '../../core/texts/i18n';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { Icon } from '../../toolkit/icons/Icon';
import { Loader, LoaderWrapper } from '../../toolkit/loader/Loader';
import { ComponentPage } from '../../toolkit/pages/ComponentPage';
import { SearchInput } from '../../toolkit/search/SearchInput';
import { ChannelList } from './ChannelList';
import { type ChannelEntry, createChannelTree, searchChannels, withoutEmptyFolders } from './channelTree';
import './channelManager.css';
import { useSubscriptions } from './useSubscriptions';

function ChannelChooser({ tree }: { tree: ChannelEntry[] }) {
  const translate = useTranslate();
  const [query, setQuery] = useState('');
  const { followed, isSaving, isSaved, choose } = useSubscriptions(tree);
  // Both branches derive a new list and leave the tree as it is, so clearing the query brings
  // everything back. Without a query, a top-level folder with an empty list is dropped, while a
  // channel stays because it has no list at all.
  const entries = query ? searchChannels(tree, query) : withoutEmptyFolders(tree);
  return (
    <>
      <div className="channel-search">
        <SearchInput
          placeholder={translate('channelManager.search.placeholder')}
          onQuery={setQuery}
          onClear={() => setQuery('')}
        />
        {isSaving && <Loader />}
        {/* Desktops say so in a message. */}
        <span role="status">
          {vel.mobile && isSaved && !isSaving && (
            <Icon name="checkmark" label={translate('channelManager.success')} />
          )}
        </span>
      </div>
      {entries.length > 0 ? (
        // A search begins with all folders open, and its end closes them.
        <ChannelList key={String(Boolean(query))} {...{ entries, followed, query }} onChoose={choose} />
      ) : (
        <p className="blank-slate">
          {translate(`channelManager.blankslate.${query ? 'search' : 'default'}`)}
        </p>
      )}
    </>
  );
}

function Channels() {
  // With a gcTime of 0 the tree leaves the cache once nothing uses it, so the next opening asks
  // the server again. The endless staleTime thus holds only while the page is open.
  const {
    data: tree,
    isError,
    refetch,
  } = useQuery(
    {
      queryKey: ['channels'],
      // The tree is built inside the query, so renders receive the finished one instead of
      // building it anew, and a failure while building it counts as a failed load.
      queryFn: async () => createChannelTree(await api.getChannelStructure()),
      // What the user changes here must not be taken back by a later answer.
      staleTime: Number.POSITIVE_INFINITY,
      gcTime: 0,
    },
    queryClient,
  );
  // The error must be asked for first: after a failed first load there is no tree either, and the
  // loader would stay for good.
  if (isError) return <ErrorBlankSlate onReloadClick={refetch} />;
  return tree ? <ChannelChooser tree={tree} /> : <LoaderWrapper />;
}

/** Lets people choose the channels that they follow: in a dialog, on phones on a page. */
class ChannelManager extends ComponentPage {
  protected override readonly titleKey = 'channelManager.title';

  override get classNames() {
    return 'subscriptionManager';
  }

  protected override getDialog() {
    return { cssClass: 'wide channelManager', okButtonText: i18n.get('channelManager.close') };
  }

  override render() {
    return <Channels />;
  }
}

export const channelManager = new ChannelManager('channelManager');

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.channelManager': ChannelManager;
  }
}
// The function hands out the instance created above, so each call yields the same page object.
zarn.deploy('vel.ui.channelManager', () => channelManager);
