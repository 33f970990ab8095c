import type { Installation } from '../../core/records/installation';
import type { LinkRecord } from '../../core/records/link';
import type { EditorContentType } from '../form/EditorContentType';
import type { FieldOptions } from '../form/EditorField';

export interface RichTextFieldOptions extends FieldOptions<string> {
  /** Decides on toolbar, plugins and the sizes of pictures. */
  contentMode: EditorContentType;
  /** The toolbar for whole pages. */
  extended?: boolean;
  /** Pictures, videos and files stand in a box beside the text. */
  mediaBox?: boolean;
  /** Widgets can be added. */
  enableWidgetsToolbarButtons?: boolean;
  /** The settings of a page, and who hears of changed ones. */
  installationConfig?: Installation['config'];
  onAdditionalDataChanged?: (config: NonNullable<Installation['config']>) => void;
  /** The path of a page's preview, which links to its anchors begin with. */
  contentPageLink?: string;
  hidePageAsCardToggle?: boolean;
  showPersonalizedButton?: boolean;
  showAnimationButton?: boolean;
  /** Finds the people whom a comment may mention. */
  accessor?: LinkRecord;
  minHeight?: number;
  autoFocus?: boolean;
  onFocus?: () => void;
  /** Shows the text without a toolbar, to be read only. */
  preview?: boolean;
  /** Runs when the field has taken another size. */
  onUpdate?: () => void;
  /** Hears of each change. */
  onValueChange?: (value: string | null) => void;
}
