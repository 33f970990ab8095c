import { domUtil } from '../../core/dom/domUtil';
import { parseMarkup } from '../../core/dom/parseMarkup';
import { sanitizeFlat } from '../../core/dom/sanitize';
import type { VideoRecord } from '../../core/records/post';
import { storedCSSURL } from '../../toolkit/theme/css';

/** What the link-preview service knows of an address. */
export interface LinkPreview {
  type?: string;
  title?: string;
  description?: string;
  url?: string;
  /** The player of a video platform. */
  html?: string;
  width?: number;
  height?: number;
  thumbnail_url?: string;
  thumbnail_width?: number;
  thumbnail_height?: number;
  provider_name?: string;
}

/** A video with the element that stands for it in stored texts. */
export type EmbeddedVideo = VideoRecord & { html: string };

const playable = /\.(?:ogg|ogv|mp4|webm)$/i;

/**
 * Completes a video with what the link-preview service says of its address; nothing when there is no video. An uploaded
 * file is one, whatever the service says.
 */
export function embedVideo(
  given: VideoRecord,
  preview: LinkPreview,
  isUploaded: boolean,
): EmbeddedVideo | undefined {
  const video = { ...given, url: given.url || preview.url || '' };
  let player = preview.html ?? '';
  const isPlatform = preview.type === 'video' || (preview.type === 'link' && preview.title === 'Video');
  if (!isPlatform) {
    if (!isUploaded && !playable.test(video.url)) return undefined;
    const file = { class: 'video', controls: '', src: video.url };
    player = domUtil.createEl('video', null, null, file).outerHTML;
    video.width ??= preview.width;
    video.height ??= preview.height;
  }
  if (preview.thumbnail_url) {
    const { thumbnail_url: url, thumbnail_width: width, thumbnail_height: height } = preview;
    video.thumbnail = { url, width, height, ...video.thumbnail };
  }
  const title = sanitizeFlat(preview.title || preview.description);
  if (title) video.title = title;
  return { ...video, html: createPlaceholder(video, completePlayer(player, video), preview.provider_name) };
}

/** The player's markup as readers need it. */
function completePlayer(markup: string, { thumbnail }: VideoRecord): string {
  if (!markup) return '';
  const body = parseMarkup(markup);
  body.querySelector('iframe')?.classList.add('video');
  const source = body.querySelector('[src^="//"]');
  source?.setAttribute('src', `https:${source.getAttribute('src')}`);
  const first = body.firstElementChild;
  if (first?.matches('video:not([poster])') && thumbnail) first.setAttribute('poster', thumbnail.url);
  return body.innerHTML;
}

/** The element that stored texts hold in place of the player. */
function createPlaceholder(
  { url, title, height, thumbnail }: VideoRecord,
  player: string,
  provider = '',
): string {
  const element = domUtil.createEl(
    'div',
    ['mceNonEditable video', provider.toLowerCase()].filter(Boolean).join(' '),
    '<span class="blocker"></span>',
    {
      title: title || url,
      style: `height: ${height || 270}px; ${thumbnail?.url ? `background-image:${storedCSSURL(thumbnail.url)}; ` : ''}`,
      'data-url': url,
      'data-html': encodeURIComponent(player),
      'data-mce-contenteditable': 'false',
      contenteditable: 'false',
    },
  );
  return element.outerHTML;
}
