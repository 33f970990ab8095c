import type { Editor } from 'hugerte';
import { domUtil } from '../../core/dom/domUtil';
import { Spinner } from '../../core/dom/Spinner';
import { unmountNode } from '../../core/dom/unmountNode';
import { renewClient } from '../../core/navigation/renewClient';
import type { LocalizedMap } from '../../core/records/localized';
import { isScriptLost } from '../../core/registry/importBundle';
import { vel } from '../../core/root/vel';
import { loadEditorTexts } from '../../core/texts/editorTexts';
import { i18n } from '../../core/texts/i18n';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { renderThemed } from '../../toolkit/theme/renderThemed';
import { createFieldElement } from '../form/createFieldElement';
import { ValueField } from '../form/ValueField';
import { createSettings } from './engine/createSettings';
import { getEngineTexts } from './engine/getEngineTexts';
import { ContentUploads, type UploadOwner } from './media/ContentUploads';
import { MediaBox } from './media/MediaBox';
import { PageBackground } from './PageBackground';
import { addPlugins } from './plugins';
import type { RichTextFieldOptions } from './RichTextFieldOptions';
import { EditedText } from './text/EditedText';

const FOCUS_DELAY_MS = 500;

/** A text with pictures, tables, widgets and whatever else a page or post may hold. */
export class RichTextField extends ValueField<string, RichTextFieldOptions> implements UploadOwner {
  /** There once the engine is ready; until then, the stored value answers. */
  private text?: EditedText;
  private mediaBox?: MediaBox;
  private uploads?: ContentUploads;
  readonly background = new PageBackground(this.options);
  /** What is shown as it was given, and without its media. */
  private given = { value: '', text: '' };

  get editor(): Editor | undefined {
    return this.text?.editor;
  }

  render(parent: HTMLElement, tabIndex: number): void {
    const { container } = createFieldElement(parent, 'rich-text-field', this.options);
    this.container = container;
    void this.start(container, tabIndex);
  }

  protected show(value: string | null): void {
    if (!this.text) return;
    const stored = value ?? '';
    this.given = { value: stored, text: this.mediaBox?.take(stored) ?? stored };
    this.text.show(this.given.text);
  }

  protected read(): string | undefined {
    const text = this.text?.read();
    if (text === undefined || !this.mediaBox) return text;
    const isUntouched = text === this.given.text && !this.mediaBox.hasChanged;
    return isUntouched ? this.given.value : text + this.mediaBox.write();
  }

  /** Files that are still on their way would be lost, too. */
  override hasChanged(locale?: string): boolean {
    return Boolean(this.uploads?.isRunning) || this.background.hasChanged || super.hasChanged(locale);
  }

  /** Empty lines are no text. */
  protected override isFilled(value: string | null | undefined): boolean {
    return Boolean(value?.replace(/<\/?(?:p|br|div|span)\b[^>]*>|&nbsp;|\s/g, ''));
  }

  /** What was on its way belongs to the text that goes. */
  override refreshContents(contents: LocalizedMap<string | null>): void {
    this.uploads?.end();
    super.refreshContents(contents);
  }

  override applyChanges(): void {
    super.applyChanges();
    this.background.applyChanges();
  }

  keepLanguage() {
    const { locale } = this;
    return {
      isShown: () => locale === this.locale,
      add: (stored: string) => {
        if (locale) this.contents[locale] = (this.contents[locale] ?? '') + stored;
      },
    };
  }

  override dispose(): void {
    this.uploads?.dispose();
    this.mediaBox?.dispose();
    this.editor?.remove();
    this.text = undefined;
    super.dispose();
  }

  private async start(container: HTMLElement, tabIndex: number): Promise<void> {
    // Who comes here by keyboard before the engine has loaded goes on in the text.
    const place = domUtil.createEl('div', 'rich-text-place', null, { tabindex: tabIndex }, container);
    place.style.cssText = 'position: relative; min-height: 200px';
    const spinner = new Spinner({ parent: place, cssClass: 'alone' });
    try {
      this.text = await this.startEngine(place, tabIndex);
    } catch (error) {
      console.error('The text can’t be edited', error);
      // A new version of the client, or a lost file, comes with a restart, before which people are asked.
      if (isScriptLost(error) && (await renewClient())) return;
      const retry = () => {
        unmountNode(place);
        place.remove();
        void this.start(container, tabIndex);
      };
      renderThemed(place, <ErrorBlankSlate onReloadClick={retry} />);
      return;
    } finally {
      spinner.wrapper.remove();
    }
    if (this.text) this.begin(place, tabIndex);
  }

  /** Gives the text to write in; none when the field has gone meanwhile. */
  private async startEngine(place: HTMLElement, tabIndex: number): Promise<EditedText | undefined> {
    const [{ engine }] = await Promise.all([import('./engine/loadEngine'), loadEditorTexts()]);
    if (!this.container) return undefined;
    const language = i18n.getClientLanguage()?.key ?? 'en';
    engine.addI18n(language, getEngineTexts());
    const target = domUtil.createEl('textarea', null, null, { tabindex: tabIndex }, place);
    let text: EditedText | undefined;
    const setup = (editor: Editor) => {
      text = this.prepare(editor);
    };
    await engine.init({ ...createSettings(this.options), language, target, setup });
    return this.container ? text : undefined;
  }

  /** Gives the engine all that it doesn't know, before it starts. */
  private prepare(editor: Editor): EditedText {
    const { options, background } = this;
    const text = new EditedText(editor);
    const onChange = () => options.onValueChange?.(this.getValue());
    if (options.mediaBox) this.mediaBox = new MediaBox(this.container as HTMLElement, onChange);
    this.uploads = new ContentUploads(text, this, this.mediaBox);
    addPlugins({ editor, text, options, background, uploads: this.uploads, mediaBox: this.mediaBox });
    if (options.onValueChange) editor.on('change', onChange);
    if (options.onFocus) editor.on('focus', options.onFocus);
    return text;
  }

  private begin(place: HTMLElement, tabIndex: number): void {
    const { options, editor } = this;
    if (this.locale) this.show(this.contents[this.locale] ?? null);
    if (options.preview) editor?.mode.set('readonly');
    // The caret may stand far below, and people begin at the top.
    const focus = () => this.editor?.getBody().focus({ preventScroll: true });
    if (document.activeElement === place) focus();
    place.removeAttribute('tabindex');
    if (tabIndex === 1 && options.autoFocus && !vel.mobile) {
      setTimeout(focus, FOCUS_DELAY_MS);
    }
    options.onUpdate?.();
  }
}
