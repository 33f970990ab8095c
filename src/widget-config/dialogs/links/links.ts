/*
 * Reads stored links into form rows, turns them back and validates them. Reading also records how
 * the links look when written out; saving writes the rows the same way and compares, so unchanged
 * links are not stored anew.
 */
import { array, object, string } from 'yup';
import type { QuickLinks } from '../../../content/widgets/quickLinks/QuickLinks';
import { type QuickLink, readLinks, writeLink } from '../../../content/widgets/quickLinks/storedLinks';
import { isMigratingWidgets } from '../../../content/widgets/settings/hasCurrentDesign';
import { toHref } from '../../../content/widgets/settings/linkTarget';
import { parseMarkup } from '../../../core/dom/parseMarkup';
import { randomText } from '../../../core/util/randomText';
import { addressRule } from '../../frame/addressRule';
import type { ValuesOf } from '../../frame/WidgetDialog';

/** What the dialogs of link lists and link tiles have in common. */

export type LinkValues = ValuesOf<typeof QuickLinks>;

/** A link that was added has nothing but its id. */
type LinkRow = Partial<QuickLink> & { id: string; storedLink?: string };

export interface LinksForm {
  /**
   * In the order shown; sorting them counts as a change, since the joined markup differs.
   */
  links: LinkRow[];
  /** The markup of the links as long as nobody changes them. */
  storedLinks?: string;
}

/**
 * A new widget starts with three empty rows, which must be filled or removed to pass linksRule.
 * For an existing one, storedLinks is built with writeLink rather than copied, so differences in
 * notation alone don't look like edits.
 */
export function toLinks(values: LinkValues | undefined, wrapperMarkup: string): LinksForm {
  if (!values) return { links: Array.from({ length: 3 }, () => ({ id: randomText(21) })) };
  const placeholder = parseMarkup(wrapperMarkup).querySelector('[data-widget-type="QuickLinks"]');
  const links = readLinks(placeholder?.innerHTML ?? '');
  return {
    links: links.map((link) => ({ ...link, storedLink: link.link })),
    storedLinks: links.map(writeLink).join(''),
  };
}

export function fromLinks(form: LinksForm, values: LinkValues | undefined) {
  const links = form.links.map(({ title = '', link, storedLink, ...others }) => ({
    ...others,
    title,
    link: toHref(link, storedLink),
  }));
  // What older editors wrote around untouched links stays, too.
  const isUntouched = links.map(writeLink).join('') === form.storedLinks;
  // Undefined links mean that nothing changed. A new widget has no storedLinks, so its links are
  // returned. An existing design is kept only during migration; otherwise it becomes '2'.
  return {
    links: isUntouched ? undefined : links,
    design: values && isMigratingWidgets() ? values.design : '2',
    secondaryColumnMode: values ? undefined : true,
  };
}

export const linksRule = (translate: (id: string) => string) =>
  array()
    .of(
      object({
        title: string().required().label(translate('Link title')),
        link: addressRule(translate, (row: LinkRow) => row.storedLink)
          .required()
          .label(translate('Link')),
      }),
    )
    .min(1, translate('You have to add at least one link'));
