/*
 * Lets an editor choose one fact about the reader and turns it into a placeholder for the text.
 * The choices are three fixed name entries followed by the branch's profile fields, put together
 * anew on each render. The form reports the slug of the selected radio button, and the opener
 * wraps it in double braces after the dialog has closed.
 */
import { useState } from 'react';
import { authMgr } from '../../../core/session/authMgr';
import { useTranslate } from '../../../core/slots/i18nSlot';
import { i18n } from '../../../core/texts/i18n';
import { getProfileFieldTitle } from '../../../toolkit/names/getProfileFieldTitle';
import { ChoiceForm } from './ChoiceForm';
import './personalizationDialog.css';
import { renderConfigModal } from './renderConfigModal';

/** Something that is known of every reader, and that a text can say. */
interface Placeholder {
  slug: string;
  title: string;
  format: string;
}

/**
 * Used for the three names and as the fallback for profile fields: a format missing from
 * namedFormats, such as "date", becomes "simpleString", so the lookup of its translated name gets
 * a known key.
 */
const format = 'simpleString';
/** All others are plain text. */
const namedFormats = ['address', 'email', 'linkedin', 'phone', 'slack', 'uri'];

/**
 * First and last name are filtered out of the profile fields because they are listed by hand under
 * "user."; the avatar is left out altogether. Other fields keep the sorted order and get a longer
 * prefix, so a field "city" becomes "user.profile.city".
 */
function getPlaceholders(): Placeholder[] {
  const fields = authMgr
    .getSortedBranchProfileFields()
    .filter(({ slug }) => !['avatar', 'firstName', 'lastName'].includes(slug));
  return [
    { slug: 'user.firstName', title: i18n.get('profile.systemField.firstName.title'), format },
    { slug: 'user.lastName', title: i18n.get('profile.systemField.lastName.title'), format },
    { slug: 'user.fullName', title: i18n.get('user.field.fullName.title'), format },
    ...fields.map((field) => ({
      slug: `user.profile.${field.slug}`,
      title: getProfileFieldTitle(field),
      format: namedFormats.find((name) => name === field.format) ?? format,
    })),
  ];
}

interface PersonalizationDialogProps {
  onSubmit: (slug?: string) => void;
  onCancel: () => void;
}

/** Asks what a text is to say of its reader. */
export function PersonalizationDialog({ onSubmit, onCancel }: PersonalizationDialogProps) {
  const translate = useTranslate();
  // Nothing is selected at first, so submitting straight away passes undefined.
  const [chosen, setChosen] = useState<string>();
  return (
    <ChoiceForm
      heading={translate('widgets.config.personalization.heading')}
      onSubmit={() => onSubmit(chosen)}
      onCancel={onCancel}
    >
      <div className="personalization-options">
        {getPlaceholders().map(({ slug, title, format }) => {
          const formatName = translate(`profile.field.string.${format}`);
          return (
            <label key={slug}>
              <input
                type="radio"
                name="placeholder"
                aria-label={`${title}, ${formatName}`}
                checked={slug === chosen}
                onChange={() => setChosen(slug)}
              />
              {title} <small>({formatName})</small>
            </label>
          );
        })}
      </div>
    </ChoiceForm>
  );
}

/** Opens that question over the page that is being written; the placeholder is what the text then holds. */
export function openPersonalizationDialog(
  onPlaceholder: (placeholder: string) => void,
  onCancel?: () => void,
): void {
  // The slug is wrapped in an object to tell two cases apart: undefined means cancelled, while an
  // object without a slug means submitted with nothing selected.
  let answer: { slug?: string } | undefined;
  renderConfigModal(
    'personalization-config-modal-container',
    (close) => (
      <PersonalizationDialog
        onSubmit={(slug) => {
          answer = { slug };
          close();
        }}
        onCancel={close}
      />
    ),
    {
      // Submitting "user.firstName" yields "{{user.firstName}}". Submitting without a selection
      // calls neither callback.
      onAfterClose: () => {
        if (!answer) onCancel?.();
        else if (answer.slug) onPlaceholder(`{{${answer.slug}}}`);
      },
    },
  );
}
