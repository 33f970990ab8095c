import { sanitize } from '../../core/dom/sanitize';
import type { MediaImage } from '../../core/records/media';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { getRuntime } from '../../core/slots/runtimeSlot';
import { Icon } from '../../toolkit/icons/Icon';
import { EndUploadButton } from '../../toolkit/upload/EndUploadButton';
import { CommentImage } from './CommentImage';
import { SmallLoader } from './SmallLoader';
import type { UploadImage } from './useImageUpload';

interface CommentImageFieldProps {
  isUploading: boolean;
  /** The comment is on its way and can't be changed. */
  isLocked: boolean;
  /** Files are held over the form. */
  isDropzone: boolean;
  upload: UploadImage;
  /** Gives the upload up. */
  onEnd: () => void;
}

/** Adds a picture to the comment that is being written. */
export function CommentImageField({
  isUploading,
  isLocked,
  isDropzone,
  upload,
  onEnd,
}: CommentImageFieldProps) {
  const translate = useTranslate();
  const kind = isDropzone ? '.drop' : vel.mobile ? '' : '.desktop';
  const isBusy = isUploading || isLocked;
  const pick = () => {
    if (!isBusy) getRuntime().requestFile({ type: 'image' }, (file) => void upload(file, 'click'));
  };
  return (
    <div className={isDropzone ? 'image-upload-area dropzone' : 'image-upload-area'}>
      {isUploading ? <SmallLoader /> : <Icon name="picture" />}
      <span
        className="image-upload-descr"
        // biome-ignore lint/security/noDangerouslySetInnerHtml: the client's own text underlines a word.
        dangerouslySetInnerHTML={{
          __html: isUploading ? '' : sanitize(translate(`rendering.comments.compose.upload${kind}`)),
        }}
      />
      <button
        type="button"
        className="image-upload-input"
        aria-label={translate('rendering.comments.compose.upload')}
        // A disabled button would lose the keyboard's focus.
        aria-disabled={isBusy}
        onClick={pick}
      />
      {isUploading && <EndUploadButton onClick={onEnd} />}
    </div>
  );
}

interface CommentImagePreviewProps {
  image: MediaImage;
  getCaption: () => string;
  isLocked: boolean;
  onRemove: () => void;
}

/** The picture that will be sent with a comment. */
export function CommentImagePreview({ image, getCaption, isLocked, onRemove }: CommentImagePreviewProps) {
  const label = useTranslate()('rendering.comments.compose.upload.remove');
  return (
    <div className="image-upload-preview">
      <CommentImage image={image} getCaption={getCaption} />
      <button
        type="button"
        className="remove-action"
        title={label}
        aria-label={label}
        aria-disabled={isLocked}
        onClick={isLocked ? undefined : onRemove}
      >
        <Icon name="trash" />
      </button>
    </div>
  );
}
