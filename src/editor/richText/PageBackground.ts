import type { RichTextFieldOptions } from './RichTextFieldOptions';

/** Whether a page stands on a card: the one setting of pages that is changed with their text. */
export class PageBackground {
  isShown: boolean;
  private stored: boolean;

  constructor(private readonly options: RichTextFieldOptions) {
    this.isShown = this.stored = options.installationConfig?.showPageBackground !== false;
  }

  get hasChanged(): boolean {
    return this.isShown !== this.stored;
  }

  change(isShown: boolean): void {
    this.isShown = isShown;
    this.options.onAdditionalDataChanged?.({ showPageBackground: isShown });
  }

  applyChanges(): void {
    this.stored = this.isShown;
  }

  /** Lets the text look as it will on the page. */
  showIn(frame: Document): void {
    frame.documentElement.classList.toggle('without-page-background', !this.isShown);
  }
}
