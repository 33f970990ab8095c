/*
 * Shows the picture chosen for a comment, with a button that hands its removal to the owner
 * through onRemove.
 */
import type { MediaImage } from '../../core/records/media';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import { CommentImage } from './CommentImage';

interface CommentImagePreviewProps {
  image: MediaImage;
  /**
   * A function rather than a string, so the caption is read when the picture is opened and not
   * when it is rendered.
   */
  getCaption: () => string;
  onRemove: () => void;
}

/** The picture that will be sent with a comment. */
export function CommentImagePreview({ image, getCaption, onRemove }: CommentImagePreviewProps) {
  const label = useTranslate()('rendering.comments.compose.upload.remove');
  return (
    <div className="image-upload-preview">
      <CommentImage image={image} getCaption={getCaption} />
      <button type="button" className="remove-action" title={label} aria-label={label} onClick={onRemove}>
        <Icon name="trash" />
      </button>
    </div>
  );
}
