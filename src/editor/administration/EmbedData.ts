/*
 * Turns what the backend extracts from a foreign web page into cleaned texts for a post.
 * EmbedData.from fetches the extract for an address, the constructor cleans and completes its
 * fields, and toPost picks those that a post takes over along with its source.
 */
import { isBlockName } from '../../core/dom/contentBlocks';
import { domUtil } from '../../core/dom/domUtil';
import { decodeHTML } from '../../core/dom/htmlText';
import { parseMarkup } from '../../core/dom/parseMarkup';
import { sanitize, sanitizeFlat, sanitizeURL } from '../../core/dom/sanitize';
import type { PostContent, PostSource } from '../../core/records/post';
import { ApiClient } from '../../core/requests/ApiClient';
import { i18n } from '../../core/texts/i18n';
import { dropWidgets } from '../richText/plugins/adoptMarkup';

/** What the backend finds on a web page. */
interface Extract {
  type?: string;
  title?: string;
  description?: string;
  lead?: string;
  content?: string;
  provider_name?: string;
  provider_url?: string;
  url?: string;
  original_url?: string;
  language?: string;
  keywords?: string[];
  images?: { url: string; caption?: string }[];
}

class EmbedExtractClient extends ApiClient {
  constructor() {
    super({ pathPrefix: '/api/embedly' });
  }

  extract(queryParams: { url: string }, signal?: AbortSignal): Promise<Extract> {
    return this.get({ endpoint: '/extract', queryParams, signal });
  }
}

const client = new EmbedExtractClient();

/** The text of a foreign page: a widget or block that is hidden there could bring its script to all readers. */
function cleanImport(markup?: string): string {
  const text = parseMarkup(sanitize(markup));
  dropWidgets(text);
  // The list from querySelectorAll is static, so changing the tree inside the loop skips no
  // element. Widgets have to be gone before this, as unwrapping is meant for the blocks that
  // remain.
  for (const element of text.querySelectorAll('*'))
    if (isBlockName(element.localName)) domUtil.unwrap(element);
  return text.innerHTML;
}

/** The title, text and pictures of a web page. */
export class EmbedData {
  readonly title: string;
  readonly teaser: string;
  readonly content: string;
  readonly providerName: string;
  readonly providerURL?: string;
  readonly url: string;
  readonly type?: string;
  readonly locale?: string;
  readonly keywords: string[];
  readonly images: { url: string; caption?: string }[];

  constructor(extract: Extract) {
    this.title = sanitizeFlat(extract.title);
    // An empty description gives way to the lead as well, which ?? would not do.
    this.teaser = sanitizeFlat(extract.description || extract.lead);
    this.content = cleanImport(extract.content);
    this.providerName = sanitizeFlat(extract.provider_name);
    this.providerURL = extract.provider_url;
    this.url = sanitizeURL(extract.url || extract.original_url);
    this.type = extract.type;
    // A missing language, or one without a locale, falls back to English.
    this.locale = i18n.getLocaleFromKey(extract.language ?? '') ?? i18n.getLocaleFromKey('en');
    this.keywords = (extract.keywords ?? [])
      .map((keyword) => sanitizeFlat(keyword))
      .filter((word) => word.trim());
    this.images = extract.images ?? [];
  }

  static async from(url: string, signal?: AbortSignal): Promise<EmbedData> {
    const extract = await client.extract({ url }, signal);
    // The backend can report a failure inside an ordinary answer. It is thrown as it came, so
    // callers catch the extract and not an Error.
    if (extract.type === 'error') throw extract;
    return new EmbedData(extract);
  }

  /** The page as a post: its texts, and where they come from. */
  toPost(): { contents: Partial<Pick<PostContent, 'title' | 'teaser' | 'content'>>; source: PostSource } {
    const { title, teaser, content, providerName, url } = this;
    // Empty texts are left out rather than passed on as empty strings: a page with only the title
    // A gives contents of { title: 'A' }. The source is named by the title, then the provider,
    // then the address.
    return {
      contents: { ...(title && { title }), ...(teaser && { teaser }), ...(content && { content }) },
      // A name is plain text.
      source: { name: decodeHTML(title || providerName) || url, externalLink: url },
    };
  }
}
