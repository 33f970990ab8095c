/*
 * Shows three frames of a video as buttons beside an upload for another picture, and keeps at most
 * one of them as chosen. Clicks and uploads both go through choose, which stores the picture and
 * then marks it. Whether a picture is a frame or somebody's own is told by its address alone, so
 * the video must be set before anything is marked.
 */
import { domUtil } from '../../core/dom/domUtil';
import type { ImageVariant } from '../../core/records/media';
import type { VideoRecord } from '../../core/records/post';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { preloadImg } from '../../toolkit/images/preloadImages';
import { cssURL } from '../../toolkit/theme/css';
import type { FileUpload } from '../../toolkit/upload/FileUpload';
import { createThumbnail, createThumbnailUpload } from './thumbnails';
import type { VideoStepOwner } from './VideoStep';

/** The moments of a video that are offered as its picture. */
const offeredFrames = ['25p', '50p', '75p'];

/** Lets people choose the picture that stands for an uploaded video: one of its frames, or another one. */
export class ThumbnailChoice {
  /**
   * In the order of offeredFrames; the index links a figure to its moment and address.
   */
  private readonly frames: HTMLElement[];
  private readonly upload: FileUpload;

  constructor(
    parent: HTMLElement,
    owner: VideoStepOwner,
    /** The video whose frames are offered. */
    private video?: VideoRecord,
    public chosen?: ImageVariant,
  ) {
    const container = domUtil.createEl('div', 'preview-container', null, null, parent);
    this.frames = offeredFrames.map((_, index) => this.createFrame(container, index));
    this.upload = createThumbnailUpload({
      parent: container,
      owner,
      previewSrc: this.isOwnPicture() ? chosen?.url : undefined,
      placeholderText: vel.compact
        ? `<span class="vel-icon">${IconGlyph.upload}</span>`
        : i18n.get('VideoDialog.upload.placeholder.preview'),
      onChange: (thumbnail) => this.choose(thumbnail),
    });
    // Needs both the frames and the upload, since marking touches the container of each.
    this.showFrames();
  }

  private choose(thumbnail: ImageVariant | undefined): void {
    this.chosen = thumbnail;
    this.markChosen();
  }

  private showFrames(): void {
    const addresses = this.getFrameAddresses();
    for (const [index, frame] of this.frames.entries()) {
      const address = addresses[index];
      // Notes which picture the frame is waiting for. If another video is offered while the old
      // picture loads, the addresses no longer match and the late one is ignored.
      frame.setAttribute('data-src', address ?? '');
      frame.style.backgroundImage = '';
      preloadImg(address, () => {
        if (frame.getAttribute('data-src') === address) frame.style.backgroundImage = cssURL(address);
      });
    }
    this.markChosen();
  }

  /** Begins anew with the frames of another video; without one, there are none to choose from. */
  offer(video?: VideoRecord): void {
    // Comes first because choose and showFrames derive the frame addresses from it.
    this.video = video;
    this.upload.cancelCalls();
    this.upload.setValue(null);
    this.choose(undefined);
    this.showFrames();
  }

  dispose(): void {
    this.upload.dispose();
  }

  private getFrameAddresses(): string[] {
    const { video } = this;
    return video ? offeredFrames.map((frame) => createThumbnail(video.url, video, frame).url) : [];
  }

  /**
   * Without a video there are no frame addresses, so whatever is chosen counts as one's own.
   */
  private isOwnPicture(): boolean {
    return this.chosen !== undefined && !this.getFrameAddresses().includes(this.chosen.url);
  }

  private createFrame(parent: HTMLElement, index: number): HTMLElement {
    const label = i18n.get('VideoDialog.upload.frame', index + 1);
    const attributes = { type: 'button', 'aria-label': label };
    const button = domUtil.createEl('button', 'image-container', null, attributes, parent);
    button.addEventListener('click', () => {
      if (!this.video) return;
      // A picture that is still on its way would take the frame's place.
      this.upload.cancelCalls();
      const thumbnail = createThumbnail(this.video.url, this.video, offeredFrames[index]);
      // A second click on the chosen frame takes the choice back.
      this.choose(this.chosen?.url === thumbnail.url ? undefined : thumbnail);
    });
    return domUtil.createEl('figure', 'image-preview', null, null, button);
  }

  private markChosen(): void {
    const addresses = this.getFrameAddresses();
    for (const [index, frame] of this.frames.entries()) {
      const isChosen = this.chosen !== undefined && addresses[index] === this.chosen.url;
      frame.classList.toggle('selected', isChosen);
      // The frames are figures inside their buttons, and the pressed state belongs on the button.
      frame.parentElement?.setAttribute('aria-pressed', String(isChosen));
    }
    this.upload.elements.container.classList.toggle('selected', this.isOwnPicture());
  }
}
