/*
 * Joins a picture field and a video field by showing one of three containers at a time: the
 * chooser, the picture or the video. A click goes through switchMode, which clears what the new
 * mode excludes and then calls showMode. A change of language goes to showMode directly, because
 * it must follow the stored values and clear none of them. The chooser must be rendered before
 * switchMode has an effect.
 */
import { domUtil } from '../../core/dom/domUtil';
import { element } from '../../core/dom/element';
import { i18n } from '../../core/texts/i18n';
import { createIcon } from '../../toolkit/icons/createIcon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { highlight } from '../../toolkit/ui/inputs';
import { createFieldElement } from '../form/createFieldElement';
import type { EditorField, FieldOptions } from '../form/EditorField';
import type { ImageField } from './ImageField';
import type { VideoField } from './VideoField';

/** What the chooser shows: its two buttons, the picture or the video. */
const PrimaryMediaMode = { CHOOSER: 0, IMAGE: 1, VIDEO: 2 } as const;
/**
 * The type shares its name with the constant, so the name serves both for the values and for the
 * union 0 | 1 | 2.
 */
type PrimaryMediaMode = (typeof PrimaryMediaMode)[keyof typeof PrimaryMediaMode];

interface PrimaryMediaFieldOptions extends FieldOptions {
  /** The text of the button that takes the choice back. */
  switchLabel?: string;
  imgBtnText?: string;
  videoBtnText?: string;
  imageField: ImageField;
  videoField: VideoField;
}

/** Lets people choose between a picture and a video. Both are fields of their own, so the chooser has no value. */
export class PrimaryMediaField implements EditorField {
  readonly slug: string;
  readonly imageField: ImageField;
  readonly videoField: VideoField;
  container: HTMLElement | null = null;
  mode: PrimaryMediaMode = PrimaryMediaMode.CHOOSER;
  private resetButton?: HTMLButtonElement;

  constructor(readonly options: PrimaryMediaFieldOptions) {
    this.slug = options.slug;
    this.imageField = options.imageField;
    this.videoField = options.videoField;
  }

  render(parent: HTMLElement, tabIndex: number): void {
    const { switchLabel, imgBtnText, videoBtnText } = this.options;
    const { container } = createFieldElement(parent, 'primary-media-toggle', this.options);
    this.container = container;
    const choices = domUtil.createEl('div', 'upload-btn-container', null, null, container);
    const addButton = (classes: string, text = '', glyph = '', box: HTMLElement = choices) => {
      const button = domUtil.createEl('button', classes, null, { type: 'button', tabindex: tabIndex }, box);
      if (glyph) button.append(createIcon(glyph));
      button.append(text);
      return button;
    };
    const image = addButton('image-upload-btn light', imgBtnText, IconGlyph.picture2);
    choices.append(element('div', 'divider', [i18n.get('or')]));
    const video = addButton('video-upload-btn light', videoBtnText, IconGlyph.video);
    const resetClasses = 'primary-media-cancel-btn clickable light no-styles';
    // This button goes into parent and not into the chooser's container, which is hidden in the
    // very modes where the button is needed.
    this.resetButton = addButton(resetClasses, switchLabel, '', parent);
    this.imageField.render(parent, tabIndex);
    this.videoField.render(parent, tabIndex);
    const choose = (button: HTMLElement, mode: PrimaryMediaMode, shown: EditorField) =>
      button.addEventListener('click', () => {
        this.switchMode(mode, mode === PrimaryMediaMode.VIDEO);
        // The button has gone; the keyboard goes on in what has come.
        shown.container?.querySelector<HTMLElement>('button, [role="button"]')?.focus();
      });
    choose(image, PrimaryMediaMode.IMAGE, this.imageField);
    choose(video, PrimaryMediaMode.VIDEO, this.videoField);
    // Here the chooser itself is what comes into view, so the focus goes to its first button, the
    // one for a picture.
    choose(this.resetButton, PrimaryMediaMode.CHOOSER, this);
  }

  /** Chooses one medium, which clears the other. */
  switchMode(mode: PrimaryMediaMode, opensDialog = false): void {
    // Before render and after dispose the call does nothing, and the values of both fields stay.
    if (!this.container) return;
    // IMAGE clears only the video, VIDEO only the picture, and CHOOSER clears both.
    if (mode !== PrimaryMediaMode.IMAGE) this.imageField.setValue(null);
    if (mode !== PrimaryMediaMode.VIDEO) this.videoField.setValue(null);
    this.showMode(mode);
    if (mode === PrimaryMediaMode.VIDEO && opensDialog) {
      // Waiting for the next frame lets the click handler finish first. It still moves the focus
      // into the video field, which would otherwise happen after the dialog had opened.
      requestAnimationFrame(() => this.videoField.openVideoDialog());
    }
  }

  /** Shows the medium of a language. A picture that is stored beside a video stays; it is only hidden. */
  switchLanguage(locale: string): void {
    // The video is asked for first, so it wins where a language has both.
    if (this.videoField.getValue(locale)) this.showMode(PrimaryMediaMode.VIDEO);
    else if (this.imageField.getValue(locale)) this.showMode(PrimaryMediaMode.IMAGE);
    else this.showMode(PrimaryMediaMode.CHOOSER);
  }

  /**
   * Returns true when nothing is missing, or else the first locale with neither medium. With a
   * picture for de_DE and null for en_US in both maps, the answer is 'en_US'. A locale is truthy
   * as well, so callers must compare with true.
   */
  checkRequired(): boolean | string {
    if (!this.options.required) return true;
    const [images, videos] = [this.imageField.getContents(), this.videoField.getContents()];
    const missing = Object.keys({ ...images, ...videos }).find(
      (locale) => !images[locale] && !videos[locale],
    );
    return missing ?? true;
  }

  highlight(): void {
    if (this.mode === PrimaryMediaMode.IMAGE) this.imageField.highlight();
    else if (this.mode === PrimaryMediaMode.VIDEO) this.videoField.highlight();
    else if (this.container) highlight(this.container);
  }

  dispose(): void {
    this.container?.remove();
    // The button lies outside the container and has to be removed separately. The two fields are
    // not disposed of here.
    this.resetButton?.remove();
    this.container = null;
  }

  /**
   * Sets the mode and the visibility together, so that highlight marks what people see. Parts that
   * are not rendered yet are passed over, while the mode is recorded all the same.
   */
  private showMode(mode: PrimaryMediaMode): void {
    this.mode = mode;
    const { container, resetButton, imageField, videoField } = this;
    if (container) container.hidden = mode !== PrimaryMediaMode.CHOOSER;
    if (resetButton) resetButton.hidden = mode === PrimaryMediaMode.CHOOSER;
    if (imageField.container) imageField.container.hidden = mode !== PrimaryMediaMode.IMAGE;
    if (videoField.container) videoField.container.hidden = mode !== PrimaryMediaMode.VIDEO;
  }
}
