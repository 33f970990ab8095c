import { element } from '../../../core/dom/element';
import type { MediaRecord } from '../../../core/records/media';
import { formatBytes } from '../../../core/util/byteSize';
import { getUrlFileParts } from '../../../toolkit/text/addresses';
import { getFileClass } from '../../../toolkit/text/getFileClass';

/** A picture as texts hold it. */
interface TextImage {
  src: string;
  width?: number;
  height?: number;
  title?: string;
}

export const createImage = ({ src, width, height, title = '' }: TextImage): HTMLElement =>
  element('img', '', [], {
    src,
    alt: title,
    width,
    height,
    'data-original-width': width,
    'data-original-height': height,
  });

/** A file as texts hold it: its address, its name, and what it is called here. */
export interface Attachment {
  url: string;
  name: string;
  title?: string;
  /** As text, such as "1.2 MB". */
  size?: string;
}

export function toAttachment({ resourceInfo, label }: MediaRecord): Attachment {
  const { url, size } = resourceInfo;
  const name = label || decodeURIComponent(url.split('/').at(-1) ?? url);
  return { url, name, size: size ? formatBytes(size) : undefined };
}

/** The card that stands for a file. */
export function createAttachment({ url, name, title, size }: Attachment): HTMLElement {
  const extension = /\.(\w+)$/.exec(name)?.[1].toLowerCase() ?? '';
  const classes = [
    'attachment',
    'plugin',
    'mceNonEditable',
    getFileClass(extension),
    title && 'with-title',
    size && 'with-size',
  ];
  const inner = element('span', 'inner', [
    element('span', 'type', [extension.toUpperCase()]),
    element('span', 'title', [title || name]),
    title && element('small', '', [name]),
    size && element('span', 'size', [size]),
  ]);
  return element('a', classes.filter(Boolean).join(' '), [inner], { href: url, target: '_blank' });
}

/** What the card of a file says. */
export function readAttachment(card: Element): Pick<Attachment, 'name' | 'title'> {
  const read = (part: string) => card.querySelector(part)?.textContent?.trim() || undefined;
  const [shown, name] = [read('.title'), read('small')];
  const hasTitle = Boolean(name) || card.matches('.with-title');
  if (!hasTitle && shown) return { name: shown };
  return { name: name ?? getUrlFileParts(card.getAttribute('href') ?? '', 'name'), title: shown };
}

/** Gives a file another title or, with an empty one, only its name; all else on its card stays. */
export function setAttachmentTitle(card: Element, title: string): void {
  const former = readAttachment(card);
  const inner = card.querySelector('.inner') ?? card;
  const shown = card.querySelector('.title') ?? element('span', 'title');
  if (!shown.parentNode) inner.append(shown);
  shown.textContent = title || former.name;
  card.classList.toggle('with-title', Boolean(title));
  if (!title) card.querySelector('small')?.remove();
  else if (!former.title) shown.after(element('small', '', [former.name]));
}
