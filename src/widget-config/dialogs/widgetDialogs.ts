import type { WidgetDialog } from '../frame/WidgetDialog';

/** The dialog of each widget. The type tells apart widgets of one class that have several. */
export const widgetDialogs: Record<string, (type?: string) => Promise<WidgetDialog>> = {
  'corvane.content.widgets.Accordion': () =>
    import('./accordion/accordionDialog').then((module) => module.accordionDialog),
  'corvane.content.widgets.Button': () =>
    import('./button/buttonDialog').then((module) => module.buttonDialog),
};
