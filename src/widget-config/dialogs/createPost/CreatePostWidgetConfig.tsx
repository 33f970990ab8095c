/*
 * Draws the fields for where posts go, how the invitation shows on phones and what it says. The
 * row for phones depends on `mobileVisibility`, which belongs to the common settings but lives in
 * the same form. The hints are exported because `createPostDialog` uses these very strings as keys
 * for their translations.
 */
import { useFormikContext } from 'formik';
import { CreatePostWidgetType } from '../../../content/widgets/createPost/CreatePost';
import { SvgIcons } from '../../../toolkit/icons/svg/SvgIcons';
import { useMessages } from '../../../toolkit/text/MessageCatalogueContext';
import type { CommonSettings } from '../../frame/commonSettings';
import { BaseConfigSection, BaseSectionTitle } from '../../kit/ConfigLayout';
import { FieldComponentWrapper, FieldError } from '../../kit/FieldError';
import { FormRow } from '../../kit/FormRow';
import { RadioButtonTileField } from '../../kit/RadioButtonTileField';
import { TextField } from '../../kit/TextField';
import { NewsSourcePicker } from '../newsSource/NewsSourcePicker';

/**
 * Each hint has its sentence twice, since the numbered tag in `content` would mean nothing when
 * read aloud; `ariaLabel` has a space there. When rewording, change both. The keys in
 * `createPostDialog` follow by themselves, as they are computed from these properties.
 */
export const hints = {
  source: {
    content: 'Choose where you would like the<0/>user to share their post',
    ariaLabel: 'Choose where you would like the user to share their post',
  },
  position: {
    content: 'Select how the widget will display<0/>for users on mobile devices',
    ariaLabel: 'Select how the widget will display for users on mobile devices',
  },
  prompt: {
    content: 'Customize the text that will appear for<0/>users in the widget input field.',
    ariaLabel: 'Customize the text that will appear for users in the widget input field.',
  },
};

/** Where posts go, how the invitation shows on phones, and what it says. */
export function CreatePostWidgetConfig() {
  const translate = useMessages();
  // Without visibility on phones, the row for the position isn't drawn. The rules in
  // `createPostDialog` demand a `type` under the same condition, so a missing choice can't block
  // saving while its row is out of sight. Hiding the row doesn't clear a choice made earlier, so
  // it is there again when the row returns. The two tiles share the name `type`, so they set one
  // value and need just one place for its error.
  const { mobileVisibility } = useFormikContext<CommonSettings>().values;
  return (
    <BaseConfigSection>
      <BaseSectionTitle>{translate('Settings')}</BaseSectionTitle>
      <FormRow label="Post to" hint={hints.source} asGroup>
        <NewsSourcePicker />
      </FormRow>
      {mobileVisibility && (
        <FormRow label="Widget Position on Mobile" hint={hints.position} twoLines asGroup>
          <FieldComponentWrapper style={{ marginTop: 8 }}>
            <div style={{ display: 'flex', gap: 'var(--space-3)' }}>
              <RadioButtonTileField
                name="type"
                value={CreatePostWidgetType.Field}
                icon={<SvgIcons.AnchoredOnPage aria-hidden />}
                title="Anchored on Page"
              />
              <RadioButtonTileField
                name="type"
                value={CreatePostWidgetType.Fab}
                icon={<SvgIcons.HoversAsOverlay aria-hidden />}
                title="Hovers as Overlay"
              />
            </div>
            <FieldError name="type" />
          </FieldComponentWrapper>
        </FormRow>
      )}
      <FormRow label="Prompt Text" hint={hints.prompt}>
        <TextField name="promptText" />
      </FormRow>
    </BaseConfigSection>
  );
}
