/*
 * Sets up a plain list of links, with reading, writing and validation shared with the tiles dialog
 * through links.ts.
 */
import type { WidgetDialog } from '../../frame/WidgetDialog';
import { BaseConfigSection } from '../../kit/ConfigLayout';
import { LinksFieldArray } from './LinksFieldArray';
import { fromLinks, type LinksForm, type LinkValues, linksRule, toLinks } from './links';

/** Sets up links that stand below one another. */
export const linkListDialog: WidgetDialog<LinksForm, LinkValues> = {
  heading: 'Link list widget',
  width: 600,
  messages: {
    'Link list widget': 'widgets.config.link-list.heading',
    Links: 'widgets.config.link-list.links',
    Link: 'widgets.config.link-list.link',
    'Link title': 'widgets.config.common.link-title',
    'https://www.company.com': 'widgets.config.common.link-example',
    'Add link': 'widgets.config.link-list.add-link',
    'You have to add at least one link': 'widgets.config.link-list.errors.min-links',
  },
  toForm: toLinks,
  // The tile colours can't be edited here but are carried over, so saving a list doesn't lose
  // them. The type comes after the spread and is fixed to list.
  fromForm: (form, values) => ({
    ...fromLinks(form, values),
    type: 'list',
    tileBgColor: values?.tileBgColor,
    tileTextColor: values?.tileTextColor,
  }),
  getRules: (translate) => ({ links: linksRule(translate) }),
  Fields: () => (
    <BaseConfigSection>
      <LinksFieldArray />
    </BaseConfigSection>
  ),
};
