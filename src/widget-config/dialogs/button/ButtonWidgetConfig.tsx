/*
 * Draws the fields for a button's label, target and colours, and declares the form that
 * `buttonDialog` fills and reads back. The fields find their values by name, so the names here and
 * there have to agree. Most strings are English keys of that dialog's messages, but the
 * placeholder of the address comes straight from `i18n`, because it changes with the kind of
 * target.
 */
import { useFormikContext } from 'formik';
import styled from 'styled-components';
import type { LinkType } from '../../../content/widgets/settings/linkTarget';
import { i18n } from '../../../core/texts/i18n';
import { useMessages } from '../../../toolkit/text/MessageCatalogueContext';
import { getEnhancedClientTheme } from '../../../toolkit/theme/getEnhancedTheme';
import { BrandingColorField } from '../../kit/ColorPickerField';
import { BaseConfigSection, BaseSectionTitle } from '../../kit/ConfigLayout';
import { ConfigSelectField } from '../../kit/ConfigSelectField';
import { FormRow } from '../../kit/FormRow';
import { TextField } from '../../kit/TextField';

export interface ButtonForm {
  label: string;
  /**
   * Together with `targetUrl` this holds what is a single href in storage: the kind here, the
   * address without `mailto:` or `tel:` there.
   */
  targetType: LinkType;
  targetUrl: string;
  /** What was the target when the dialog opened. */
  storedUrl?: string;
  /** Without colours of its own, the button has those of the branch. */
  bgColor?: string;
  textColor?: string;
}

const Target = styled.div`
  display: grid;
  gap: var(--space-2);
  width: 100%;
`;

/**
 * The values have to be the ones that the rules in `buttonDialog` accept. Each also ends a text
 * key: `email` leads to `widgets.config.button.target.placeholder.email`, so a new kind needs a
 * text as well.
 */
const targetTypes = [
  { value: 'link', label: 'Link' },
  { value: 'email', label: 'Email' },
  { value: 'phone', label: 'Phone' },
];

/** What a button says, where it leads and how it looks. */
export function ButtonWidgetConfig() {
  const translate = useMessages();
  // Its colours only serve as defaults for the two pickers; `toForm` leaves a colour that isn't
  // stored undefined.
  const theme = getEnhancedClientTheme();
  // Read from the form's context, so choosing another kind draws this again and changes the
  // placeholder at once.
  const { targetType } = useFormikContext<ButtonForm>().values;
  return (
    <BaseConfigSection>
      <BaseSectionTitle>{translate('Button')}</BaseSectionTitle>
      <FormRow label="Label">
        <TextField name="label" placeholder="New button" />
      </FormRow>
      <FormRow label="Target" asGroup>
        <Target>
          <ConfigSelectField name="targetType" options={targetTypes} aria-label="Target type" />
          <TextField
            name="targetUrl"
            placeholder={i18n.get(`widgets.config.button.target.placeholder.${targetType}`)}
            aria-label="Target"
          />
        </Target>
      </FormRow>
      <FormRow label="Colors" asGroup>
        <BrandingColorField name="bgColor" label="Background" defaultValue={theme.bgColor} />
        <BrandingColorField name="textColor" label="Text" defaultValue={theme.textColor} />
      </FormRow>
    </BaseConfigSection>
  );
}
