/*
 * Connects the stored user id of a profile widget with the select field's option. Only the id is
 * stored; the name and picture belong to the form and are loaded anew.
 */
import { mixed } from 'yup';
import type { UserProfile } from '../../../content/widgets/userProfile/UserProfile';
import type { ValuesOf, WidgetDialog } from '../../frame/WidgetDialog';
import { UNNAMED } from '../../kit/useStoredNames';
import { UserProfileWidgetConfig } from './UserProfileWidgetConfig';
import type { UserOption } from './userOptions';

/** Sets up the card of a colleague. */
export const userProfileDialog: WidgetDialog<{ user: UserOption | null }, ValuesOf<typeof UserProfile>> = {
  heading: 'User profile widget',
  messages: {
    'User profile widget': 'widgets.config.user-profile.heading',
    'User profile data': 'widgets.config.user-profile.data-heading',
    User: 'widgets.config.user-profile.user.label',
    'Select user ...': 'widgets.config.user-profile.user.placeholder',
    'Loading ...': 'widgets.config.user-profile.user.loading',
  },
  // An id "u1" becomes an option with that id and a placeholder label; without an id, the field
  // starts empty as null.
  toForm: ({ userId } = {}) => ({ user: userId ? { id: userId, label: UNNAMED } : null }),
  fromForm: ({ user }) => ({ userId: user?.id }),
  // Null passes, so the dialog can be confirmed with nobody selected.
  getRules: () => ({ user: mixed().nullable() }),
  Fields: UserProfileWidgetConfig,
};
