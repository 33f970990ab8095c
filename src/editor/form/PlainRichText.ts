/*
 * Edits rich text as raw markup in a plain textarea. The class only swaps the control: TextField
 * renders the frame, asks createControl for the element, then writes and reads its value, so the
 * markup string goes in and comes out as it is.
 */
import type { Installation } from '../../core/records/installation';
import type { LinkRecord } from '../../core/records/link';
import type { EditorContentType } from './EditorContentType';
import type { FieldOptions } from './EditorField';
import { TextField } from './TextField';

export interface RichTextFieldOptions extends FieldOptions<string> {
  contentMode: EditorContentType;
  extended?: boolean;
  mediaBox?: boolean;
  enableWidgetsToolbarButtons?: boolean;
  installationConfig?: Installation['config'];
  onAdditionalDataChanged?: (config: NonNullable<Installation['config']>) => void;
  contentPageLink?: string;
  accessor?: LinkRecord;
  minHeight?: number;
  autoFocus?: boolean;
  onFocus?: () => void;
  onUpdate?: () => void;
}

/** Shows markup as it is stored, until there is a field for rich text. */
export class RichTextField extends TextField<RichTextFieldOptions> {
  protected override createControl(attributes: Record<string, string | number | null | undefined>) {
    const area = document.createElement('textarea');
    area.rows = 10;
    // Entries that are null or undefined are left out, because setAttribute would write them as
    // the words "null" and "undefined". An optional field thus gets no aria-required at all.
    for (const [name, value] of Object.entries(attributes)) {
      if (value !== null && value !== undefined) area.setAttribute(name, String(value));
    }
    return area;
  }
}
