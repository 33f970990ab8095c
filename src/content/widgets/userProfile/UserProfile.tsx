/*
 * Draws the card of the colleague whose id is stored, and writes that id back into a placeholder.
 * In the editor the user is fetched into the query cache first, so that the card finds it on its
 * first drawing; for readers the card is drawn at once and asks for the user itself.
 */
import { queryClient } from '../../../core/cache/queryClient';
import { zarn } from '../../../core/registry/zarn';
import { userQuery } from '../../../toolkit/avatars/useUser';
import { ContentWidget } from '../ContentWidget';
import { writeStoredWidget } from '../storedWidget';
import type { WidgetValues } from '../WidgetConfig';
import { UserProfileCard } from './UserProfileCard';

interface UserProfileValues extends WidgetValues {
  userId?: string;
}

/** A colleague to turn to, with the way to the profile. */
export class UserProfile extends ContentWidget<'user-id'> {
  static readonly registryName = 'corvane.content.widgets.UserProfile';
  protected readonly kind = 'user-profile';

  /**
   * A call that says nothing of the card stores the widget on one; an explicit false is kept.
   */
  static getCode({ userId, onCard = true, ...values }: UserProfileValues): string {
    return writeStoredWidget(UserProfile.registryName, { ...values, onCard }, { 'user-id': userId });
  }

  protected override getValues(): UserProfileValues {
    return { userId: this.config['user-id'] };
  }

  protected async _initUI(): Promise<void> {
    const { isEditor, 'user-id': userId } = this.config;
    // The editor shows what is there at once.
    if (isEditor && userId) await queryClient.prefetchQuery(userQuery(userId));
    this.draw(<UserProfileCard userId={userId} isEditor={isEditor} />);
  }
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    'corvane.content.widgets.UserProfile': typeof UserProfile;
  }
}
zarn.setModule(UserProfile.registryName, UserProfile);
