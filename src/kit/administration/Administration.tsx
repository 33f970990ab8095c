/*
 * Loads spaces and channels with one query, then shows either the list of a channel's posts or the
 * editor of one post. The post being edited decides between the two, so clearing it leads back to
 * the list. Navigation to a channel's address is caught and turned into a change of this state.
 */
import { useQuery } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { queryClient } from '../../core/cache/queryClient';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Installation } from '../../core/records/installation';
import type { Space } from '../../core/records/space';
import { i18n } from '../../core/texts/i18n';
import { spaceMgr } from '../../editor/spaces/SpaceMgr';
import type { EditedPost } from '../../editor/toolbar/publicationChoices';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { Loader } from '../../toolkit/loader/Loader';
import { PostEditor } from './PostEditor';
import { PostList } from './PostList';
import './administration.css';

/** The spaces of whoever is signed in, and the news channels in the one that is shown. */
async function loadContent() {
  // The calls below depend on a current space, so one is started first if there is none.
  if (!spaceMgr.currentSpace) await spaceMgr.start();
  const { data: spaces = [] } = await spaceMgr.getSpaces();
  const { data: channels } = await spaceMgr.getInstallations('news');
  return { spaces, channels };
}

/** A small administration: it lists the posts of a channel, acts on several at once, and edits one with all its settings. */
export function Administration() {
  // The client is handed over directly, so no provider is needed around this component.
  const { data, isError, refetch } = useQuery(
    { queryKey: ['kit', 'content'], queryFn: loadContent },
    queryClient,
  );
  const [channelID, setChannelID] = useState('');
  const [edited, setEdited] = useState<EditedPost>();

  useEffect(() => {
    // Editors are led to a channel after they have copied or moved something.
    navigationMgr.beforeNavigation = (address) => {
      // From "/admin/plugin/news/abc/posts" this takes "abc". Other addresses don't match, which
      // leaves the id undefined and returns true.
      const [, id] = /\/admin\/plugin\/news\/([^/]+)/.exec(address) ?? [];
      if (!id) return true;
      // An open editor would hide the list, so it has to close for the new channel to be seen.
      setEdited(undefined);
      setChannelID(id);
      return false;
    };
    // The handler sits on a shared object and would otherwise go on setting the state of a
    // component that is gone.
    return () => {
      navigationMgr.beforeNavigation = undefined;
    };
  }, []);

  if (isError) return <ErrorBlankSlate onReloadClick={() => void refetch()} />;
  if (!data) return <Loader asRelative />;
  // The chosen id is empty at first and matches nothing after a change of space; the first channel
  // then stands in.
  const channel = data.channels.find(({ id }) => id === channelID) ?? data.channels[0];
  const switchSpace = async (id: string) => {
    // The query's key doesn't name the space, so the content has to be fetched again by hand, and
    // only after the switch, because loading reads the current space.
    await spaceMgr.switchSpace(id);
    await refetch();
  };
  if (edited) return <PostEditor post={edited} close={() => setEdited(undefined)} />;
  return (
    <div className="kit-administration">
      <div className="places">
        <Choice name="Space" entries={data.spaces} chosen={spaceMgr.currentSpace?.id} choose={switchSpace} />
        <Choice name="Channel" entries={data.channels} chosen={channel?.id} choose={setChannelID} />
      </div>
      {channel && <PostList key={channel.id} channel={channel} edit={setEdited} />}
    </div>
  );
}

interface ChoiceProps {
  name: string;
  entries: (Space | Installation)[];
  chosen?: string;
  choose: (id: string) => void;
}

function Choice({ name, entries, chosen, choose }: ChoiceProps) {
  // Entries without a name of their own are called by the title in their localized configuration.
  const say = (entry: Space | Installation) =>
    'name' in entry ? entry.name : i18n.getContent((entry as Installation).config?.localization)?.title;
  return (
    <label>
      {name}
      <select value={chosen} onChange={({ target }) => choose(target.value)}>
        {entries.map((entry) => (
          <option key={entry.id} value={entry.id}>
            {say(entry)}
          </option>
        ))}
      </select>
    </label>
  );
}
