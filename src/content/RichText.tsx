export interface RichTextProps {
  /** Stored markup of a post or page. */
  content?: string;
  /** What kind of content it is, for the sizes of its pictures. */
  contentType?: string;
  /** Classes beside "rich-text". */
  classes?: string[];
  /** Shows the text only, without galleries, videos and attachments. */
  skipPostprocessing?: boolean;
  /** False shows all pictures of a gallery at once. */
  collapseGalleries?: boolean;
  onAfterRender?: () => void;
}

/** Stored content as part of a page: cleaned, and with links and pictures that work. */
export function RichText(_props: RichTextProps) {
  throw new Error('not yet');
}
