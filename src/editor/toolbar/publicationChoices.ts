import type { Post, PostSource } from '../../core/records/post';
import { getShareURL } from '../../toolkit/links/addresses';
import { hasProtocol, isURL } from '../../toolkit/text/addresses';
import { createSchedule, type Schedule } from './schedule';

/** The switches of a post: the field that allows each, the one that it changes, and what the channel has for new posts. */
export const postSwitches = [
  {
    name: 'comments',
    allowed: 'commentingAllowed',
    enabled: 'commentingEnabled',
    byDefault: 'commentingEnabledDefault',
  },
  {
    name: 'likes',
    allowed: 'likingAllowed',
    enabled: 'likingEnabled',
    byDefault: 'likingEnabledDefault',
  },
  {
    name: 'acknowledgement',
    allowed: 'acknowledgingAllowed',
    enabled: 'acknowledgingEnabled',
    byDefault: 'acknowledgingEnabledDefault',
  },
  {
    name: 'sharing',
    allowed: 'sharingAllowed',
    enabled: 'sharingEnabled',
    byDefault: 'sharingEnabledDefault',
  },
  {
    name: 'highlighting',
    allowed: 'highlightingAllowed',
    enabled: 'highlighted',
    byDefault: 'highlightingEnabledDefault',
  },
] as const;

export type SwitchName = (typeof postSwitches)[number]['enabled'];

/** Where a shared post leads: to where it was imported from, to the post itself, or to another address. */
export type SharingKind = 'source' | 'direct' | 'url';

/** The channels of notifications. */
export const notificationChannels = ['push', 'email'] as const;
export type NotificationChannel = (typeof notificationChannels)[number];

/** What is chosen in the toolbar. */
export interface PublicationChoices extends Record<SwitchName | NotificationChannel, boolean> {
  sharingKind: SharingKind;
  /** The other address. */
  sharingURL: string;
  schedule: Schedule;
  /** The web page from which the texts were taken. */
  source?: PostSource;
}

/** A post in the making has neither id nor texts yet, but a channel. */
export type EditedPost = Partial<Post>;

/** The post with its channel's settings where it has none of its own. */
export function completePost(post: EditedPost): EditedPost {
  const { channel } = post;
  const settings = postSwitches.flatMap(({ allowed, enabled, byDefault }) => [
    [allowed, post[allowed] ?? channel?.[allowed] ?? false],
    [enabled, post[enabled] ?? channel?.[byDefault] ?? false],
  ]);
  return { ...post, ...Object.fromEntries(settings) };
}

/** The kinds of link that can be shared. */
export function getSharingKinds({ source, channel }: EditedPost): SharingKind[] {
  const kinds: (SharingKind | false)[] = [
    source?.type === 'feed' && 'source',
    channel?.visibleInPublicArea === true && 'direct',
    'url',
  ];
  return kinds.filter((kind) => kind !== false);
}

function findSharingKind(post: EditedPost): SharingKind {
  const { id, sharingURLs, source, channel } = post;
  const link = sharingURLs?.default;
  const kind = (channel?.contentType ?? 'articles').slice(0, -1);
  const isSource = link ? link === source?.externalLink : Boolean(source?.externalLink);
  const isDirect = !link || !id || link.includes(`${kind}/${id}`);
  const fitting = { source: isSource, direct: isDirect, url: true };
  return getSharingKinds(post).find((offered) => fitting[offered]) ?? 'url';
}

/** Whether it is still to be decided who hears of the post. */
export const isToBeAnnounced = ({ published, channel }: EditedPost): boolean =>
  !published && Boolean(channel?.notificationChannelsAllowed?.length);

/** What is chosen before anybody changes something. */
export function createChoices(post: EditedPost): PublicationChoices {
  const { notificationChannelsAllowed: allowed = [], notificationChannelsDefault: usual = [] } =
    post.channel ?? {};
  const sharingKind = findSharingKind(post);
  const sharingURL = (sharingKind === 'url' && post.sharingURLs?.default) || '';
  const lacksLink = !post.updated && sharingKind === 'url' && !sharingURL;
  const isOn = [
    ...postSwitches.map(({ enabled }) => [enabled, Boolean(post[enabled])]),
    ...notificationChannels.map((name) => [
      name,
      isToBeAnnounced(post) && allowed.includes(name) && usual.includes(name),
    ]),
  ];
  return {
    ...(Object.fromEntries(isOn) as Record<SwitchName | NotificationChannel, boolean>),
    // Whatever the channel says, somebody has to give a new post an address first.
    ...(lacksLink && { sharingEnabled: false }),
    sharingKind,
    sharingURL,
    schedule: createSchedule(post),
  };
}

/** The address that readers share; the server makes that of a new post. */
export function getSharedLink(post: EditedPost, { sharingKind, sharingURL }: PublicationChoices): string {
  if (sharingKind === 'source') return post.source?.externalLink ?? '';
  if (sharingKind === 'url') return sharingURL.trim();
  const stored = findSharingKind(post) === 'direct' ? post.sharingURLs?.default : undefined;
  return stored ?? (post.id ? getShareURL({ ...post, id: post.id }) : undefined) ?? '';
}

/** Whether an address can be shared. */
export const canBeShared = (address: string) => isURL(address) && hasProtocol(address);

/** Whether the post is to be shared under another address and there is none. What is stored like that may stay so. */
export function lacksSharedLink(post: EditedPost, choices: PublicationChoices): boolean {
  const { sharingEnabled, sharingKind, sharingURL } = choices;
  const before = createChoices(post);
  const isUntouched = before.sharingKind === 'url' && before.sharingURL === sharingURL;
  const isStored = post.updated && post.sharingEnabled && isUntouched;
  const needsLink = post.sharingAllowed && sharingEnabled && sharingKind === 'url' && !isStored;
  return Boolean(needsLink && !canBeShared(sharingURL));
}
