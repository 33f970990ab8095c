import { findOwnParts } from '../settings/ownParts';
import { writePlaceholder } from '../storedWidget';

/** A part of an accordion that opens and closes; both texts are markup. */
export interface AccordionPanel {
  title?: string;
  content?: string;
}

/** What the editor puts into an empty text, so that it can be written in. */
const emptyText = '<br data-mce-bogus="1">';

/** The panels directly inside an element, as they are stored or shown. */
export function parsePanels(parent: Element | null): AccordionPanel[] {
  return [...(parent?.querySelectorAll(':scope > div[data-panel]') ?? [])].map((panel) => {
    const [title, content] = findOwnParts(panel, ['data-title', 'data-content']);
    return { title: title?.innerHTML, content: content?.innerHTML };
  });
}

export function serializePanels(panels: AccordionPanel[]): string {
  const write = ({ title, content }: AccordionPanel) =>
    writePlaceholder({ 'data-title': '' }, title || emptyText) +
    writePlaceholder({ 'data-content': '' }, content || emptyText);
  return panels.map((panel) => writePlaceholder({ 'data-panel': '' }, write(panel))).join('');
}
