import { encodeHTML } from '../../core/dom/htmlText';
import { sanitize } from '../../core/dom/sanitize';
import type { MediaImage } from '../../core/records/media';
import { nameSmartTags } from '../../toolkit/text/smartTags';
import { getUpdateParts } from './getUpdateParts';
import { PostModel } from './PostModel';

/** A post in full: what editors wrote for feeds only stays there. */
export class PostEntity extends PostModel {
  override get title(): string | undefined {
    return this.texts.title;
  }
  /** Plain text. */
  get subtitle(): string | undefined {
    return this.texts.subtitle;
  }
  override get teaser(): string {
    if (this.contentType !== 'articles') return '';
    return nameSmartTags(sanitize(this.texts.teaser, 'basic', { isShortText: true }));
  }
  override get image(): MediaImage | undefined {
    return this.texts.image ?? undefined;
  }
  /** Stored markup; the title where posts of this kind consist of little more. */
  get content(): string {
    if (this.contentType === 'updates') return getUpdateParts(this.texts).text;
    const { content = '', title } = this.texts;
    return content || this.contentType === 'articles' ? content : `<p>${encodeHTML(title)}</p>`;
  }
}
