/*
 * Shows a single select field for the person on the card. Options come from the server page by
 * page as the user searches, each with a name and the user's record for the picture. A stored
 * choice starts as a bare id, for which the name has to be fetched.
 */
import styled from 'styled-components';
import { UserPictureFromUser } from '../../../toolkit/avatars/UserPictureFromUser';
import { useMessages } from '../../../toolkit/text/MessageCatalogueContext';
import { AsyncSelectField } from '../../kit/AsyncSelectField';
import { BaseConfigSection, BaseSectionTitle } from '../../kit/ConfigLayout';
import { FormRow } from '../../kit/FormRow';
import { useStoredNames } from '../../kit/useStoredNames';
import { loadUserOption, loadUserOptions, type UserOption } from './userOptions';

const Person = styled.span`
  display: flex;
  align-items: center;
  gap: var(--space-2);
  font-size: var(--text-s);
`;

/** Whom the card shows. */
export function UserProfileWidgetConfig() {
  const translate = useMessages();
  // Passes the loader that turns the stored id into a full option with label and user.
  useStoredNames<UserOption>('user', loadUserOption);
  // The picture is left out while an option has no user record, as with a stored choice not yet
  // named. Clearing the field is allowed, and the widget is then saved without a user.
  return (
    <BaseConfigSection>
      <BaseSectionTitle>{translate('User profile data')}</BaseSectionTitle>
      <FormRow label="User">
        <AsyncSelectField<UserOption>
          name="user"
          loadOptions={loadUserOptions}
          getOptionValue={({ id }) => id}
          formatOptionLabel={({ label, user }) => (
            <Person>
              {user && <UserPictureFromUser user={user} />}
              {label}
            </Person>
          )}
          placeholder="Select user ..."
          loadingMessage={() => translate('Loading ...')}
          isClearable
        />
      </FormRow>
    </BaseConfigSection>
  );
}
