/*
 * Shows small parts that pages share: actors and conversation pictures, the switch for a feed's
 * form, the notice for content that failed to load, and the group chooser. The records are built
 * once when the module loads, and the chooser's groups are put into the query cache at the same
 * moment. Only the feed's form is live state, which the switch reads and changes through a
 * context.
 */
import { useState } from 'react';
import { queryClient } from '../../core/cache/queryClient';
import type { Conversation } from '../../core/records/conversation';
import type { FeedType } from '../../core/records/menu';
import type { Group } from '../../core/records/user';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { FeedTypeContext } from '../../toolkit/frame/FeedTypeContext';
import { FeedTypeSwitch } from '../../toolkit/frame/FeedTypeSwitch';
import { GroupChooser } from '../../toolkit/groups/GroupChooser';
import { renderActor } from '../../toolkit/names/actor';
import { getConversationPic } from '../../toolkit/names/pictures';
import { Element } from '../Element';
import { Example } from '../Example';

export const title = 'Parts of pages';

/**
 * The id links three places: the conversations' participant, the key of the cached groups and the
 * user given to GroupChooser.
 */
const ada = {
  id: '5f0c1',
  firstName: 'Ada',
  lastName: 'Lindqvist',
  position: 'Shift lead',
  location: 'Kassel',
};
/**
 * The name also serves as id, so two conversations of one name would share an id.
 */
const conversation = (type: Conversation['type'], name: string): Conversation => ({
  id: name,
  type,
  installationID: 'chat',
  participantIDs: ['5f0c1'],
  meta: { title: name },
  created: '',
});
const group = (id: string, name: string, type?: string): Group => ({ id, name, lastName: name, type });

const groups = [
  group('1', 'Football on Thursdays'),
  group('2', 'Car pool Kassel'),
  group('3', 'Everybody in assembly', 'conditional'),
];
// Must run before GroupChooser mounts, so that its groups can come from the cache. The trailing
// undefined counts: a key of two parts would be a different entry.
queryClient.setQueryData(['groups', ada.id, undefined], groups);

export default function PageParts() {
  // Held here because FeedTypeContext needs the value and its setter together; without the setter
  // the switch could not change anything.
  const [feedType, setFeedType] = useState<FeedType>('dashboard');
  return (
    <>
      <Example name="People and conversations">
        <Element make={() => renderActor(ada, { withImage: true, imageSize: 40, withSubtitle: true })} />
        <Element make={() => renderActor(ada, { withImage: true, imageSize: 28, linkAll: true })} />
        <Element make={() => renderActor(ada, { withImage: true, imageSize: 28, separate: true })} />
        <Element make={() => getConversationPic(conversation('group', 'Night shift'), 40)} />
        <Element make={() => getConversationPic(conversation('direct', 'Ada Lindqvist'), 40)} />
      </Example>
      <Example name="Choice of a feed’s form">
        <FeedTypeContext value={{ feedType, setFeedType }}>
          <FeedTypeSwitch />
        </FeedTypeContext>
      </Example>
      <Example name="Content that could not be loaded">
        <ErrorBlankSlate onReloadClick={() => {}} />
      </Example>
      <Example name="Choice of groups">
        <div style={{ width: 360, maxWidth: '100%' }}>
          <GroupChooser user={{ id: ada.id, groupIDs: ['1', '3'] }} onSave={() => {}} />
        </div>
      </Example>
    </>
  );
}
