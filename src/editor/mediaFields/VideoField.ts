/*
 * Keeps one video record and shows either an empty box that invites to choose or a frame with the
 * chosen video. The box and the edit button both open VideoDialog, whose result goes through
 * setValue, as does the null of the remove button. The record is kept and drawn in show, and read
 * gives it back.
 */
import { domUtil } from '../../core/dom/domUtil';
import { element } from '../../core/dom/element';
import type { VideoRecord } from '../../core/records/post';
import { i18n } from '../../core/texts/i18n';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { cssURL } from '../../toolkit/theme/css';
import { createFieldElement } from '../form/createFieldElement';
import type { FieldOptions } from '../form/EditorField';
import { ValueField } from '../form/ValueField';
import { VideoDialog } from '../video/VideoDialog';
import './mediaFields.css';

interface VideoFieldOptions extends FieldOptions<VideoRecord> {
  placeholder?: string;
  editBtnText?: string;
}

/** A video, which is chosen in a dialog. */
export class VideoField extends ValueField<VideoRecord, VideoFieldOptions> {
  private value: VideoRecord | null = null;
  private box?: HTMLElement;
  /** Shows the video, with the buttons that change and remove it. */
  private frame?: HTMLElement;
  /** Says which video it is when there is no picture of it. */
  private name?: HTMLElement;

  render(parent: HTMLElement, tabIndex: number): void {
    const { placeholder = '', editBtnText = '' } = this.options;
    const { container } = createFieldElement(parent, 'video-upload', this.options);
    const button = { type: 'button', tabindex: tabIndex };
    const boxClass = 'video-upload-placeholder-container clickable file-upload';
    this.container = container;
    this.box = element('button', boxClass, [element('span', 'placeholder', [placeholder])], button);
    container.append(this.box);
    this.frame = domUtil.createEl('div', 'media-frame', null, null, container);
    this.name = domUtil.createEl('span', 'video-name', null, null, this.frame);
    const buttons = domUtil.createEl('div', 'video-buttons-container', null, null, this.frame);
    const edit = element('button', 'light clickable video-edit-btn', [editBtnText], button);
    const named = { ...button, 'aria-label': i18n.get('VideoDialog.remove') };
    const remove = element('button', 'clickable vel-icon video-delete-btn light', [IconGlyph.trash], named);
    buttons.append(edit, remove);
    for (const opener of [this.box, edit]) opener.addEventListener('click', () => this.openVideoDialog());
    remove.addEventListener('click', () => {
      this.setValue(null);
      // The pressed button lies in the frame, which is hidden when there is no video, so the focus
      // moves to the box.
      this.box?.focus();
    });
  }

  openVideoDialog(): void {
    // The field stays blocked while the dialog is open; both callbacks have to unblock it, whether
    // a video was chosen or not.
    this.block();
    new VideoDialog({
      data: this.getValue(),
      useIframely: true,
      // The html of the chosen video is left out, and all its other properties are kept.
      onDoneCallback: ({ html: _, ...video }) => {
        this.unblock();
        this.setValue(video);
        // What opened the dialog has gone.
        this.frame?.querySelector('button')?.focus();
      },
      onAbortCallback: () => this.unblock(),
    });
  }

  protected show(value: VideoRecord | null): void {
    this.value = value;
    // The value is stored before this check, so one that arrives before render is not lost to
    // read.
    if (!this.box || !this.frame || !this.name) return;
    this.box.hidden = Boolean(value);
    this.frame.hidden = !value;
    // The name appears only without a thumbnail. An empty title counts as none: title '' with a
    // url shows the url.
    this.name.textContent = value?.thumbnail ? '' : value?.title || value?.url || '';
    // The empty string takes away the picture of the former video.
    this.frame.style.backgroundImage = value?.thumbnail ? cssURL(value.thumbnail.url) : '';
  }

  protected read(): VideoRecord | null {
    return this.value;
  }

  /** Stored videos carry more than people can change. */
  protected override isSame(a?: VideoRecord | null, b?: VideoRecord | null): boolean {
    // Two missing videos are the same, even null and undefined; one missing and one present are
    // not.
    if (!a || !b) return !a && !b;
    // Only the address and the thumbnail decide: two records that differ in nothing but their
    // title are the same.
    const [first, second] = [a.thumbnail, b.thumbnail];
    return (
      a.url === b.url &&
      first?.url === second?.url &&
      first?.width === second?.width &&
      first?.height === second?.height
    );
  }
}
