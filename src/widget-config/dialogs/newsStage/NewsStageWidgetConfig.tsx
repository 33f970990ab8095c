/*
 * Draws the fields of the news stage form, with its switches built from a list. The fields work on
 * the form by name, so the names here have to match the keys that newsStageDialog fills and
 * stores. The dialog also reads the layouts and effects, to check stored values against them and
 * to fall back to the first entry.
 */
import { featureFlags } from '../../../core/environment/featureFlags';
import { useMessages } from '../../../toolkit/text/MessageCatalogueContext';
import { AdvancedConfigSection } from '../../kit/AdvancedConfigSection';
import { BaseConfigSection, BaseSectionTitle } from '../../kit/ConfigLayout';
import { ConfigSelectField } from '../../kit/ConfigSelectField';
import { FormRow } from '../../kit/FormRow';
import { TextField } from '../../kit/TextField';
import { ToggleSwitchField } from '../../kit/ToggleSwitchField';
import { NewsSourcePicker } from '../newsSource/NewsSourcePicker';

/** The first of each is what new stages have. */
export const layouts = [
  { value: 'gradient', label: 'Gradient' },
  { value: 'overlay', label: 'Overlay' },
];
/**
 * The order matters beyond the menu: a stage with a missing or unknown effect is read as the first
 * one here, 'slide'.
 */
export const effects = [
  { value: 'slide', label: 'Slide' },
  { value: 'fade', label: 'Fade' },
  { value: 'coverflow', label: 'Coverflow' },
];

export const autoplayHint = { content: 'Autoplay: hint', ariaLabel: 'Autoplay: hint in one line' };

/**
 * Only the order of the rows and their labels are set here. Whether a switch starts on is decided
 * by the table of the same name in newsStageDialog.
 */
const switches = [
  { name: 'showDots', label: 'Show dots' },
  { name: 'showChannelNames', label: 'Show channel names' },
  { name: 'showArrows', label: 'Show arrows' },
  { name: 'showKicker', label: 'Show topic headline' },
  { name: 'showTeaser', label: 'Show teaser text' },
  { name: 'showSocialActions', label: 'Show social interactions' },
  { name: 'autoplay', label: 'Autoplay slider', hint: autoplayHint },
];

/** Which posts a stage shows, and how it moves and looks. */
export function NewsStageWidgetConfig() {
  const translate = useMessages();
  // Not all branches write headlines of topics above their posts.
  const hasKicker = featureFlags.has('ostrelan_post_fields');
  // This hides the row only. The form still holds showKicker and fromForm still passes it on, so a
  // stage doesn't lose its setting where the feature is off.
  const shownSwitches = switches.filter(({ name }) => hasKicker || name !== 'showKicker');
  // Arrows and autoplay can be switched freely here. The rule for showArrows in the dialog turns
  // down a stage that has neither.
  return (
    <>
      <BaseConfigSection>
        <BaseSectionTitle>{translate('News stage settings')}</BaseSectionTitle>
        <FormRow label="Source" asGroup>
          <NewsSourcePicker />
        </FormRow>
        <FormRow label="Number of posts">
          <TextField name="postCount" type="number" min={1} placeholder="Number of posts" />
        </FormRow>
      </BaseConfigSection>
      <AdvancedConfigSection>
        <FormRow label="Layout">
          <ConfigSelectField name="layout" options={layouts} />
        </FormRow>
        <FormRow label="Effect">
          <ConfigSelectField name="effect" options={effects} />
        </FormRow>
        {shownSwitches.map(({ name, label, hint }) => (
          <FormRow key={name} {...{ label, hint }}>
            <ToggleSwitchField name={name} />
          </FormRow>
        ))}
      </AdvancedConfigSection>
    </>
  );
}
