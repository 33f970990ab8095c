/*
 * Turns stored panels into an accordion and back. Drawing parses them from the placeholder's
 * content and shows them either as fields to write in or as titles that open and close. `getCode`
 * takes the panels from the dialog or from the edited markup and serialises them into a new
 * placeholder.
 */
import { parseMarkup } from '../../../core/dom/parseMarkup';
import { zarn } from '../../../core/registry/zarn';
import { ContentWidget } from '../ContentWidget';
import { writeStoredWidget } from '../storedWidget';
import type { WidgetValues } from '../WidgetConfig';
import { AccordionPanels, AccordionPanelsEditor } from './AccordionPanels';
import { type AccordionPanel, parsePanels, serializePanels } from './panels';

interface AccordionValues extends WidgetValues {
  /** Those of the dialog; otherwise the panels are as they were written in the editor. */
  panels?: AccordionPanel[];
}

/** Texts of which readers open those that they need. */
export class Accordion extends ContentWidget<'auto-collapse' | 'expand-first-by-default'> {
  static readonly registryName = 'corvane.content.widgets.Accordion';
  protected readonly kind = 'accordion';
  protected override readonly hasEditableParts = true;

  /**
   * An empty list from the dialog still counts as given; only a missing one sends the code to the
   * markup. The class looked for there is the one that `createRoot` derives from `kind`, so the
   * two must change together.
   */
  static getCode({ panels, ...values }: AccordionValues, wrapperMarkup = ''): string {
    const written = panels ?? parsePanels(parseMarkup(wrapperMarkup).querySelector('.accordion-widget'));
    return writeStoredWidget(Accordion.registryName, values, {}, serializePanels(written));
  }

  protected _initUI(): void {
    const { isEditor, innerHTML = '', ...options } = this.config;
    const panels = parsePanels(parseMarkup(innerHTML));
    const switches = {
      autoCollapse: options['auto-collapse'] === 'true',
      expandFirstByDefault: options['expand-first-by-default'] === 'true',
    };
    this.draw(
      isEditor ? <AccordionPanelsEditor panels={panels} /> : <AccordionPanels {...{ panels, ...switches }} />,
    );
  }
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    'corvane.content.widgets.Accordion': typeof Accordion;
  }
}
zarn.setModule(Accordion.registryName, Accordion);
