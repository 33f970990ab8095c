import { showInOrder } from '../../core/dom/htmlText';
import { parseMarkup } from '../../core/dom/parseMarkup';
import { sanitizeURL } from '../../core/dom/sanitize';
import { i18n } from '../../core/texts/i18n';
import { formatBytes } from '../../core/util/byteSize';
import { cssURL } from '../theme/css';
import { getFileClass } from './getFileClass';

/** A file as the list of attachments names it. */
export interface Described {
  href: string;
  label: string;
}

interface Rendered extends Described {
  nodes: (string | Node)[];
}

type Attribute = 'href' | 'title' | 'size' | 'preview';

const playable = /mp4|webm|flv|3g/;
const smartTag = /\[(?:attachment|video)[\s\u00a0][^\]\n]*\]/g;

/** Whether markup may hold such tags; few texts do. */
export const mayHoldSmartTags = (markup: string): boolean => /\[(?:attachment|video)[\s&]/.test(markup);

/** Puts something else in the place of each tag that leads somewhere. Those in attributes, styles and scripts stay. */
export function replaceSmartTags(
  body: HTMLElement,
  render: (tag: string, place: Text) => (string | Node)[] | undefined,
): void {
  const walker = body.ownerDocument.createTreeWalker(body, NodeFilter.SHOW_TEXT);
  const texts: Text[] = [];
  while (walker.nextNode()) texts.push(walker.currentNode as Text);
  for (const text of texts) {
    if (text.parentElement?.matches('style, script')) continue;
    const pieces: (string | Node)[] = [];
    let end = 0;
    for (const match of text.data.matchAll(smartTag)) {
      const nodes = render(match[0], text);
      if (!nodes) continue;
      pieces.push(text.data.slice(end, match.index), ...nodes);
      end = match.index + match[0].length;
    }
    if (end > 0) text.replaceWith(...pieces, text.data.slice(end));
  }
}

/** What a tag says; nothing when it leads nowhere or to a script. */
function read(tag: string) {
  const attributes: Partial<Record<Attribute, string>> = {};
  for (const [, name, quoted, plain] of tag.matchAll(/([\w-]+)=(?:"([^"]*)"|([^\s\]]*))/g)) {
    attributes[name as Attribute] = quoted ?? plain;
  }
  const href = sanitizeURL(attributes.href);
  const fileName = href.split('/').at(-1)?.split('?')[0] ?? '';
  const extension = fileName.includes('.') ? (fileName.split('.').at(-1) as string).toLowerCase() : '';
  return href ? { ...attributes, href, fileName: fileName || href, extension } : undefined;
}

/** The name of a file with what is known of it in brackets. */
export function describeFile(name: string, ...details: (string | null | undefined)[]): string {
  const known = details.filter(Boolean).join(', ');
  return showInOrder(known ? `${name} (${known})` : name);
}

function create(document: Document, tag: string, className: string, ...content: (string | Node)[]) {
  const element = document.createElement(tag);
  if (className) element.className = className;
  element.append(...content);
  return element;
}

function createLink(document: Document, className: string, href: string, ...content: (string | Node)[]) {
  const link = create(document, 'a', className, ...content);
  link.setAttribute('href', href);
  link.setAttribute('target', '_blank');
  return link;
}

/** The link to a file in place of its tag. */
export function renderAttachment(tag: string, document: Document): Rendered | undefined {
  const file = read(tag);
  if (!file) return undefined;
  const { href, title, extension, fileName } = file;
  const size = formatBytes(Number.parseInt(file.size ?? '', 10));
  const type = extension.toUpperCase();
  const inner = create(document, 'span', 'inner', create(document, 'span', 'type', type));
  inner.append(create(document, 'span', 'title', title || fileName));
  if (title) inner.append(create(document, 'small', '', fileName));
  if (size) inner.append(create(document, 'span', 'size', size));
  const kind = getFileClass(extension);
  const classes = ['attachment', kind, title && 'with-title', size && 'with-size'].filter(Boolean);
  const link = createLink(document, classes.join(' '), href, inner);
  const preview = sanitizeURL(file.preview);
  if (preview) {
    const image = create(document, 'span', 'preview');
    image.style.backgroundImage = cssURL(preview);
    link.prepend(image);
  }
  return { href, label: describeFile(title || fileName, type, size), nodes: [link] };
}

/** The player of a video in place of its tag, or a link where browsers can't play it. */
export function renderVideo(tag: string, document: Document): Rendered | undefined {
  const file = read(tag);
  if (!file) return undefined;
  const { href, title, extension, fileName } = file;
  const name = title || fileName;
  const label = title ? describeFile(title, extension.toUpperCase() || 'Video') : fileName;
  // These two texts are German for every reader.
  if (!playable.test(extension)) {
    return { href, label, nodes: [createLink(document, '', href, `${name} (Video) wiedergegeben`)] };
  }
  const source = document.createElement('source');
  source.setAttribute('src', href);
  source.setAttribute('type', `video/${extension}`);
  const fallback = create(document, 'strong', '', name);
  const video = create(document, 'video', '', source, fallback, ' kann nicht wiedergegeben werden.');
  video.setAttribute('controls', '');
  return { href, label, nodes: [video] };
}

/** Markup with the names of files and videos in place of their tags, for where people only read. */
export function nameSmartTags(markup: string, withKind = false): string {
  if (!mayHoldSmartTags(markup)) return markup;
  const body = parseMarkup(markup);
  replaceSmartTags(body, (tag) => {
    const file = read(tag);
    if (!file) return undefined;
    const name = showInOrder(file.title || file.fileName);
    if (!withKind) return [name];
    return [
      tag.startsWith('[video')
        ? ` «${i18n.get('rendering.video')}» `
        : ` «${i18n.get('rendering.attachment')} "${name}"» `,
    ];
  });
  return body.innerHTML;
}
