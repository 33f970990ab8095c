/*
 * Turns a finished upload, or a stored video, into a record with a picture. The video and its
 * usual picture are kept here, while a picture that somebody picks lives in the ThumbnailChoice
 * and takes precedence in getVideo. A new upload replaces the video, resets the choice and tells
 * the owner that the video is ready only once its usual picture has loaded. Removing the video
 * undoes all of this.
 */
import { Spinner } from '../../core/dom/Spinner';
import type { ImageVariant, MediaRecord } from '../../core/records/media';
import type { VideoRecord } from '../../core/records/post';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { preloadImg } from '../../toolkit/images/preloadImages';
import { getMaxVideoUploadSize } from '../../toolkit/text/uploadLimits';
import { FileUpload } from '../../toolkit/upload/FileUpload';
import { ThumbnailChoice } from './ThumbnailChoice';
import { createThumbnail } from './thumbnails';
import { createVideoColumn, type VideoStep, type VideoStepOwner } from './VideoStep';

/** The frame that stands for a video when nobody chooses a picture. */
const usualFrame = '10p';
/** The outside platform makes its picture while the upload is reported as done. */
const MOVING_IMAGE_MS = 5000;

/** Takes a video file, and the picture that stands for it. */
export class UploadStep implements VideoStep {
  private video?: VideoRecord;
  private usualThumbnail?: ImageVariant;
  private readonly choice: ThumbnailChoice;
  private readonly upload: FileUpload;

  constructor(
    container: HTMLElement,
    data: VideoRecord | null | undefined,
    private readonly owner: VideoStepOwner,
  ) {
    const say = (key: string) => `VideoDialog.upload.${key}`;
    container.classList.add('custom');
    const uploads = createVideoColumn(
      container,
      'upload',
      vel.compact
        ? { description: say('descr.upload.mobile') }
        : { title: say('title.upload'), description: say('descr.upload') },
    );
    const pictures = createVideoColumn(container, 'preview', {
      title: say('title.preview'),
      description: vel.compact ? undefined : say('descr.preview'),
    });
    // Must run before the choice and the upload are built, as it sets the video and the usual
    // picture that they are given.
    const chosen = this.takeStored(data);
    this.choice = new ThumbnailChoice(pictures, owner, this.video, chosen);
    this.upload = new FileUpload({
      parent: uploads,
      id: 'video',
      className: 'video-upload',
      accepts: vel.mobile ? 'video/*' : 'video/mp4',
      uploadType: 'video',
      useMediaAPI: true,
      returnFullResult: true,
      previewType: 'figure',
      autoUpdatePreview: false,
      allowedFileSize: getMaxVideoUploadSize(),
      previewSrc: this.usualThumbnail?.url,
      placeholderText: i18n.get(say('placeholder.upload')),
      onBeforeUpload: () => owner.onUpload(),
      onAfterUpload: () => owner.onUploadEnd(),
      onUploadDone: (file: MediaRecord) => this.takeUpload(file),
      onRemoveFile: () => this.removeVideo(),
    });
    this.upload.elements.input.focus({ preventScroll: true });
    owner.onChange(Boolean(this.video));
  }

  getVideo(): VideoRecord {
    // Nothing chosen means the usual picture, so taking back a choice needs no further step.
    const thumbnail = this.choice.chosen ?? this.usualThumbnail;
    return { ...(this.video ?? { url: '' }), ...(thumbnail && { thumbnail }) };
  }

  dispose(): void {
    this.upload.dispose();
    this.choice.dispose();
  }

  /** Goes on with a stored video; returns its picture if somebody has chosen that. */
  private takeStored(data?: VideoRecord | null): ImageVariant | undefined {
    if (!data?.url) return undefined;
    // The title is left out of what getVideo returns, and the picture is kept apart so that it can
    // be replaced.
    const { thumbnail, title: _, ...video } = data;
    this.video = video;
    this.usualThumbnail = createThumbnail(video.url, video, usualFrame);
    // A stored picture with the address of the '10p' frame is what the video gets by itself, so it
    // doesn't count as chosen. Any other one does, including an offered frame such as '50p'.
    if (thumbnail && thumbnail.url !== this.usualThumbnail.url) return thumbnail;
    this.usualThumbnail = thumbnail ?? this.usualThumbnail;
    return undefined;
  }

  private takeUpload({ publicID, resourceInfo, transformations }: MediaRecord): void {
    const isElsewhere = publicID?.startsWith('movingimage:');
    // Phones film in formats that other devices can't play.
    const playable = vel.mobile && !isElsewhere && transformations?.t_mp4?.resourceInfo;
    const { url, width, height, duration, size, format, publicID: publicId } = playable || resourceInfo;
    this.video = { url, width, height, duration, size, format, publicId };
    const ready = transformations?.t_preview;
    const picture = ready?.status === 'FINISHED' ? ready.resourceInfo : undefined;
    // The outside platform's own picture becomes the usual one, and no frames are offered. If that
    // picture isn't finished, the video is treated like any other.
    if (isElsewhere && picture?.type === 'image') {
      this.usualThumbnail = createThumbnail(picture.url, picture);
      this.choice.offer();
    } else {
      this.usualThumbnail = createThumbnail(url, { width, height }, usualFrame);
      this.choice.offer(this.video);
    }
    // Held for the delayed callback, by which time the fields may belong to another upload or be
    // empty.
    const { video, usualThumbnail } = this;
    const spinner = new Spinner({ parent: this.upload.elements.container }, { color: '#000' });
    const show = () =>
      preloadImg(usualThumbnail.url, () => {
        spinner.hide();
        // The video was removed or replaced while its picture was loading, so its preview must not
        // appear and the owner must not be told that it is ready.
        if (this.video !== video) return;
        this.upload.updatePreview(usualThumbnail.url);
        this.owner.onChange(true);
      });
    setTimeout(show, isElsewhere ? MOVING_IMAGE_MS : 0);
  }

  private removeVideo(): void {
    // Clearing the video also makes a picture that is still loading come to nothing, since show
    // compares the records.
    this.video = this.usualThumbnail = undefined;
    this.choice.offer();
    this.owner.onChange(false);
  }
}
