/*
 * Sets up links shown as tiles, adding two colours to the link handling that it shares with the
 * list dialog. The colours are called bgColor and textColor in the form and tileBgColor and
 * tileTextColor in storage; toForm and fromForm rename them, so a change to one needs the same
 * change in the other.
 */
import { string } from 'yup';
import { getEnhancedClientTheme } from '../../../toolkit/theme/getEnhancedTheme';
import type { WidgetDialog } from '../../frame/WidgetDialog';
import { BrandingColorField } from '../../kit/ColorPickerField';
import { BaseConfigSection } from '../../kit/ConfigLayout';
import { FormRow } from '../../kit/FormRow';
import { LinksFieldArray } from './LinksFieldArray';
import { fromLinks, type LinksForm, type LinkValues, linksRule, toLinks } from './links';

interface LinkTilesForm extends LinksForm {
  /** Without colours of their own, tiles have those of the branch. */
  bgColor?: string;
  /**
   * Undefined as long as no colour was stored or chosen.
   */
  textColor?: string;
}

function LinkTilesWidgetConfig() {
  // The theme's colours are handed to the fields as defaults and aren't written into the form
  // here.
  const theme = getEnhancedClientTheme();
  return (
    <BaseConfigSection>
      <FormRow label="Colors" asGroup>
        <BrandingColorField name="bgColor" label="Background" defaultValue={theme.bgColor} />
        <BrandingColorField name="textColor" label="Text" defaultValue={theme.textColor} />
      </FormRow>
      <div style={{ marginTop: 'var(--space-5)' }}>
        <LinksFieldArray />
      </div>
    </BaseConfigSection>
  );
}

/** Sets up links on coloured tiles. */
export const linkTilesDialog: WidgetDialog<LinkTilesForm, LinkValues> = {
  heading: 'Link tiles widget',
  width: 600,
  messages: {
    'Link tiles widget': 'widgets.config.link-tiles.heading',
    Colors: 'widgets.config.link-tiles.colors.label',
    Background: 'widgets.config.link-tiles.colors.value.background',
    Text: 'widgets.config.link-tiles.colors.value.text',
    'Branding color': 'widgets.config.link-tiles.colors.value.branding-color',
    'Set branding color': 'widgets.config.link-tiles.colors.value.set-branding-color',
    Links: 'widgets.config.link-tiles.links',
    Link: 'widgets.config.link-tiles.link',
    'Link title': 'widgets.config.common.link-title',
    'https://www.company.com': 'widgets.config.common.link-example',
    'Add link': 'widgets.config.link-tiles.add-link',
    'You have to add at least one link': 'widgets.config.link-tiles.errors.min-links',
  },
  // The wrapper's markup is passed on because toLinks reads the links of an existing widget from
  // there, not from values.
  toForm: (values, wrapperMarkup) => ({
    ...toLinks(values, wrapperMarkup),
    bgColor: values?.tileBgColor,
    textColor: values?.tileTextColor,
  }),
  // The colours come from the form, not from the earlier values, so clearing one takes effect on
  // saving.
  fromForm: (form, values) => ({
    ...fromLinks(form, values),
    type: 'tiles',
    tileBgColor: form.bgColor,
    tileTextColor: form.textColor,
  }),
  // Both colours may be missing, while links need at least one complete entry.
  getRules: (translate) => ({ bgColor: string(), textColor: string(), links: linksRule(translate) }),
  Fields: LinkTilesWidgetConfig,
};
