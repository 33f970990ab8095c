/*
 * Draws those messages of a conversation that have at least one part to show, or a blank slate
 * when none is left. The scrolling element is shared through one ref by the reading place and the
 * video handler. Clicks and keys are caught on that element, not in each message, and sorted by
 * what lies under the event's target. Where the line for new messages goes depends on the key that
 * the caller passes in.
 */
import { Fragment, type MouseEvent, type SyntheticEvent, useEffect, useRef } from 'react';
import type { Conversation, Message } from '../../core/records/conversation';
import { authMgr } from '../../core/session/authMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import { useToday } from '../../toolkit/dates/followTime';
import { ErrorBoundary } from '../../toolkit/frame/ErrorBoundary';
import { nameConversation } from '../../toolkit/names/names';
import { VideoElementHandler } from '../../toolkit/viewers/video/VideoElementHandler';
import { type ReadingPlace, useReadingPlace } from '../ReadingPlace';
import { getPartKind, getParts } from '../records/messageParts';
import { getMessageKey, isOwn } from '../records/messages';
import { MessageView } from './MessageView';
import { openImage, openMessageLink } from './openMessageParts';
import './messages.css';

/** After a longer pause, a message stands for itself. */
const PAUSE_MS = 3 * 60_000;

interface MessageListProps {
  conversation: Conversation;
  /** The first message that was new when its reader came. */
  firstNew?: string;
  place: ReadingPlace;
}

/** Whether somebody wrote both messages in a row; then one picture and one time do for them. */
function isContinued(message: Message, next?: Message): boolean {
  if (!next) return false;
  const pause = Date.parse(next.created) - Date.parse(message.created);
  // Messages sent 2:59 apart give 179,000 ms and belong together; at exactly 3:00 they part. A
  // date that can't be parsed gives NaN, which is never less, so the messages stay apart.
  return message.senderID === next.senderID && pause < PAUSE_MS;
}

/** The messages of a conversation, the oldest first, with a line above the new ones. */
export function MessageList({ conversation, firstNew, place }: MessageListProps) {
  const list = useRef<HTMLDivElement>(null);
  useReadingPlace(place, list);
  useEffect(() => {
    // An effect runs after React has set the ref, so the list is there. The selector needs the
    // class names that MessagePartView gives its video parts.
    const videos = new VideoElementHandler(list.current, '.part.type-video div.video:not(.replaced)');
    return () => videos.dispose();
  }, []);

  // A link wins over a picture. Keys go straight to open, since browsers turn Enter on a focused
  // link into a click, which ends up here.
  const follow = (event: MouseEvent<HTMLElement>) => {
    const link = (event.target as Element).closest<HTMLAnchorElement>('.part a');
    if (link) openMessageLink(event.nativeEvent, link);
    else open(event);
  };
  const open = ({ target, nativeEvent, currentTarget }: SyntheticEvent<HTMLElement>) => {
    const image = (target as Element).closest<HTMLElement>('.type-image img');
    if (image && authMgr.isClient()) openImage(nativeEvent, image, currentTarget);
  };

  // Filtered before anything is compared, so index and next count only what is drawn: a message
  // without visible parts neither breaks a run nor takes the place above the line.
  const shown = (conversation.messages?.data ?? []).filter((message) => getParts(message).some(getPartKind));
  // MessageView is memoized and doesn't read this value; a new one is what makes it render again
  // and format its time anew.
  const today = useToday();
  return (
    // biome-ignore lint/a11y/useSemanticElements: messages have these elements.
    <div ref={list} className="scroller" role="list" onClick={follow} onKeyDown={open}>
      {shown.map((message, index) => {
        const key = getMessageKey(message);
        const next = shown[index + 1];
        // The line ends a run, even when the same author wrote on within the pause.
        const isBeforeLine = next && getMessageKey(next) === firstNew;
        return (
          <Fragment key={key}>
            {index > 0 && key === firstNew && <NewMessagesLine />}
            <ErrorBoundary of={message}>
              <MessageView
                message={message}
                isInGroup={conversation.type === 'group'}
                isNew={!isOwn(message) && !message.isRead}
                isContinued={!isBeforeLine && isContinued(message, next)}
                today={today}
              />
            </ErrorBoundary>
          </Fragment>
        );
      })}
      {!shown.length && <BlankSlate conversation={conversation} />}
    </div>
  );
}

/** Marks for the eye where the new messages begin. */
function NewMessagesLine() {
  const translate = useTranslate();
  return (
    <>
      {/* biome-ignore lint/a11y/useHeadingContent: each message says for itself that it is new. */}
      <h2 className="unread-separator" aria-hidden>
        <span>{translate('widget.chat.conversation.unread-separator')}</span>
      </h2>
    </>
  );
}

function BlankSlate({ conversation }: Pick<MessageListProps, 'conversation'>) {
  const translate = useTranslate();
  const text = 'widget.chat.conversation.blankslate';
  const fallback = conversation.type === 'group' ? translate(`${text}.group`) : undefined;
  const name = nameConversation(conversation, { fallback, noTrailingWhitespace: true });
  return <div className="blankslate">{translate(text, name)}</div>;
}
