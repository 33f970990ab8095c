import type { Installation } from '../../core/records/installation';
import type { LinkRecord } from '../../core/records/link';
import type { EditorContents } from './EditorContents';
import type { EditorContentType } from './EditorContentType';

/** What a form is made of. */
export interface FormOptions {
  contentType: EditorContentType;
  /** What is stored. */
  contents?: EditorContents | null;
  /** Receives the form. */
  parent: HTMLElement;
  /** Runs when the form has taken another size. */
  onUpdate?: () => void;
  /** Hears whether something runs in the form that saving must wait for. */
  onBlockStateChange?: (isBlocked: boolean) => void;
  minRichTextHeight?: number;
  /** True focuses the rich text, false nothing; otherwise the first field takes the focus. */
  autoFocusRichText?: boolean;
  onRichTextFocus?: () => void;
  /** The settings of a page, and who hears of changed ones. */
  installationConfig?: Installation['config'];
  onAdditionalDataChanged?: (config: NonNullable<Installation['config']>) => void;
  /** The path of a page's preview. */
  contentPageLink?: string;
  /** Finds the people whom a comment may mention. */
  accessor?: LinkRecord;
  documentType?: 'document' | 'link';
  disableMultiLang?: boolean;
}
