import type { SyntheticEvent } from 'react';
import { authMgr } from '../../core/session/authMgr';
import { ActivityTracker } from '../../core/tracking/ActivityTracker';
import { _openAdminLink } from '../../toolkit/admin/openAdminLink';
import { takeTrigger } from './takeTrigger';

interface EditedContent {
  contentType: 'page' | 'post';
  /** The page itself, or the channel of the post. */
  installationID: string;
  /** The page in the administration, for those who may use all of it. */
  fullEditorLink: string;
  postID?: string;
}

/** Opens the editor for a page or a post. */
export function openContentEditor(content: EditedContent, event: SyntheticEvent): void {
  if (!takeTrigger(event)) return;
  const { contentType, installationID: id, fullEditorLink, postID } = content;
  const { EDIT_PAGE_CLIENT, EDIT_ARTICLE_CLIENT } = ActivityTracker.EVENTS;
  if (contentType === 'post') {
    const trackingData = { action: 'start', article: postID, channel: id };
    _openAdminLink({ contentType, channelID: id, postID, trackingEvent: EDIT_ARTICLE_CLIENT, trackingData });
    return;
  }
  _openAdminLink({
    contentType,
    installationID: id,
    fullEditorLink: authMgr.hasRight('ACCESS_ADMIN') ? fullEditorLink : undefined,
    trackingEvent: EDIT_PAGE_CLIENT,
    trackingData: { action: 'start', page: id },
  });
}
