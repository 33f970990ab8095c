import { localFilePath } from '../../core/environment/localFilePath';
import type { User } from '../../core/records/user';

/** The face of demonstration content, which no user has written. */
export const demoAuthor: User = {
  id: 'demo',
  avatar: { thumb: { url: localFilePath('img/shared/demo-avatar.svg') } },
};
