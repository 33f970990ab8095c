import { domUtil } from '../../core/dom/domUtil';
import { Spinner } from '../../core/dom/Spinner';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { ImageVariant, MediaRecord } from '../../core/records/media';
import type { VideoRecord } from '../../core/records/post';
import { i18n } from '../../core/texts/i18n';
import { preloadImg } from '../../toolkit/images/preloadImages';
import { getMaxVideoUploadSize } from '../../toolkit/text/uploadLimits';
import { cssURL } from '../../toolkit/theme/css';
import { FileUpload } from '../../toolkit/upload/FileUpload';
import { createThumbnail, createVideoColumn } from './createVideoColumn';
import type { VideoStep, VideoStepOwner } from './VideoStep';

/** The moments of a video that are offered as its picture, and the one that is taken when nobody chooses. */
const offeredFrames = ['25p', '50p', '75p'];
const usualFrame = '10p';
/** The outside platform makes its picture while the upload is reported as done. */
const MOVING_IMAGE_MS = 5000;

/** Takes a video file, and the picture that stands for it: one of its frames or another one. */
export class UploadStep implements VideoStep {
  private video?: VideoRecord;
  private usualThumbnail?: ImageVariant;
  private chosenThumbnail?: ImageVariant;
  private readonly frames: HTMLElement[];
  private readonly videoUpload: FileUpload;
  private readonly pictureUpload: FileUpload;

  constructor(
    container: HTMLElement,
    data: VideoRecord | null | undefined,
    private readonly owner: VideoStepOwner,
  ) {
    const say = (key: string) => `VideoDialog.upload.${key}`;
    const { isCompact, isMobile } = appEnvironment;
    container.classList.add('custom');
    const uploads = createVideoColumn(
      container,
      'upload',
      isCompact
        ? { description: say('descr.upload.mobile') }
        : { title: say('title.upload'), description: say('descr.upload') },
    );
    const pictures = createVideoColumn(container, 'preview', {
      title: say('title.preview'),
      description: isCompact ? undefined : say('descr.preview'),
    });
    this.takeStored(data);

    const choice = domUtil.createEl('div', 'preview-container', null, null, pictures);
    this.frames = offeredFrames.map((_, index) => this.createFrame(choice, index));
    const isOwnPicture = this.chosenThumbnail && !this.getFrameAddresses().includes(this.chosenThumbnail.url);
    const media = {
      useMediaAPI: true,
      returnFullResult: true,
      previewType: 'figure',
      onBeforeUpload: () => owner.onUpload(),
      onAfterUpload: () => owner.onUploadEnd(),
    } as const;
    this.pictureUpload = new FileUpload({
      ...media,
      parent: choice,
      id: 'video-preview',
      className: 'preview-upload',
      accepts: 'image/*',
      uploadType: 'image',
      previewSrc: isOwnPicture ? this.chosenThumbnail?.url : undefined,
      placeholderText: isCompact ? '<span class="vel-icon">)</span>' : i18n.get(say('placeholder.preview')),
      onUploadDone: ({ resourceInfo }: MediaRecord) =>
        this.chooseThumbnail(createThumbnail(resourceInfo.url, resourceInfo)),
      onRemoveFile: () => this.chooseThumbnail(undefined),
    });
    this.videoUpload = new FileUpload({
      ...media,
      parent: uploads,
      id: 'video',
      className: 'video-upload',
      accepts: isMobile ? 'video/*' : 'video/mp4',
      uploadType: 'video',
      autoUpdatePreview: false,
      allowedFileSize: getMaxVideoUploadSize(),
      previewSrc: this.usualThumbnail?.url,
      placeholderText: i18n.get(say('placeholder.upload')),
      onUploadDone: (file: MediaRecord) => this.takeUpload(file),
      onRemoveFile: () => this.removeVideo(),
    });
    this.showFrames();
    this.videoUpload.elements.input.focus({ preventScroll: true });
    owner.onChange(Boolean(this.video));
  }

  getVideo(): VideoRecord {
    const thumbnail = this.chosenThumbnail ?? this.usualThumbnail;
    return { ...(this.video ?? { url: '' }), ...(thumbnail && { thumbnail }) };
  }

