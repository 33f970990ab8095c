import type { KeyboardEvent, MouseEvent } from 'react';
import type { ImageVariant, MediaImage } from '../../core/records/media';
import { useTranslate } from '../../core/slots/i18nSlot';
import { limitText } from '../../toolkit/text/limitText';
import { openPhotos } from '../../toolkit/viewers/photo/openPhotos';

/** The size of a comment's picture that stands beside the text, and the one that fills the screen; nothing without both. */
export function getImageVariants(
  image?: MediaImage | null,
): { preview: ImageVariant; full: ImageVariant } | undefined {
  const { compact, original, original_scaled } = image ?? {};
  const preview = compact ?? original_scaled ?? original;
  const full = original_scaled ?? original ?? compact;
  return preview?.url && full?.url ? { preview, full } : undefined;
}

interface CommentImageProps {
  image: MediaImage;
  /** What stands below the picture when it fills the screen. */
  getCaption: () => string;
}

/** The picture of a comment; opens in the photo viewer. */
export function CommentImage({ image, getCaption }: CommentImageProps) {
  const translate = useTranslate();
  const variants = getImageVariants(image);
  if (!variants) return null;
  const { preview, full } = variants;
  const open = (event: MouseEvent | KeyboardEvent) => {
    if ('key' in event && event.key !== 'Enter') return;
    const title = limitText(getCaption().trim(), 300) || null;
    void openPhotos([{ src: full.url, w: full.width, h: full.height, title }]);
  };
  // Known before the picture has loaded, so that nothing moves then.
  const { width, height } = preview;
  const ratio = width && height && width / height;
  const style = ratio
    ? { width: `min(${width}px, var(--comment-image-height) * ${ratio})`, aspectRatio: ratio }
    : undefined;
  // Unlike a button it leaves the space key to scrolling.
  const opening = { role: 'button', tabIndex: 0, onClick: open, onKeyDown: open };
  return (
    <div className="comment-image">
      <img src={preview.url} style={style} alt={translate('rendering.comments.image.open')} {...opening} />
    </div>
  );
}
