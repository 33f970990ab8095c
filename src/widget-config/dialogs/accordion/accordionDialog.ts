/*
 * Describes the accordion's dialog: how stored panels become rows of the form, how the rows become
 * panels again, and what is refused. Each row carries the panel it came from, so properties that
 * the form doesn't show survive the round trip, even when the rows change places.
 */
import { array } from 'yup';
import type { Accordion } from '../../../content/widgets/accordion/Accordion';
import { type AccordionPanel, parsePanels } from '../../../content/widgets/accordion/panels';
import { parseMarkup } from '../../../core/dom/parseMarkup';
import { randomText } from '../../../core/util/randomText';
import { fromText, toText } from '../../frame/storedText';
import type { ValuesOf, WidgetDialog } from '../../frame/WidgetDialog';
import { AccordionWidgetConfig } from './AccordionWidgetConfig';

interface AccordionForm {
  /** A panel that was added has nothing but its id until somebody writes a title. */
  panels: { id: string; title?: string; stored?: AccordionPanel }[];
}

/**
 * The random id belongs to the row alone; `fromForm` doesn't pass it on.
 */
const toField = (stored: AccordionPanel) => ({ id: randomText(21), title: toText(stored.title), stored });

/** Sets up an accordion. */
export const accordionDialog: WidgetDialog<AccordionForm, ValuesOf<typeof Accordion>> = {
  heading: 'Accordion widget',
  messages: {
    'Accordion widget': 'widgets.config.accordion.heading',
    Panels: 'widgets.config.accordion.panels',
    Panel: 'widgets.config.accordion.panel',
    'Panel title': 'widgets.config.accordion.panel-title.placeholder',
    'You have to add at least one panel': 'widgets.config.accordion.errors.min-panels',
    'Add panel': 'widgets.config.accordion.add-panel',
  },

  // Stored panels come first, and those written in the page's markup stand in when the values have
  // none. Without any values, the form starts with one untitled row. A stored empty list stays
  // empty, and the rule below then asks for a panel.
  toForm(values, wrapperMarkup) {
    const written = parsePanels(parseMarkup(wrapperMarkup).querySelector('.accordion-widget'));
    const panels = values?.panels ?? written;
    return { panels: values ? panels.map(toField) : [{ id: randomText(21) }] };
  },

  // The title follows the spread so that it replaces the stored one. An added row has nothing
  // stored and yields just a title.
  fromForm: ({ panels }) => ({
    panels: panels.map(({ title, stored }) => ({ ...stored, title: fromText(title, stored?.title) })),
  }),

  // Only the number of panels is checked, so one without a title passes.
  getRules: (translate) => ({
    panels: array().min(1, translate('You have to add at least one panel')),
  }),

  Fields: AccordionWidgetConfig,
};