  dispose(): void {
    this.videoUpload.dispose();
    this.pictureUpload.dispose();
  }

  private takeStored(data?: VideoRecord | null): void {
    if (!data?.url) return;
    const { thumbnail, title: _, ...video } = data;
    this.video = video;
    this.usualThumbnail = createThumbnail(video.url, video, usualFrame);
    if (thumbnail && thumbnail.url !== this.usualThumbnail.url) this.chosenThumbnail = thumbnail;
    else this.usualThumbnail = thumbnail ?? this.usualThumbnail;
  }

  private takeUpload({ publicID, resourceInfo, transformations }: MediaRecord): void {
    const isElsewhere = publicID?.startsWith('movingimage:');
    // Phones film in formats that other devices can't play.
    const playable = appEnvironment.isMobile && !isElsewhere && transformations?.t_mp4?.resourceInfo;
    const { url, width, height, duration, size, format, publicID: publicId } = playable || resourceInfo;
    this.video = { url, width, height, duration, size, format, publicId };
    const ready = transformations?.t_preview;
    const picture = ready?.status === 'FINISHED' ? ready.resourceInfo : undefined;
    if (isElsewhere && picture?.type === 'image') {
      this.usualThumbnail = createThumbnail(picture.url, picture);
    } else {
      this.usualThumbnail = createThumbnail(url, { width, height }, usualFrame);
      this.chooseThumbnail(undefined);
      this.showFrames();
    }
    const { video, usualThumbnail } = this;
    const spinner = new Spinner({ parent: this.videoUpload.elements.container }, { color: '#000' });
    const show = () =>
      preloadImg(usualThumbnail.url, () => {
        spinner.hide();
        if (this.video !== video) return;
        this.videoUpload.updatePreview(usualThumbnail.url);
        this.owner.onChange(true);
      });
    setTimeout(show, isElsewhere ? MOVING_IMAGE_MS : 0);
  }

  private removeVideo(): void {
    this.video = this.usualThumbnail = undefined;
    this.pictureUpload.cancelCalls();
    this.pictureUpload.setValue(null);
    this.chooseThumbnail(undefined);
    this.showFrames();
    this.owner.onChange(false);
  }

  private getFrameAddresses(): string[] {
    const { video } = this;
    return video ? offeredFrames.map((frame) => createThumbnail(video.url, video, frame).url) : [];
  }

  private createFrame(parent: HTMLElement, index: number): HTMLElement {
    const label = i18n.get('VideoDialog.upload.frame', index + 1);
    const attributes = { type: 'button', 'aria-label': label };
    const button = domUtil.createEl('button', 'image-container', null, attributes, parent);
    button.addEventListener('click', () => {
      if (!this.video) return;
      const thumbnail = createThumbnail(this.video.url, this.video, offeredFrames[index]);
      this.chooseThumbnail(this.chosenThumbnail?.url === thumbnail.url ? undefined : thumbnail);
    });
    return domUtil.createEl('figure', 'image-preview', null, null, button);
  }

  private showFrames(): void {
    const addresses = this.getFrameAddresses();
    for (const [index, frame] of this.frames.entries()) {
      const address = addresses[index];
      frame.setAttribute('data-src', address ?? '');
      frame.style.backgroundImage = '';
      preloadImg(address, () => {
        if (frame.getAttribute('data-src') === address) frame.style.backgroundImage = cssURL(address);
      });
    }
    this.markChosen();
  }

  private chooseThumbnail(thumbnail: ImageVariant | undefined): void {
    this.chosenThumbnail = thumbnail;
    this.markChosen();
  }

  private markChosen(): void {
    const chosen = this.chosenThumbnail?.url;
    const addresses = this.getFrameAddresses();
    for (const [index, frame] of this.frames.entries()) {
      const isChosen = Boolean(chosen) && addresses[index] === chosen;
      frame.classList.toggle('selected', isChosen);
      frame.parentElement?.setAttribute('aria-pressed', String(isChosen));
    }
    const isOwnPicture = Boolean(chosen) && !addresses.includes(chosen as string);
    this.pictureUpload?.elements.container.classList.toggle('selected', isOwnPicture);
  }
}
