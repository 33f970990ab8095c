/*
 * Turns stored panels into an accordion by moving their content nodes into the drawn panels, and
 * moves them back before the block returns to its stored form. The pairs in places link the two
 * sides from attach to unmount.
 */
import { contentBlocks } from '../../../core/dom/contentBlocks';
import { AccordionPanels } from '../../widgets/accordion/AccordionPanels';
import type { BlockDefinition } from '../BlockDefinition';
import { createContentBlockContainer } from '../ContentBlockContainer';
import { parseAttributes } from '../parseAttributes';

/** Panels that open and close; what is in them stays the same, for it may be at work already. */
export const accordionBlock: BlockDefinition = {
  name: 'accordion-block',
  attributes: contentBlocks['accordion-block'],
  configurationSchema: {},
  factory: (win) =>
    class AccordionBlock extends createContentBlockContainer(win) {
      static override observedAttributes = contentBlocks['accordion-block'];
      /** The stored content of each panel, and the element that shows it. */
      places: [stored: Element | null, shown: Element][] = [];

      override attach(): void {
        super.attach();
        // The stored nodes are out of the element by now, so this finds only the drawn places;
        // they are matched to the stored panels by position.
        const shown = [...this.querySelectorAll('[data-content]')];
        this.places = this.panels.map((panel, index) => [
          panel.querySelector('[data-content]'),
          shown[index],
        ]);
        for (const [content, place] of this.places) place.append(...(content?.childNodes ?? []));
      }

      override unmount(): void {
        // This has to come first: super.unmount ends the drawn view, and nodes still in it would
        // be missing from the stored form.
        for (const [content, place] of this.places) content?.append(...place.childNodes);
        super.unmount();
      }

      get panels(): Element[] {
        // Elements in the editor's frame are instances of that window's Element, so the global
        // class would not match them.
        return this.storedNodes.filter(
          (node): node is Element => node instanceof win.Element && node.matches('div[data-panel]'),
        );
      }

      renderContent() {
        const panels = this.panels.map((panel) => ({
          title: panel.querySelector('[data-title]')?.innerHTML,
        }));
        const options = parseAttributes(this, { expandFirstByDefault: false, autoCollapse: false });
        return <AccordionPanels panels={panels} {...options} />;
      }
    },
};
