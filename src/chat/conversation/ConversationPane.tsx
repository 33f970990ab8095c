import { createRef, useRef } from 'react';
import type { Conversation } from '../../core/records/conversation';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { Loader } from '../../toolkit/loader/Loader';
import { ChangingState, useChanges } from '../ChangingState';
import { ComposeArea } from '../composer/ComposeArea';
import { Draft } from '../composer/Draft';
import { getDraft } from '../composer/drafts';
import { isTemporary } from '../records/conversations';
import { useQuietLoading } from '../useQuietLoading';
import { MessageList } from './MessageList';
import type { OpenConversation } from './OpenConversation';
import { getHeaderContent } from './PhoneHeader';
import './conversation.css';

interface ConversationPaneProps {
  /** Missing while no conversation is open. */
  open?: OpenConversation;
  openSettings: () => void;
}

/** Stand for a conversation that is missing: nothing changes or is written there. */
const nothing = new ChangingState();
/**
 * Made once for the module, so each render without a conversation gets the same draft and not a
 * new one.
 */
const noDraft = new Draft();
const noField = createRef<HTMLTextAreaElement>();

/** One conversation: its messages and the field for the next one, and on desktops its header. */
export function ConversationPane({ open, openSettings }: ConversationPaneProps) {
  useChanges(open ?? nothing);
  const messages = useRef<HTMLDivElement>(null);
  useQuietLoading(messages, open?.isAwaited ?? true);
  // An open conversation may have an ID but no record yet. Then there is no desktop header, and
  // the field works with the empty draft.
  const { conversation, conversationID } = open ?? {};
  // This is the draft that sendDraft() works on too, so what is written outlives this component.
  // Its key, like the conversation ID for the messages, makes React mount a new part for another
  // conversation, and no state moves over from the one before.
  const draft = conversation ? getDraft(conversation) : noDraft;
  return (
    <>
      {!vel.mobile && conversation && (
        <DesktopHeader conversation={conversation} openSettings={openSettings} />
      )}
      {/* On phones the element around it becomes a dialog, which wouldn't announce new messages. */}
      <div ref={messages} className="page-content scrolling" role={vel.mobile ? 'log' : undefined}>
        {open && <Messages key={conversationID} open={open} />}
      </div>
      <ComposeArea
        key={draft.key}
        conversation={conversation}
        draft={draft}
        field={open?.field ?? noField}
        isOver={open?.isOver ?? false}
        onFailure={() => void open?.update()}
      />
    </>
  );
}

function Messages({ open }: { open: OpenConversation }) {
  const { conversation, conversationID, isAwaited, firstNew, place } = open;
  // An empty array of messages counts as known and gives an empty list, not an error. A temporary
  // conversation may have no messages at all: it shows the loader while something is awaited and
  // the list after that.
  const isKnown = conversation?.messages ?? (isTemporary(conversationID) && !isAwaited);
  if (conversation && isKnown)
    return <MessageList conversation={conversation} firstNew={firstNew} place={place} />;
  // Reached only while the messages aren't known, so a later load that fails leaves those already
  // shown in place. The button starts a load that isn't silent.
  return isAwaited ? <Loader /> : <ErrorBlankSlate onReloadClick={() => void open.refresh()} />;
}

/** The line above a conversation on desktops. */
function DesktopHeader({
  conversation,
  openSettings,
}: Pick<ConversationPaneProps, 'openSettings'> & { conversation: Conversation }) {
  const translate = useTranslate();
  const { title, type, glyph } = getHeaderContent(conversation);
  return (
    <div className="header">
      <strong className="user-name">{title}</strong>
      <span className={`info ${type === 'direct' ? 'internal-link' : 'edit-group'}`}>
        <button
          type="button"
          className="light right vel-icon no-styles"
          aria-label={translate('widget.chat.conversation.settings')}
          onClick={openSettings}
        >
          {glyph}
        </button>
      </span>
    </div>
  );
}
