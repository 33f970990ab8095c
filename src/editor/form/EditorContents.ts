import type { LocalizedMap } from '../../core/records/localized';
import type { MediaImage } from '../../core/records/media';
import type { VideoRecord } from '../../core/records/post';

/** What a post or page says in one language, by the slugs of the fields. A missing value is the same as null. */
export interface LanguageContents {
  title?: string | null;
  kicker?: string | null;
  teaser?: string | null;
  imageCaption?: string | null;
  slug?: string | null;
  url?: string | null;
  /** Markup, as is the imprint. */
  content?: string | null;
  imprint?: string | null;
  image?: MediaImage | null;
  video?: VideoRecord | null;
  /** What is stored beside the values that the editor has a field for. */
  [slug: string]: unknown;
}

/** A post or page in all its languages. Among changes, null stands for a language that was removed. */
export type EditorContents = LocalizedMap<LanguageContents | null>;
