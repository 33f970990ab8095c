import { NewsChannel } from '../../core/models/NewsChannel';
import type { Channel } from '../../core/records/post';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import type { AdminLinkRecord } from './AdminLinkRecord';
import { getAdminAddress } from './getAdminLink';
import { _openAdminLink } from './openAdminLink';

/** The button's text, shortened for narrow screens. */
function getText(): string {
  const text = i18n.get('feed.create.long');
  return vel.mobile && vel.compact && text.length > 8 ? i18n.get('feed.create') : text;
}

/** What the editor has to know for a new post in the channel. */
export function getNewPostRecord(channel: NewsChannel): AdminLinkRecord {
  const { id, adminLink } = channel;
  const usesFullEditor = authMgr.hasRight('ACCESS_ADMIN') && channel.allowsManagement;
  return {
    link: adminLink,
    text: getText(),
    submitAction: 'publish',
    fullEditorLink: usesFullEditor ? adminLink : undefined,
    contentType: 'post',
    postType: channel.contentType,
    channelID: id,
    channelData: channel.raw,
    callbackPageID: 'feed',
    trackingEvent: 'create article (client)',
    trackingData: { channel: id, action: 'start' },
  };
}

/** Opens the editor for a new post in the channel that was chosen. */
export function openNewPost(channel: NewsChannel): void {
  const address = getAdminAddress(channel.adminLink);
  const query = `${address.includes('?') ? '&' : '?'}minimalUI=true`;
  _openAdminLink({
    ...getNewPostRecord(channel),
    link: address + query + (vel.simulated ?? ''),
    text: i18n.get('feed.create'),
    textLong: getText(),
    label: channel.title,
    pluginID: 'news',
  });
}

/** The channels in which the user may write. */
export function findWritableChannels(channels: Channel[]): NewsChannel[] {
  return channels.map((raw) => new NewsChannel(raw)).filter((channel) => channel.allowsContribution);
}
