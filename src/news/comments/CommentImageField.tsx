import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { getRuntime } from '../../core/slots/runtimeSlot';
import { Icon } from '../../toolkit/icons/Icon';
import { SmallLoader } from './SmallLoader';
import type { UploadImage } from './useImageUpload';

interface CommentImageFieldProps {
  isUploading: boolean;
  /** Files are held over the form. */
  isDropzone: boolean;
  upload: UploadImage;
}

/** Adds a picture to the comment that is being written. */
export function CommentImageField({ isUploading, isDropzone, upload }: CommentImageFieldProps) {
  const translate = useTranslate();
  const description = isDropzone ? '.drop' : vel.mobile ? '' : '.desktop';
  const pick = () => {
    if (!isUploading) getRuntime().requestFile({ type: 'image' }, (file) => void upload(file, 'click'));
  };
  return (
    <div className={isDropzone ? 'image-upload-area dropzone' : 'image-upload-area'}>
      {isUploading ? <SmallLoader /> : <Icon name="picture" />}
      <span
        className="image-upload-descr"
        // biome-ignore lint/security/noDangerouslySetInnerHtml: the client's own text underlines a word.
        dangerouslySetInnerHTML={{ __html: translate(`rendering.comments.compose.upload${description}`) }}
      />
      <button
        type="button"
        className="image-upload-input"
        aria-label={translate('rendering.comments.compose.upload')}
        // A disabled button would lose the keyboard's focus.
        aria-disabled={isUploading}
        onClick={pick}
      />
    </div>
  );
}
