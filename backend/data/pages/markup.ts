import { imagePath } from '../../pictures/addresses';
import { documentOf } from '../documents';

const quote = (text: string) => text.replace(/&/g, '&amp;').replace(/"/g, '&quot;');
/** The attributes as markup; one without a value is left out. */
export const write = (attributes: Record<string, string | undefined>) =>
  Object.entries(attributes)
    .map(([name, value]) => (value === undefined ? '' : ` ${name}="${quote(value)}"`))
    .join('');

export const p = (...paragraphs: string[]) => paragraphs.map((text) => `<p>${text}</p>`).join('');
export const h2 = (text: string) => `<h2>${text}</h2>`;
export const list = (...entries: string[]) =>
  `<ul>${entries.map((text) => `<li>${text}</li>`).join('')}</ul>`;
export const table = (...rows: string[][]) => {
  const [head = [], ...body] = rows;
  const line = (cells: string[], tag: string) =>
    `<tr>${cells.map((cell) => `<${tag}>${cell}</${tag}>`).join('')}</tr>`;
  return `<table><tbody>${line(head, 'th')}${body.map((cells) => line(cells, 'td')).join('')}</tbody></table>`;
};

export interface Settings {
  title?: string;
  /** Ids of the groups that see it. */
  groups?: string;
  devices?: 'desktop' | 'mobile';
  onCard?: boolean;
  /** What this widget alone is set to, by the names under which it is stored. */
  options?: Record<string, string | undefined>;
}

/** A widget as the editor stores it. */
export function widget(
  type: string,
  { title = '', groups = '', ...settings }: Settings = {},
  content = '',
): string {
  const options = Object.entries(settings.options ?? {}).map(([name, value]) => [
    `data-widget-conf-${name}`,
    value,
  ]);
  const attributes = {
    'data-widget-src': `internal://corvane.content.widgets.${type}`,
    'data-widget-type': type,
    'data-widget-title': title,
    'data-widget-on-card': String(settings.onCard ?? false),
    'data-widget-visible-onlyif-groups': groups,
    'data-widget-conf-device-visibility': settings.devices ?? '',
    ...Object.fromEntries(options),
  };
  return `<div${write(attributes)}>${content}</div>`;
}

/** Text, on a card if it has a title or a colour. */
export const card = (title: string, content: string, color?: string, settings?: Settings) =>
  widget(
    'StaticContent',
    { title, onCard: true, options: { 'background-color': color, design: '2' }, ...settings },
    content,
  );

/** Columns with these shares in percent. */
export const section = (grid: string, ...columns: string[]) =>
  widget(
    'Section',
    { options: { 'grid-type': grid } },
    columns.map((column) => `<div>${column}</div>`).join('\n'),
  );

export const image = (name: string, alt: string) =>
  `<p><img src="${imagePath}${name}.webp" alt="${quote(alt)}" width="1120" height="630" data-original-width="1120" data-original-height="630"></p>`;

/** A gallery whose pictures slide, or stand in rows. */
export function gallery(type: 'slideshow' | 'thumbnails', pictures: Record<string, string>): string {
  const figures = Object.entries(pictures).map(([name, title]) => {
    const source = `${imagePath}${name}.webp`;
    const attributes = { 'data-src': source, title, alt: title, width: '1120', height: '630' };
    return `<figure class="gallery-image"${write(attributes)}></figure>`;
  });
  return `<div class="picture-gallery" data-type="${type}">${figures.join('')}</div>`;
}

/** A link to one of the company's documents. */
export function attachment(name: string, title: string): string {
  const { url, size } = documentOf(name);
  const [, extension = ''] = name.split('.');
  return (
    `<a class="attachment ${extension} with-title with-size" href="${url}" target="_blank"><span class="inner">` +
    `<span class="type">${extension.toUpperCase()}</span><span class="title">${title}</span>` +
    `<small>${name}</small><span class="size">${size}</span></span></a>`
  );
}

/** A video as a widget, from any source. */
export const videoBlock = (url: string, preview: string) =>
  `<div${write({
    'data-widget-src': 'internal://corvane.content.video.VideoBlock',
    'data-widget-type': 'VideoBlock',
    'data-widget-conf-url': url,
    'data-widget-conf-thumbnail-url': `${imagePath}${preview}.webp`,
  })}></div>`;

/** A video as older texts hold it: its player opens in a dialog. */
export function video(name: string, preview: string, title: string): string {
  const player = '<video><source type="video/webm"></video>';
  const attributes = {
    'data-html': encodeURIComponent(player),
    'data-url': documentOf(name).url,
    style: `background-image: url(${imagePath}${preview}.webp)`,
    title,
  };
  return `<div class="video"${write(attributes)}><span class="blocker"></span></div>`;
}

interface WrittenLink {
  /** A character of the icon font. */
  icon: string;
  title: string;
  link: string;
}

/** Links with icons: coloured tiles, or a list. */
export function links(type: 'tiles' | 'list', entries: WrittenLink[], settings?: Settings): string {
  const items = entries.map(
    ({ icon, title, link }) =>
      `<li><span class="icon vel-icon">${icon}</span><a${write({ href: link, title })}>${title}</a></li>`,
  );
  const options = { type, design: '2', 'secondary-column-mode': 'true' };
  return widget('QuickLinks', { options, ...settings }, `<ul>${items.join('')}</ul>`);
}

interface WrittenPanel {
  picture: string;
  title: string;
  text: string;
  link?: string;
}

/** Cards with the middle of a picture each. */
export function portfolio(panels: WrittenPanel[], settings?: Settings): string {
  const cards = panels.map(({ picture, title, text, link }) => {
    const attributes = {
      'data-panel': '',
      'data-panel-image': `${imagePath}${picture}.webp`,
      'data-panel-crop-width': '800',
      'data-panel-crop-height': '450',
      'data-panel-crop-origin-x': '160',
      'data-panel-crop-origin-y': '90',
      'data-panel-link': link,
    };
    const texts = `<div data-panel-title="">${title}</div><div data-panel-description="">${text}</div>`;
    return `<div${write(attributes)}>${texts}</div>`;
  });
  return widget('Portfolio', settings, cards.join(''));
}
