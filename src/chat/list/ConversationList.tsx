/*
 * Fills the generic List with conversation rows and decides what stands after them: a loader, an
 * error that offers another try, or a text for an empty list. Nothing is sorted here, so the order
 * is the one the caller passes. Selection, paging and the reading place go through to List
 * untouched.
 */
import type { Conversation } from '../../core/records/conversation';
import { zarn } from '../../core/registry/zarn';
import { useTranslate } from '../../core/slots/i18nSlot';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { Loader } from '../../toolkit/loader/Loader';
import type { ReadingPlace } from '../ReadingPlace';
import { ConversationRow } from './ConversationRow';
import { List } from './List';
import type { Pages } from './useNextPage';
import './conversationList.css';

interface ConversationListProps {
  conversations: Conversation[];
  selectedID?: string;
  onSelect: (id: string) => void;
  pages: Pages;
  place: ReadingPlace;
  isAwaited: boolean;
  isLoadingMore: boolean;
  /** Tries again what has failed, when that has left the list empty. */
  onRetry?: () => void;
}

/** The conversations of an inbox or archive, the newest first. */
export function ConversationList(props: ConversationListProps) {
  const { conversations, isAwaited, isLoadingMore, onRetry, ...others } = props;
  const translate = useTranslate();
  // An empty list counts as empty only once no answer is awaited; otherwise the blank slate would
  // show during the first load. Then onRetry chooses between the error and the plain text.
  const isEmpty = !conversations.length && !isAwaited;
  // Awaiting an answer shows the loader only while there are no rows, so a list of 15 that is
  // loaded again keeps its look. Loading a further page shows it in any case.
  const showsLoader = isLoadingMore || (!conversations.length && isAwaited);
  return (
    <List
      {...others}
      entries={conversations}
      dataKeySuffix="conversation-id"
      renderRow={(conversation, attributes) => (
        <ConversationRow key={conversation.id} conversation={conversation} attributes={attributes} />
      )}
    >
      {showsLoader && <Loader className="list-loader" />}
      {isEmpty && onRetry && <ErrorBlankSlate onReloadClick={onRetry} />}
      {isEmpty && !onRetry && <div className="blank-slate">{translate('widget.chat.inbox.blankslate')}</div>}
    </List>
  );
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.ui.widget.chatcomponents.ConversationList': typeof ConversationList;
  }
}
zarn.setModule('corvane.ui.widget.chatcomponents.ConversationList', ConversationList);
