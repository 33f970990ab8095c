/*
 * Builds the HTML of ready-made page widgets by filling small templates and handing them to
 * `widget` together with their options. Titles, texts and descriptions go into the templates as
 * they are, so callers pass markup rather than plain text. The accordion and the file list first
 * turn their tuples or records into rows and then wrap these in one widget.
 */
import { imagePath } from '../../pictures/addresses';
import { documentOf } from '../documents';
import { idOf } from '../ids';
import { type Settings, widget } from './markup';

export type Texts = [title: string, text: string];

export const infobox = (type: 'info' | 'warning' | 'idea', title: string, ...lines: string[]) =>
  widget(
    'Infobox',
    { onCard: true, options: { type } },
    `<h1>${title}</h1>${lines.map((line) => `<p>${line}</p>`).join('\n')}`,
  );

export const button = (label: string, href: string, colours: Record<string, string> = {}) =>
  widget('Button', { options: { href, ...colours } }, label);

export const writePanels = (panels: Texts[]) =>
  panels
    .map(
      ([name, text]) =>
        `<div data-panel=""><div data-title="">${name}</div><div data-content="">${text}</div></div>`,
    )
    .join('');

/** Titles with texts, which open one at a time. */
export const accordion = (title: string, ...panels: Texts[]) =>
  widget('Accordion', { title, onCard: true, options: { 'auto-collapse': 'true' } }, writePanels(panels));

interface WrittenFile {
  file: string;
  name: string;
  description?: string;
  /** As ISO text. */
  date?: string;
}

/**
 * `settings` is spread last, so a caller can replace the title or take the list off its card.
 * Without files the widget still holds an empty `<ul>`.
 */
export function fileList(title: string, files: WrittenFile[], settings?: Settings): string {
  const rows = files.map(({ file, name, description = '', date }) => {
    const time = date ? ` data-update-time="${date}"` : '';
    const link = `<a href="${documentOf(file).url}" title="${description}">${name}</a>`;
    // The type is whatever follows the first dot: "travel-rules.pdf" gives "pdf", but
    // "rules.v2.pdf" would give "v2". File names here therefore need exactly one dot.
    return `<li data-type="${file.split('.')[1]}"${time}>${link}</li>`;
  });
  return widget('FileList', { title, onCard: true, ...settings }, `<ul>${rows.join('')}</ul>`);
}

/** A picture across the page, with its middle third from top to bottom. */
export const heroImage = (picture: string, [title, text]: Texts, options: Record<string, string>) =>
  widget(
    'HeroImage',
    {
      options: {
        'background-image-url': `${imagePath}${picture}.webp`,
        'crop-origin-x': '0',
        'crop-origin-y': '128',
        'crop-width': '1120',
        'crop-height': '373',
        ...options,
      },
    },
    `<div data-heading="">${title}</div><div data-description="">${text}</div>`,
  );

/** Somebody to turn to, by the key under which the company's people are written. */
export const userProfile = (title: string, person: string) =>
  widget('UserProfile', { title, onCard: true, options: { 'user-id': idOf(`person ${person}`) } });
