import type { Installation } from '../../core/records/installation';
import type { RichTextFieldOptions } from './RichTextFieldOptions';

/** As readers see it: on a page that has a configuration, the card must be asked for. */
const hasCard = (config: Installation['config']) => !config || config.showPageBackground === true;

/** Whether a page stands on a card: the one setting of pages that is changed with their text. */
export class PageBackground {
  isShown: boolean;
  private stored: boolean;
  /** Draws what shows the setting anew. */
  onRefresh?: () => void;

  constructor(private readonly options: RichTextFieldOptions) {
    this.isShown = this.stored = hasCard(options.installationConfig);
  }

  get hasChanged(): boolean {
    return this.isShown !== this.stored;
  }

  change(isShown: boolean): void {
    this.isShown = isShown;
    this.options.onAdditionalDataChanged?.({ showPageBackground: isShown });
  }

  /** Goes on with how the page is stored by now, and what has been changed in that. */
  refresh(stored: Installation['config'], changed?: Installation['config']): void {
    this.stored = hasCard(stored);
    this.isShown = changed?.showPageBackground ?? this.stored;
    this.onRefresh?.();
  }

  applyChanges(): void {
    this.stored = this.isShown;
  }

  /** Lets the text look as it will on the page. */
  showIn(frame: Document): void {
    frame.documentElement.classList.toggle('without-page-background', !this.isShown);
  }
}
