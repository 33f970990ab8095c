import { Fragment, useState } from 'react';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { Icon } from '../../toolkit/icons/Icon';
import { Toggle } from '../../toolkit/toggle/Toggle';
import { type ChannelEntry, findMatch, withoutEmptyFolders } from './channelTree';

interface ListProps {
  /** The ids of the channels that the user follows. */
  followed: string[];
  /** What people search for: the words that answer are marked, and folders are open. */
  query: string;
  onChoose: (id: string, isFollowed: boolean) => void;
}

type EntryProps = ListProps & { entry: ChannelEntry };

function Marked({ title, query }: { title: string; query: string }) {
  const match = query && findMatch(title, query);
  if (!match) return title;
  return title.split(match).map((part, position) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: parts can be alike.
    <Fragment key={position}>
      {position > 0 && <strong>{match}</strong>}
      {part}
    </Fragment>
  ));
}

function Title({ entry, query }: EntryProps) {
  // In this edition a title begins with the place that it is about.
  const isSplit = appEnvironment.getWhitelabelOption('quenlorAdjustments');
  const [first, ...others] = isSplit ? entry.title.split(' - ') : [entry.title];
  return (
    <span className="title">
      <Marked title={first} query={query} />
      {others.length > 0 && (
        <small>
          <Marked title={others.join(' - ')} query={query} />
        </small>
      )}
    </span>
  );
}

function Subscription({ entry: { id, title, subscription }, followed, onChoose }: EntryProps) {
  if (!subscription) return null;
  return (
    <Toggle
      label={title}
      status={followed.includes(id)}
      disabled={subscription === 'forced'}
      updateViaProps
      touchActiveState
      onToggle={(isFollowed) => onChoose(id, isFollowed)}
    />
  );
}

function Folder(props: EntryProps) {
  const { entry, ...list } = props;
  const [isOpen, setOpen] = useState(Boolean(list.query));
  return (
    <li>
      <div className="channel-row">
        <button type="button" aria-expanded={isOpen} onClick={() => setOpen(!isOpen)}>
          <Icon name="next" />
          <Title {...props} />
        </button>
        <Subscription {...props} />
      </div>
      {isOpen && <ChannelList {...list} entries={withoutEmptyFolders(entry.children)} />}
    </li>
  );
}

/** Channels and folders with a switch for each that the user may follow. */
export function ChannelList({ entries, ...list }: ListProps & { entries: ChannelEntry[] }) {
  return (
    <ul className="subscription-list">
      {entries.map((entry) => {
        const props = { ...list, entry };
        if (entry.children) return <Folder key={entry.id} {...props} />;
        return (
          <li key={entry.id}>
            {/* biome-ignore lint/a11y/noLabelWithoutControl: the switch is a button, which labels can hold. */}
            <label className="channel-row">
              <Title {...props} />
              <Subscription {...props} />
            </label>
          </li>
        );
      })}
    </ul>
  );
}
