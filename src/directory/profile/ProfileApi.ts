/*
 * Uploads a picture as a multipart form and puts the user record from the answer into the session,
 * which other views read.
 */
import type { SessionUser } from '../../core/records/user';
import { UploadClient } from '../../core/requests/clients/UploadClient';
import { endWith } from '../../core/requests/lostAnswer';
import { authMgr } from '../../core/session/authMgr';
import { type FileHandle, UploadBodyKind } from '../../core/slots/runtimeSlot';

/** Stores the signed-in user's picture. */
export class ProfileApi extends UploadClient {
  constructor() {
    super({ pathPrefix: '/api/users/me' });
  }

  async uploadAvatar(file: FileHandle, signal: AbortSignal): Promise<void> {
    file.setUploadMethod(UploadBodyKind.multiPart('avatar'));
    // Failures are left to the caller, who has to report them.
    const answer = this.post<SessionUser>({ body: file, signal, disableDefaultErrorHandling: true });
    // If waiting fails or is ended by the signal, this throws before the session is touched.
    authMgr.updateUser(await endWith(signal, answer));
  }
}
