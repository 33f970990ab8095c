import { parseMarkup } from '../../../core/dom/parseMarkup';
import { findOwnParts } from '../settings/ownParts';
import { writePlaceholder } from '../storedWidget';

/*
 * A portfolio holds one element for each of its cards:
 *
 *     <div data-panel data-panel-image="…" data-panel-crop-width="800" … data-panel-link="…">
 *       <div data-panel-title>Canteen</div><div data-panel-description>…</div>
 *     </div>
 */

export interface StoredPanel {
  /** Markup, as is the description. */
  title?: string;
  description?: string;
  imageUrl?: string;
  url?: string;
  /** The part of the picture that shows, in its own pixels. */
  cropInfo?: { width?: string; height?: string; x?: string; y?: string };
}

export const wrapperClass = 'ui-commons__portfolio-widget__wrapper';

function readPanel(panel: Element): StoredPanel {
  const read = (name: string) => panel.getAttribute(`data-panel-${name}`) ?? undefined;
  const [title, description] = findOwnParts(panel, ['data-panel-title', 'data-panel-description']);
  const imageUrl = read('image') || undefined;
  const [width, height, x, y] = ['width', 'height', 'origin-x', 'origin-y'].map((name) =>
    read(`crop-${name}`),
  );
  return {
    title: title?.innerHTML,
    description: description?.innerHTML,
    imageUrl,
    url: read('link') || undefined,
    cropInfo: imageUrl ? { width, height, x, y } : undefined,
  };
}

/** The cards that a placeholder holds. */
export function readStoredPanels(markup = ''): StoredPanel[] {
  return [...parseMarkup(markup).children].filter((child) => child.matches('[data-panel]')).map(readPanel);
}

/** The cards as the editor shows them, with what has been written on them since. */
export function readEditedPanels(wrapperMarkup = ''): StoredPanel[] {
  const panels = parseMarkup(wrapperMarkup).querySelector(`.${wrapperClass}`)?.children ?? [];
  return [...panels].map((panel) => ({
    ...readPanel(panel),
    imageUrl: panel.querySelector(':scope > img')?.getAttribute('src') ?? undefined,
  }));
}

export function writePanel({ title, description, imageUrl = '', url, cropInfo }: StoredPanel): string {
  const attributes = {
    'data-panel': '',
    'data-panel-image': imageUrl,
    'data-panel-crop-width': cropInfo?.width,
    'data-panel-crop-height': cropInfo?.height,
    'data-panel-crop-origin-x': cropInfo?.x,
    'data-panel-crop-origin-y': cropInfo?.y,
    'data-panel-link': url || undefined,
  };
  const texts =
    writePlaceholder({ 'data-panel-title': '' }, title) +
    writePlaceholder({ 'data-panel-description': '' }, description);
  return writePlaceholder(attributes, texts);
}
