import { type FormEvent, useRef, useState } from 'react';
import { decodeHTML } from '../../core/dom/htmlText';
import type { Comment } from '../../core/records/comment';
import type { MediaImage } from '../../core/records/media';
import { authMgr } from '../../core/session/authMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import { LegacyUserPicture } from '../../toolkit/avatars/LegacyUserPicture';
import { Icon } from '../../toolkit/icons/Icon';
import { Loader } from '../../toolkit/loader/Loader';
import { defaultOnError } from '../../toolkit/ui/failures';
import { useAction } from '../post/useAction';
import { CommentImage } from './CommentImage';
import { CommentImageField } from './CommentImageField';
import { CommentTextarea } from './CommentTextarea';
import type { CommentThread } from './CommentThread';
import { createComment, updateComment } from './sendComment';
import { smallSpinner } from './smallSpinner';
import { toMarkup } from './toMarkup';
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
  const { isReplyThread } = thread.options;
  const form = useRef<HTMLFormElement>(null);
  const textarea = useRef<HTMLTextAreaElement>(null);
  const submitButton = useRef<HTMLButtonElement>(null);
  const [isCollapsed, setCollapsed] = useState(isReplyThread && !comment);
  const [image, setImage] = useState<MediaImage | null>(comment?.image ?? null);
  const [isUploading, upload] = useImageUpload(setImage);
  const [isDropzone, dropListeners] = useFileDrop((file) => !isUploading && void upload(file, 'drop'));
  const getText = () => textarea.current?.value.trim() ?? '';

  /** Moves the focus on from what disappears. */
  const leave = (place?: HTMLElement | null) => {
    const { activeElement } = document;
    if (activeElement === document.body || form.current?.contains(activeElement)) place?.focus();
  };
  const endEdit = () => {
    leave(form.current?.closest<HTMLElement>('.comment'));
    thread.change({ editedID: undefined });
  };
  const [isSending, send] = useAction(async () => {
    const written = { text: toMarkup(getText()), image };
    if (comment) {
      const article = form.current?.closest<HTMLElement>('.comment');
      await updateComment(thread, comment, written);
      leave(article);
      return;
    }
    const { id } = await createComment(thread, written);
    form.current?.reset();
    setImage(null);
    setCollapsed(isReplyThread);
    const reply =
      isReplyThread && document.querySelector<HTMLElement>(`[data-comment-id="${CSS.escape(id)}"]`);
    leave(reply || submitButton.current);
  });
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
      {isReplyThread && user && <LegacyUserPicture user={user} size={PICTURE_SIZE} />}
      <div className="comment-field">
        <CommentTextarea
          ref={(field) => {
            textarea.current = field;
            if (!comment) thread.composeField = field;
          }}
          isReply={isReplyThread}
          defaultValue={decodeHTML(comment?.text)}
          defaultHeight={isReplyThread ? 60 : 80}
          autoFocus={comment !== undefined}
          readOnly={isSending}
          onFocus={() => setCollapsed(false)}
        />
        {image && (
          <div className="image-upload-preview">
            <CommentImage image={image} getCaption={getText} />
            <button
              type="button"
              className="remove-action"
              title={translate('rendering.comments.compose.upload.remove')}
              aria-label={translate('rendering.comments.compose.upload.remove')}
              onClick={() => setImage(null)}
            >
              <Icon name="trash" />
            </button>
          </div>
        )}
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
            {isSending && <Loader spinOptions={smallSpinner} />}
            {isSending ? sendingText : submitText}
          </button>
        </div>
      </div>
    </form>
  );
}
