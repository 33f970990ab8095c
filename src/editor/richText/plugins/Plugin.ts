import type { Editor } from 'hugerte';
import type { ContentUploads } from '../media/ContentUploads';
import type { MediaBox } from '../media/MediaBox';
import type { PageBackground } from '../PageBackground';
import type { RichTextFieldOptions } from '../RichTextFieldOptions';
import type { EditedText } from '../text/EditedText';

/** What the parts of a field work on. */
export interface PluginContext {
  editor: Editor;
  text: EditedText;
  options: RichTextFieldOptions;
  background: PageBackground;
  uploads: ContentUploads;
  /** Holds the media of short posts, which then aren't in the text. */
  mediaBox?: MediaBox;
}

/** Adds something to a field before its engine starts. */
export type Plugin = (context: PluginContext) => void;
