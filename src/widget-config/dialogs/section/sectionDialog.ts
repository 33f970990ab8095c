import type { Section } from '../../../content/widgets/section/Section';
import type { ValuesOf, WidgetDialog } from '../../frame/WidgetDialog';

/** Sets up a row of columns, which has nothing but what all widgets have; its columns are written on the page. */
export const sectionDialog: WidgetDialog<object, ValuesOf<typeof Section>> = {
  heading: 'Section settings',
  messages: {
    'Section settings': 'widgets.config.section.heading',
    Title: 'widgets.config.section.section-title',
  },
  toForm: () => ({}),
  fromForm: (_, values) => ({ columnGridType: values?.columnGridType }),
  getRules: () => ({}),
  Fields: () => null,
};
