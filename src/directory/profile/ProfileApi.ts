import type { SessionUser } from '../../core/records/user';
import { ApiClient } from '../../core/requests/ApiClient';
import { authMgr } from '../../core/session/authMgr';
import { type FileHandle, UploadBodyKind } from '../../core/slots/runtimeSlot';

/** Stores the signed-in user's picture. */
export class ProfileApi extends ApiClient {
  constructor() {
    super({ pathPrefix: '/api/users/me' });
  }

  async uploadAvatar(file: FileHandle): Promise<void> {
    file.setUploadMethod(UploadBodyKind.multiPart('avatar'));
    authMgr.updateUser(await this.post<SessionUser>({ body: file, disableDefaultErrorHandling: true }));
  }
}
