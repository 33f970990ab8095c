/*
 * Renders the line below a comment, where each part appears only if the model allows it and the
 * host offers it. The same set of offers drives both the class names and the elements, so styles
 * can rely on what is present. Translating runs through the link store, and its answer goes back
 * to the host, which shows the new state.
 */
import type { ReactNode } from 'react';
import { linkStore } from '../../core/links/LinkStore';
import type { Comment } from '../../core/records/comment';
import { useTranslate } from '../../core/slots/i18nSlot';
import { useToday } from '../../toolkit/dates/followTime';
import { Icon } from '../../toolkit/icons/Icon';
import { useAction } from '../../toolkit/ui/useAction';
import type { CommentProps } from './CommentHost';
import { CommentLikes } from './CommentLikes';
import { SmallLoader } from './SmallLoader';

interface CommentFooterProps extends CommentProps {
  parentNote?: ReactNode;
}

/** Below a comment: translation, likes, the way to answer, the date and what the comment answers. */
export function CommentFooter({ comment, host, parentNote }: CommentFooterProps) {
  const translate = useTranslate();
  useToday();
  const { raw, creationDate, allowsTranslation, allowsRetranslation, allowsLikes, allowsReplies } = comment;
  // The model is asked first, so the host hears only about actions that the comment allows.
  // Translating and retranslating both ask the host about 'translate': one refusal there removes
  // both.
  const offers = {
    translating: allowsTranslation && host.offers('translate', comment),
    retranslating: allowsRetranslation && host.offers('translate', comment),
    liking: allowsLikes && host.offers('like', comment),
    replying: allowsReplies && host.offers('reply', comment),
    date: creationDate,
    parent: parentNote,
  };
  // Any truthy value counts, not just true. A comment that can be answered and has a date but no
  // parent note gets with-replying and with-date.
  const classes = Object.entries(offers).flatMap(([name, isOffered]) => (isOffered ? `with-${name}` : []));
  return (
    <small className={['comment-footer', ...classes].join(' ')}>
      {(offers.translating || offers.retranslating) && <CommentTranslation comment={comment} host={host} />}
      {offers.liking && <CommentLikes comment={comment} host={host} />}
      {offers.replying && (
        <button type="button" className="action-reply" onClick={() => host.reply(raw)}>
          {translate('rendering.comments.actions.replying')}
        </button>
      )}
      {creationDate && (
        <time className="published" dateTime={raw.created}>
          {creationDate}
        </time>
      )}
      {parentNote}
    </small>
  );
}

/** Shows a comment in the reader's language, or as it was written. */
function CommentTranslation({ comment, host }: CommentProps) {
  const translate = useTranslate();
  // Retranslating wins if the comment allows both, so there is one button at most.
  const action = comment.allowsRetranslation ? 'retranslate' : 'translate';
  const [isRunning, change] = useAction(async () => {
    // An answer that is empty or of another entity type leaves the shown comment as it is.
    const answer = await linkStore.performActionPromise<Comment>(comment.raw, action);
    if (answer?.entityType === 'comment') host.replace(answer, action);
  });
  return (
    <button type="button" className={`action-${action}`} aria-disabled={isRunning} onClick={change}>
      {isRunning ? <SmallLoader /> : <Icon name="world" />}{' '}
      {translate(`rendering.comments.actions.${action}`)}
    </button>
  );
}
