import { domUtil } from '../../../core/dom/domUtil';
import { encodeHTML } from '../../../core/dom/htmlText';
import type { MediaRecord } from '../../../core/records/media';
import { formatBytes } from '../../../core/util/byteSize';
import { getUrlFileParts } from '../../../toolkit/text/addresses';

/** A picture as texts hold it. */
interface TextImage {
  src: string;
  width?: number;
  height?: number;
  title?: string;
}

export const createImage = ({ src, width, height, title = '' }: TextImage): HTMLElement =>
  domUtil.createEl('img', null, null, {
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
    extension,
    title && 'with-title',
    size && 'with-size',
  ];
  const card = domUtil.createEl('a', classes.filter(Boolean).join(' '), null, {
    href: url,
    target: '_blank',
  });
  const inner = domUtil.createEl('span', 'inner', null, null, card);
  domUtil.createEl('span', 'type', encodeHTML(extension.toUpperCase()), null, inner);
  domUtil.createEl('span', 'title', encodeHTML(title || name), null, inner);
  if (title) domUtil.createEl('small', null, encodeHTML(name), null, inner);
  if (size) domUtil.createEl('span', 'size', encodeHTML(size), null, inner);
  return card;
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
  const shown = card.querySelector('.title') ?? domUtil.createEl('span', 'title', null, null, inner);
  shown.textContent = title || former.name;
  card.classList.toggle('with-title', Boolean(title));
  if (!title) card.querySelector('small')?.remove();
  else if (!former.title) shown.after(domUtil.createEl('small', null, encodeHTML(former.name)));
}
