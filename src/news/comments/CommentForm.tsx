import { type FormEvent, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import type { HypermediaLink } from '../../core/links/HypermediaLink';
import type { Comment } from '../../core/records/comment';
import type { MediaImage } from '../../core/records/media';
import { authMgr } from '../../core/session/authMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import { LegacyUserPicture } from '../../toolkit/avatars/LegacyUserPicture';
import { defaultOnError } from '../../toolkit/ui/failures';
import { useAction } from '../../toolkit/ui/useAction';
import { CommentImageField, CommentImagePreview } from './CommentImageField';
import { type CommentField, CommentTextarea } from './CommentTextarea';
import { focusComment, revealComment } from './revealComment';
import { SmallLoader } from './SmallLoader';
import { noteEmptied } from './storeComment';
import { beginComment, sendWritten, useUnsentComment, type WrittenComment } from './unsentComments';
import { useFileDrop, useImageUpload } from './useImageUpload';
import './commentForm.css';

interface CommentFormProps {
  /** The post or the comment that is answered; for a change the comment itself. */
  parentID: string;
  /** The comment to change; without one the form writes a new one. */
  edited?: Comment;
  /** The new comment answers another one. */
  isReply?: boolean;
  /** Height of the field in pixels while there is little text. */
  defaultHeight: number;
  /** Finds people to mention. */
  accessorLink?: HypermediaLink | null;
  /** Stores what was written and shows it. */
  send: (written: WrittenComment) => Promise<Comment>;
  /** Closes the form of a change that is given up. */
  onCancel?: () => void;
  /** Receives the field for the text. */
  fieldRef?: Ref<HTMLTextAreaElement>;
}

const PICTURE_SIZE = 27;

/** Writes a comment or an answer, or changes one. What is begun and left is there again the next time. */
export function CommentForm(props: CommentFormProps) {
  const { parentID, edited, isReply = false, defaultHeight, accessorLink, send, onCancel, fieldRef } = props;
  const translate = useTranslate();
  const form = useRef<HTMLFormElement>(null);
  const field = useRef<CommentField>(null);
  const submitButton = useRef<HTMLButtonElement>(null);
  const [begun] = useState(() => beginComment(parentID, edited));
  const [isCollapsed, setCollapsed] = useState(isReply && !begun.unsent);
  const [image, setImage] = useState<MediaImage | null>(begun.unsent ? begun.unsent.image : begun.image);
  const [hasSent, setSent] = useState(false);
  const [hasNothingToKeep, addImage] = useUnsentComment(begun, { field, image, setImage });
  const [isUploading, upload, endUpload] = useImageUpload((stored) => {
    flushSync(() => addImage(stored));
    form.current?.scrollIntoView({ block: 'nearest' });
  });
  useImperativeHandle(fieldRef, () => field.current?.element as HTMLTextAreaElement, []);

  const getText = () => field.current?.value.trim() ?? '';
  /** Moves the focus from the form to a comment, unless the writer is elsewhere by now. */
  const moveFocusTo = (id: string) => {
    const { activeElement } = document;
    if (activeElement === document.body || form.current?.contains(activeElement)) focusComment(id);
  };
  const [isSending, submit] = useAction(async () => {
    const written = { text: getText(), image };
    const sentFrom = document.activeElement;
    hasNothingToKeep.current = true;
    setSent(false);
    const { id } = await sendWritten(begun.place, written, send).catch((error) => {
      hasNothingToKeep.current = false;
      throw error;
    });
    if (edited) return moveFocusTo(id);
    hasNothingToKeep.current = false;
    form.current?.reset();
    setImage(null);
    setCollapsed(isReply);
    setSent(true);
    if (isReply) moveFocusTo(id);
    // Who has begun to write something else meanwhile goes on writing.
    else if ([sentFrom, document.body].includes(document.activeElement)) {
      submitButton.current?.focus({ preventScroll: true });
      revealComment(id);
      form.current?.scrollIntoView({ block: 'nearest' });
    }
  });
  const onSubmit = (event: FormEvent) => {
    event.preventDefault();
    if (isUploading) return;
    if (getText()) void submit();
    else defaultOnError(translate('rendering.comments.compose.submit.error'));
  };
  const [isDropzone, dropListeners] = useFileDrop((file) => {
    if (!isUploading && !isSending) void upload(file, 'drop');
  });
  const focusImageField = () => form.current?.querySelector<HTMLElement>('.image-upload-input')?.focus();
  const removeImage = () => {
    setImage(null);
    // The button that had the focus goes with the picture.
    focusImageField();
  };
  const cancel = () => {
    endUpload();
    hasNothingToKeep.current = true;
    moveFocusTo(parentID);
    onCancel?.();
  };

  const user = authMgr.getUser();
  const classes = [
    'comment-form',
    isCollapsed && 'preview',
    edited && 'edit-mode',
    image && 'with-image',
    isUploading && 'uploading',
  ];
  const sendingText = translate('rendering.comments.compose.submit.loading');
  const submitText = translate(edited ? 'save' : 'rendering.comments.compose.submit');
  return (
    <form ref={form} className={classes.filter(Boolean).join(' ')} onSubmit={onSubmit} {...dropListeners}>
      {isReply && user && <LegacyUserPicture user={user} size={PICTURE_SIZE} />}
      <div className="comment-field">
        <CommentTextarea
          ref={field}
          isReply={isReply}
          defaultValue={edited?.text}
          accessorLink={accessorLink}
          defaultHeight={defaultHeight}
          autoFocus={edited !== undefined}
          readOnly={isSending}
          onFocus={() => setCollapsed(false)}
          onChange={({ target }) => {
            // Who types over the whole text leaves the first letter of another one.
            if (!edited && target.value.trim().length < 2) noteEmptied(parentID);
          }}
        />
        {image && (
          <CommentImagePreview
            image={image}
            getCaption={() => field.current?.element.value ?? ''}
            isLocked={isSending}
            onRemove={removeImage}
          />
        )}
        <div className="comment-tools">
          <CommentImageField
            isUploading={isUploading}
            isLocked={isSending}
            isDropzone={isDropzone}
            upload={upload}
            onEnd={() => {
              endUpload();
              focusImageField();
            }}
          />
          {edited && (
            <button type="reset" className="cancel-edit light neutral" onClick={cancel}>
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
      {/* The comment itself appears elsewhere on the page. */}
      <span className="comment-sent" role="status">
        {hasSent && translate('rendering.comments.compose.submit.done')}
      </span>
    </form>
  );
}
