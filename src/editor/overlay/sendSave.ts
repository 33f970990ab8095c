import { type InstallationInput, updateInstallation } from '../../core/api/installations';
import { createArticle, updateArticle } from '../../core/api/posts';
import type { Installation } from '../../core/records/installation';
import type { Post, PostInput } from '../../core/records/post';
import type { Form } from '../form/Form';
import type { Toolbar } from '../toolbar/Toolbar';
import type { EditedContent } from './EditedContent';

/** What a save does to the post or page; the message that follows it says so. */
export type SaveAction = 'publish' | 'save' | 'unpublish';

/** Whatever was never saved is published by its first save; later ones leave that as it is. */
export const getUsualAction = ({ record }: EditedContent): SaveAction =>
  record?.updated ? 'save' : 'publish';

interface SavedParts {
  content: EditedContent;
  form: Form;
  toolbar?: Toolbar;
  /** The settings of a page that its text changes. */
  changedConfig: NonNullable<Installation['config']>;
}

/** Sends what was changed. */
export async function sendSave(parts: SavedParts, action: SaveAction): Promise<Post | Installation> {
  const { _contentType, _postID, _channelID = '', _installationID = '' } = parts.content;
  if (_contentType === 'page') return updateInstallation(_installationID, createPageBody(parts, action));
  const body = createPostBody(parts, action);
  return _postID ? updateArticle(_postID, body) : createArticle(_channelID, body);
}

function createPageBody({ content, form, changedConfig }: SavedParts, action: SaveAction): InstallationInput {
  const hasNewConfig = Object.keys(changedConfig).length > 0;
  return {
    contents: form.getUpdatedContents() as InstallationInput['contents'],
    ...(action === 'publish' && { published: true }),
    // The server replaces the settings as a whole.
    ...(hasNewConfig && { config: { ...content._installationData?.config, ...changedConfig } }),
  };
}

function createPostBody({ form, toolbar }: SavedParts, action: SaveAction): PostInput {
  const channels = toolbar?.getPushSettings();
  return {
    contents: form.getUpdatedContents() as PostInput['contents'],
    ...toolbar?.getUpdatedSettings(),
    ...(action === 'publish' && { published: true }),
    ...(action === 'unpublish' && { published: false, unpublished: null }),
    // Whoever doesn't manage the channel leaves it to the server who is notified.
    ...(action === 'publish' &&
      channels !== undefined && { notificationChannels: channels.split(', ').filter(Boolean) }),
  };
}
