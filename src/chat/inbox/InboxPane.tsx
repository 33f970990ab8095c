/*
 * Draws the list side of a chat with React: a header with the list chooser on desktops, then the
 * conversations and the texts for screen readers. It keeps no state of its own. What it shows is
 * read from the inbox, its current list and that list's loader at each render, and a choice of
 * list or row goes up to the inbox, which has to bring the change about.
 */
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { Spoken } from '../../toolkit/spoken/Spoken';
import { type ChangingState, useChanges } from '../ChangingState';
import { ConversationList } from '../list/ConversationList';
import { ConversationListChooser, type ListName } from '../list/ConversationListChooser';
import type { InboxList } from './InboxList';
import './inbox.css';

interface ShownInbox extends ChangingState {
  readonly list: InboxList;
  /** The open conversation. */
  readonly _activeConversationID?: string;
  /** Begins a new conversation; missing for those who may only read. */
  readonly onCreate?: () => void;
  changeList(name: ListName): void;
  choose(conversationID: string): void;
}

/** The list side of a chat; desktops have a header above the conversations. */
export function InboxPane({ inbox }: { inbox: ShownInbox }) {
  useChanges(inbox);
  const { list, onCreate } = inbox;
  return (
    <>
      {!vel.mobile && (
        <div className="header">
          <ConversationListChooser selected={list.name} onChange={(name) => inbox.changeList(name)} />
          {onCreate && <CreateButton onCreate={onCreate} />}
        </div>
      )}
      <Conversations key={list.name} inbox={inbox} list={list} />
    </>
  );
}

/**
 * InboxPane keys this by the list's name, so a switch between inbox and archive mounts it afresh
 * and nothing React holds for one list carries over to the other.
 */
function Conversations({ inbox, list }: { inbox: ShownInbox; list: InboxList }) {
  const { loader, place, hasFailed, index, news } = list;
  // Both are needed: the rows, news and failure come from the list, while isAwaited and
  // isLoadingMore are read from the loader.
  useChanges(list);
  useChanges(loader);
  return (
    <>
      <ConversationList
        conversations={index.getSorted()}
        selectedID={inbox._activeConversationID}
        onSelect={(id) => inbox.choose(id)}
        pages={list}
        place={place}
        isAwaited={loader.isAwaited}
        isLoadingMore={loader.isLoadingMore}
        onRetry={hasFailed ? () => void list.load() : undefined}
      />
      {/* The list says nothing by itself, for each message gives it another order. */}
      <Spoken>
        {news.map(({ id, text }) => (
          <p key={id}>{text}</p>
        ))}
      </Spoken>
    </>
  );
}

function CreateButton({ onCreate }: { onCreate: () => void }) {
  const translate = useTranslate();
  return (
    <button
      type="button"
      className="light no-styles vel-icon create-conversation"
      aria-label={translate('widget.chat.conversation.create.label')}
      onClick={onCreate}
    >
      {IconGlyph.edit2}
    </button>
  );
}
