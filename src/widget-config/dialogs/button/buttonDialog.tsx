/*
 * Describes the button's dialog: how the stored label, href and colours become a form, how the
 * form becomes stored values again, and which entries are refused. On the way in, the href is
 * split into a kind and an address without its scheme. On the way out, `normalizeLinkHref` makes
 * one href of them, unless both parts are as they were.
 */
import { string } from 'yup';
import type { Button } from '../../../content/widgets/button/Button';
import { getLinkType, normalizeLinkHref } from '../../../content/widgets/settings/linkTarget';
import { decodeHTML } from '../../../core/dom/htmlText';
import { addressRule } from '../../frame/addressRule';
import { fromTaggedText } from '../../frame/storedText';
import type { ValuesOf, WidgetDialog } from '../../frame/WidgetDialog';
import { type ButtonForm, ButtonWidgetConfig } from './ButtonWidgetConfig';

/**
 * Takes off a scheme at the very start, in upper or lower case: `tel:123` and `TEL:123` both give
 * `123`. Web addresses stay whole.
 */
const withoutScheme = (href: string) => href.replace(/^(mailto|tel):/i, '');

/** Sets up a button. */
export const buttonDialog: WidgetDialog<ButtonForm, ValuesOf<typeof Button>> = {
  heading: 'Button widget',
  messages: {
    'Button widget': 'widgets.config.button.heading',
    Button: 'widgets.config.button.settings-heading',
    Label: 'widgets.config.button.label.label',
    'New button': 'widgets.config.button.label.placeholder',
    Target: 'widgets.config.button.target.label',
    'Target type': 'widgets.config.button.target.type',
    Link: 'widgets.config.button.target.value.link',
    Email: 'widgets.config.button.target.value.email',
    Phone: 'widgets.config.button.target.value.phone',
    Colors: 'widgets.config.button.colors.label',
    Background: 'widgets.config.button.colors.value.background',
    Text: 'widgets.config.button.colors.value.text',
    'Branding color': 'widgets.config.button.colors.value.branding-color',
    'Set branding color': 'widgets.config.button.colors.value.set-branding-color',
  },

  // The empty defaults let the dialog open for a button that has no values yet. `storedUrl` starts
  // equal to `targetUrl` but has no field, so it still tells the first address after edits.
  toForm: ({ label, href = '', bgColor, textColor } = {}) => ({
    label: decodeHTML(label),
    targetType: getLinkType(href),
    targetUrl: withoutScheme(href),
    storedUrl: withoutScheme(href),
    bgColor,
    textColor,
  }),

  fromForm({ label, targetType, targetUrl, bgColor, textColor }, { label: storedLabel, href = '' } = {}) {
    // Compares with the same two conversions that `toForm` used. `TEL:123` opens as `123`, and if
    // nothing changes it is stored as `TEL:123` again, not normalized. Another kind with the same
    // address counts as a change.
    const isUntouched = targetType === getLinkType(href) && targetUrl === withoutScheme(href);
    return {
      label: fromTaggedText(label, storedLabel),
      href: isUntouched ? href : normalizeLinkHref(targetType, targetUrl),
      bgColor,
      textColor,
    };
  },

  // The labels name the fields in error messages. The address rule gets a function for the first
  // address, because that is known only from the form being checked. Colours may be left out.
  getRules: (translate) => ({
    label: string().required().label(translate('Label')),
    targetType: string().oneOf(['link', 'email', 'phone']).required().label(translate('Target type')),
    targetUrl: addressRule(translate, (form: ButtonForm) => form.storedUrl)
      .required()
      .label(translate('Target')),
    bgColor: string(),
    textColor: string(),
  }),

  Fields: ButtonWidgetConfig,
};
