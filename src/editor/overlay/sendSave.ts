import { type InstallationInput, updateInstallation } from '../../core/api/installations';
import type { PendingCall } from '../../core/api/PendingCall';
import { createArticle, updateArticle } from '../../core/api/posts';
import type { Installation } from '../../core/records/installation';
import type { Post, PostInput } from '../../core/records/post';
import type { EditorContents } from '../form/EditorContents';
import type { PublicationSettings } from '../toolbar/publicationSettings';
import { hasCome } from '../toolbar/schedule';
import type { Toolbar } from '../toolbar/Toolbar';
import type { EditedContent } from './EditedContent';
import type { SaveAction } from './UnsavedWork';

/** Whatever was never saved is published by its first save; later ones leave that as it is. */
export const getUsualAction = ({ record }: EditedContent): SaveAction =>
  record?.updated ? 'save' : 'publish';

/** What a save of a post does, by what it sends. */
export function findPostAction({ published, unpublished }: PostInput): SaveAction {
  if (published === false) return 'unpublish';
  if (published) return published === true || hasCome(published) ? 'publish' : 'publish-scheduled';
  if (published === null || unpublished === null) return 'scheduling-canceled';
  return unpublished ? 'unpublish-scheduled' : 'save';
}

export interface SavedParts {
  content: EditedContent;
  toolbar?: Toolbar;
  /** The settings of a page that its text changes. */
  changedConfig: NonNullable<Installation['config']>;
}

/** Sends what was changed. */
export function sendSave(
  parts: SavedParts,
  action: SaveAction,
  contents: EditorContents,
): PendingCall<Post | Installation> {
  const { _contentType, _postID, _channelID = '', _installationID = '' } = parts.content;
  if (_contentType === 'page')
    return updateInstallation(_installationID, createPageBody(parts, action, contents));
  const body = createPostBody(parts, action, contents);
  return _postID ? updateArticle(_postID, body) : createArticle(_channelID, body);
}

function createPageBody(
  { content, changedConfig }: SavedParts,
  action: SaveAction,
  contents: EditorContents,
): InstallationInput {
  const hasNewConfig = Object.keys(changedConfig).length > 0;
  return {
    contents: contents as InstallationInput['contents'],
    ...(action === 'publish' && { published: true }),
    // The server replaces the settings as a whole.
    ...(hasNewConfig && { config: { ...content._installationData?.config, ...changedConfig } }),
  };
}

function createPostBody({ toolbar }: SavedParts, action: SaveAction, contents: EditorContents): PostInput {
  return {
    contents: contents as PostInput['contents'],
    ...toPostInput({
      ...toolbar?.getUpdatedSettings(true),
      // Whoever doesn't manage the channel leaves it to the server who is notified.
      push: toolbar?.getPushSettings(),
      ...(action === 'publish' && { publish: true }),
      ...(action === 'unpublish' && { publish: false, unpublish: null }),
    }),
  };
}

/** The settings of a post as the server takes them. Readers are notified only of what appears. */
export function toPostInput(settings: PublicationSettings): PostInput {
  const { publish, unpublish, push, sharingURL, ...others } = settings;
  const appears = publish === true || typeof publish === 'string';
  return {
    ...others,
    ...(sharingURL !== undefined && { sharingURLs: JSON.stringify({ default: sharingURL }) }),
    ...(publish !== undefined && { published: publish }),
    ...(unpublish !== undefined && { unpublished: unpublish }),
    ...(appears && push !== undefined && { notificationChannels: push.split(', ').filter(Boolean) }),
  };
}
