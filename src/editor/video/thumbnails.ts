import type { Size } from '../../core/dom/mediaUtil';
import type { ImageVariant, MediaRecord } from '../../core/records/media';
import { getPreviewSize, resizeImage } from '../../toolkit/images/imageAddresses';
import { FileUpload } from '../../toolkit/upload/FileUpload';
import type { VideoStepOwner } from './VideoStep';

/** How frames of videos and their preview images are stored. */
const storedForm = { cMode: 'limit', width: 1000, height: 1000, bg: 'ffffff', format: 'jpg' } as const;

/** A picture in the size in which it stands for a video; of a video, the frame at that moment, such as "25p". */
export function createThumbnail(url: string, { width, height }: Partial<Size>, frame?: string): ImageVariant {
  const address = resizeImage(url, { ...storedForm, so: frame });
  if (!width || !height) return { url: address };
  return { url: address, ...getPreviewSize(null, 1000, 1000, width, height) };
}

interface ThumbnailUploadOptions {
  parent: HTMLElement;
  owner: VideoStepOwner;
  previewSrc?: string;
  placeholderText: string;
  /** Gets the uploaded picture, and nothing when it is taken away. */
  onChange: (thumbnail?: ImageVariant) => void;
}

/** Takes a picture of its own for a video. */
export function createThumbnailUpload({ owner, onChange, ...options }: ThumbnailUploadOptions): FileUpload {
  return new FileUpload({
    ...options,
    id: 'video-preview',
    className: 'preview-upload',
    accepts: 'image/*',
    uploadType: 'image',
    useMediaAPI: true,
    returnFullResult: true,
    previewType: 'figure',
    onBeforeUpload: () => owner.onUpload(),
    onAfterUpload: () => owner.onUploadEnd(),
    onUploadDone: ({ resourceInfo }: MediaRecord) =>
      onChange(createThumbnail(resourceInfo.url, resourceInfo)),
    onRemoveFile: () => onChange(undefined),
  });
}
