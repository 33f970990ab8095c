import { call } from '../../core/api/call';
import { domUtil } from '../../core/dom/domUtil';
import type { VideoRecord } from '../../core/records/post';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { Dialog } from '../../toolkit/dialog/Dialog';
import { createIcon } from '../../toolkit/icons/createIcon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { imgIsTransformable } from '../../toolkit/images/imageAddresses';
import { Growl } from '../../toolkit/toast/Growl';
import { setBtnLoading } from '../../toolkit/ui/loadingButton';
import { AddressStep } from './AddressStep';
import { type EmbeddedVideo, embedVideo, type LinkPreview } from './embedVideo';
import { UploadStep } from './UploadStep';
import type { VideoStep, VideoStepOwner } from './VideoStep';
import './videoDialog.css';

interface VideoDialogOptions<Selection> {
  /** Gets the finished video, and the selection that was given. */
  onDoneCallback: (video: VideoRecord & Partial<EmbeddedVideo>, selection?: Selection) => void;
  /** Called when the dialog closes without a video, however it does. */
  onAbortCallback?: () => void;
  /** A video to change. */
  data?: VideoRecord | null;
  /** Asks the link-preview service about the video, and makes the element that embeds it. */
  useIframely?: boolean;
  selection?: Selection;
}

/** A tap that opens the dialog may reach the cancel button, which comes up below the finger. */
const OPENING_MS = 300;

/** Asks for a video: an uploaded one, or the address of one elsewhere. It opens when it is created. */
export class VideoDialog<Selection = undefined> implements VideoStepOwner {
  private readonly container = domUtil.createEl('div', 'video-dialog-main');
  private readonly dialog: Dialog;
  private readonly saveButton: HTMLElement | null;
  private readonly openedAt = Date.now();
  private step?: VideoStep;
  private hasVideo = false;
  private uploads = 0;
  private isDone = false;
  /** The save that counts; a change of the video or the end of the dialog makes it void. */
  private attempt?: object;

  /** Whether a video was uploaded to the media server. */
  static isInternalVideo(video?: VideoRecord | null): boolean {
    return imgIsTransformable(video?.url);
  }

  constructor(private readonly options: VideoDialogOptions<Selection>) {
    if (!options.onDoneCallback) throw new Error('No success callback provided.');
    this.dialog = new Dialog(
      {
        cssClass: 'video-dialog wide',
        type: 'confirm',
        headline: i18n.get('VideoDialog.add'),
        content: this.container,
        nativeUI: false,
        cancelButtonText: i18n.get('VideoDialog.cancel'),
        okButtonText: i18n.get('VideoDialog.ok'),
        autoHide: false,
        hasChanged: () => this.hasUpload(),
        onHide: () => this.onHide(),
      },
      () => this.finish(),
      () => this.cancel(),
    );
    this.saveButton = this.dialog.widget.querySelector('.ok-button');
    this.container.addEventListener('keydown', (event) => {
      if (event.key !== 'Enter' || !(event.target instanceof HTMLInputElement)) return;
      event.preventDefault();
      this.saveButton?.click();
    });
    this.onChange(Boolean(options.data?.url));
    if (!options.data) this.choose();
    else if (VideoDialog.isInternalVideo(options.data)) this.showUpload();
    else this.showAddress();
  }

  onChange(hasVideo: boolean): void {
    this.hasVideo = hasVideo;
    this.container.classList.toggle('with-preview', hasVideo);
    this.updateSaveButton();
  }

  onUpload(): void {
    this.uploads++;
    this.updateSaveButton();
  }

  onUploadEnd(): void {
    this.uploads--;
    this.updateSaveButton();
  }

  /** Whether an upload runs, or has ended and isn't saved yet; it may have taken an hour. */
  private hasUpload(): boolean {
    const video = this.step?.getVideo();
    const isNew = VideoDialog.isInternalVideo(video) && video?.url !== this.options.data?.url;
    return this.uploads > 0 || isNew;
  }

  private choose(): void {
    const actions = domUtil.createEl('div', 'choose-actions', null, null, this.container);
    const choices = [
      ['choose-external', IconGlyph.attachment, 'VideoDialog.chooser.external', () => this.showAddress()],
      ['choose-upload', IconGlyph.upload, 'VideoDialog.chooser.internal', () => this.showUpload()],
    ] as const;
    for (const [name, glyph, key, show] of choices) {
      const attributes = { type: 'button' };
      const button = domUtil.createEl('button', `${name} light no-styles`, null, attributes, actions);
      button.append(createIcon(glyph), i18n.get(key));
      button.addEventListener('click', show);
    }
  }

  private showAddress(): void {
    this.container.replaceChildren();
    this.step = new AddressStep(this.container, this.options.data, this);
  }

  private showUpload(): void {
    this.container.replaceChildren();
    this.step = new UploadStep(this.container, this.options.data, this);
  }

  private updateSaveButton(): void {
    this.attempt = undefined;
    setBtnLoading(this.saveButton, false);
    this.saveButton?.toggleAttribute('disabled', !this.hasVideo || this.uploads > 0);
  }

  private async finish(): Promise<void> {
    const video = this.step?.getVideo();
    if (!video) return;
    const attempt = {};
    this.attempt = attempt;
    const preview = this.options.useIframely ? await this.loadPreview(video) : undefined;
    if (this.attempt !== attempt) return;
    setBtnLoading(this.saveButton, false);
    const complete = this.options.useIframely
      ? preview && embedVideo(video, preview, VideoDialog.isInternalVideo(video))
      : video;
    if (!complete) {
      new Growl(i18n.get('VideoDialog.error.failedtoload'));
      return;
    }
    this.isDone = true;
    this.dialog.hide();
    this.options.onDoneCallback(complete, this.options.selection);
  }

  /** An uploaded video needs no preview to be shown. */
  private loadPreview(video: VideoRecord): Promise<LinkPreview | undefined> {
    setBtnLoading(this.saveButton, true, i18n.get('VideoDialog.ok'), true);
    const parameters = { url: video.url, nowrap: 'on', callback: '' };
    const options = { contentType: 'application/json; charset=UTF-8' };
    return Promise.resolve(call<LinkPreview>('iframely', parameters, options)).catch(() =>
      VideoDialog.isInternalVideo(video) ? {} : undefined,
    );
  }

  private cancel(): void {
    if (vel.mobile && Date.now() - this.openedAt < OPENING_MS) return;
    this.dialog.hide();
  }

  private onHide(): void {
    this.attempt = undefined;
    this.step?.dispose();
    if (!this.isDone) this.options.onAbortCallback?.();
  }
}
