/*
 * Maps the names of blocks to functions that open their dialogs. Each one reads the present
 * settings from the block's attributes, hands them to a dialog, and writes the answer back inside
 * a text.change call. When the dialog closes, the focus returns to the block.
 */
import { openAnimationDialog } from '../../../content/blocks/dialogs/AnimationDialog';
import { type AccordionPanel, parsePanels, serializePanels } from '../../../content/widgets/accordion/panels';
import type { WidgetValues } from '../../../content/widgets/WidgetConfig';
import { zarn } from '../../../core/registry/zarn';
import type { EditedText } from '../text/EditedText';

type EditBlock = (text: EditedText, block: HTMLElement) => Promise<void> | void;

/** Sets an attribute, or takes it away when there is nothing to say. */
export function setSetting(block: Element, name: string, value: string | undefined): void {
  // An empty string counts as nothing, so a cleared title removes its attribute instead of leaving
  // it blank.
  if (value) block.setAttribute(name, value);
  else block.removeAttribute(name);
}

async function editAccordion(text: EditedText, block: HTMLElement): Promise<void> {
  // Turns the null of a missing attribute into undefined, which the optional values expect.
  const read = (name: string) => block.getAttribute(name) ?? undefined;
  const values: WidgetValues & { panels: AccordionPanel[] } = {
    widgetTitle: read('widget-title'),
    deviceVisibility: read('device-visibility'),
    groupVisibility: read('group-visibility-onlyif'),
    panels: parsePanels(block),
  };
  const renderDialog = await zarn.load('renderDialog');
  renderDialog('corvane.content.widgets.Accordion', {
    values,
    // The answer may lack some values. A setting that is missing here loses its attribute.
    onCode: (_, { widgetTitle, deviceVisibility, groupVisibility, panels }: Partial<typeof values>) =>
      text.change(() => {
        setSetting(block, 'widget-title', widgetTitle);
        setSetting(block, 'device-visibility', deviceVisibility);
        setSetting(block, 'group-visibility-onlyif', groupVisibility);
        // The panels are written as the block's content, not as an attribute; without any in the
        // answer, an empty list is serialized.
        text.fill(block, serializePanels(panels ?? []));
      }),
    onClose: () => text.focus(block),
  });
}

function editAnimation(text: EditedText, block: HTMLElement): void {
  // Runs when the dialog hands over a type; until then the block keeps the one it has.
  const change = (type: string) => text.change(() => block.setAttribute('type', type));
  openAnimationDialog(change, block.getAttribute('type') ?? undefined, () => text.focus(block));
}

/** The dialogs with which blocks are set up. The others keep what they are stored with. */
export const blockDialogs: Record<string, EditBlock> = {
  'accordion-block': editAccordion,
  'animation-block': editAnimation,
};
