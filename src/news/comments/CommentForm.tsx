import { type FormEvent, useMemo, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { linkStore } from '../../core/links/LinkStore';
import type { Comment } from '../../core/records/comment';
import type { MediaImage } from '../../core/records/media';
import { authMgr } from '../../core/session/authMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import { LegacyUserPicture } from '../../toolkit/avatars/LegacyUserPicture';
import { defaultOnError } from '../../toolkit/ui/failures';
import { useAction } from '../../toolkit/ui/useAction';
import { CommentImageField } from './CommentImageField';
import { CommentImagePreview } from './CommentImagePreview';
import { CommentTextarea } from './CommentTextarea';
import type { CommentThread } from './CommentThread';
import { readCommentText, writeCommentText } from './commentText';
import { focusComment } from './focusComment';
import { SmallLoader } from './SmallLoader';
import { createComment, updateComment } from './sendComment';
import { unsentComments } from './unsentComments';
import { useFileDrop } from './useFileDrop';
import { useImageUpload } from './useImageUpload';

interface CommentFormProps {
  thread: CommentThread;
  /** The comment to change; without one the form writes a new one. */
  comment?: Comment;
}

const PICTURE_SIZE = 27;

/** Writes a comment or a reply, or changes one. */
export function CommentForm({ thread, comment }: CommentFormProps) {
  const translate = useTranslate();
  const { isReplyThread, parentID = '' } = thread.options;
  const form = useRef<HTMLFormElement>(null);
  const textarea = useRef<HTMLTextAreaElement>(null);
  const submitButton = useRef<HTMLButtonElement>(null);
  const [begun] = useState(() => comment ?? unsentComments.take(parentID));
  const [isCollapsed, setCollapsed] = useState(isReplyThread && !begun);
  const [image, setImage] = useState<MediaImage | null>(begun?.image ?? null);
  const [isUploading, upload] = useImageUpload((stored) => {
    flushSync(() => setImage(stored));
    form.current?.scrollIntoView({ block: 'nearest' });
  });
  const [isDropzone, dropListeners] = useFileDrop((file) => !isUploading && void upload(file, 'drop'));
  const [{ text, mentions }] = useState(() => readCommentText(begun?.text));
  const accessorLink = useMemo(
    () => linkStore.getAction(comment?.parent, 'accessors') ?? thread.options.accessorLink,
    [comment, thread],
  );
  const getText = () => textarea.current?.value.trim() ?? '';

  /** The focus goes to the comment unless the reader has moved on. */
  const leave = (id: string) => {
    const { activeElement } = document;
    if (activeElement === document.body || form.current?.contains(activeElement)) focusComment(id);
  };
  const endEdit = () => {
    if (comment) leave(comment.id);
    thread.change({ editedID: undefined });
  };
  const [isSending, send] = useAction(async () => {
    const written = { text: writeCommentText(getText(), mentions), image };
    if (comment) {
      await updateComment(thread, comment, written);
      leave(comment.id);
      return;
    }
    const sentFrom = document.activeElement;
    const { id } = await createComment(thread, written).catch((error) => {
      if (!form.current?.isConnected) unsentComments.keep(parentID, written);
      throw error;
    });
    form.current?.reset();
    setImage(null);
    setCollapsed(isReplyThread);
    if (isReplyThread) leave(id);
    // Who has begun to write something else meanwhile goes on writing.
    else if ([sentFrom, document.body].includes(document.activeElement)) submitButton.current?.focus();
  });
  const removeImage = () => {
    setImage(null);
    // The button that had the focus goes with the picture.
    form.current?.querySelector<HTMLElement>('.image-upload-input')?.focus();
  };
  const submit = (event: FormEvent) => {
    event.preventDefault();
    if (isUploading) return;
    if (getText()) void send();
    else defaultOnError(translate('rendering.comments.compose.submit.error'));
  };

  const user = authMgr.getUser();
  const classes = [
    'comment-form',
    isCollapsed && 'preview',
    comment && 'edit-mode',
    image && 'with-image',
    isUploading && 'uploading',
  ];
  const sendingText = translate('rendering.comments.compose.submit.loading');
  const submitText = translate(comment ? 'save' : 'rendering.comments.compose.submit');
  return (
    <form ref={form} className={classes.filter(Boolean).join(' ')} onSubmit={submit} {...dropListeners}>
      {/* A comment that is edited shows its writer itself. */}
      {isReplyThread && !comment && user && <LegacyUserPicture user={user} size={PICTURE_SIZE} />}
      <div className="comment-field">
        <CommentTextarea
          ref={(field) => {
            textarea.current = field;
            if (!comment) thread.composeField = field;
          }}
          isReply={isReplyThread}
          defaultValue={text}
          accessorLink={accessorLink}
          onMention={(label, user) => mentions.set(label, user.id)}
          defaultHeight={isReplyThread ? 60 : 80}
          autoFocus={comment !== undefined}
          readOnly={isSending}
          onFocus={() => setCollapsed(false)}
        />
        {image && <CommentImagePreview image={image} getCaption={getText} onRemove={removeImage} />}
        <div className="comment-tools">
          <CommentImageField isUploading={isUploading} isDropzone={isDropzone} upload={upload} />
          {comment && (
            <button type="reset" className="cancel-edit light neutral" onClick={endEdit}>
              {translate('rendering.comments.compose.cancel')}
            </button>
          )}
          <button
            ref={submitButton}
            type="submit"
            className="save-comment button"
            // A disabled button would lose the keyboard's focus.
            aria-disabled={isSending || isUploading}
          >
            {isSending && <SmallLoader />}
            {isSending ? sendingText : submitText}
          </button>
        </div>
      </div>
    </form>
  );
}
