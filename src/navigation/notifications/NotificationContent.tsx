/*
 * Draws the inside of a notification: its picture, caption, text, and a small line with icon, time
 * and source. Values that come in variants are reduced to one by `first`, and image addresses pass
 * through `shrink` before they are shown. The element around it supplies the ids of caption and
 * text, so that its ARIA attributes can point at them.
 */
import { sanitizeURL } from '../../core/dom/sanitize';
import type { NotificationEntry, NotificationIcon, Variants } from '../../core/records/notification';
import { useTranslate } from '../../core/slots/i18nSlot';
import { CharAvatar, GlyphAvatar } from '../../toolkit/avatars/roundAvatars';
import { UserAvatar } from '../../toolkit/avatars/UserAvatar';
import { resizeImage } from '../../toolkit/images/imageAddresses';
import { RelativeTime } from './RelativeTime';

/** Entries bring variants of each value; the first one is shown. */
const first = <Value,>(variants?: Variants<Value>): Value | undefined => Object.values(variants ?? {})[0];

/**
 * The address is sanitized first, so the resizer works on that result and not on the raw value
 * from the entry.
 */
const shrink = (address: string | undefined, width: number, height: number) =>
  resizeImage(sanitizeURL(address), { cMode: 'limit', width, height, adjustToRetina: true });

interface NotificationContentProps {
  entry: NotificationEntry;
  /** The ids of caption and text. */
  ids: { label: string; description: string };
}

/** What a notification says, of whom and when. */
export function NotificationContent({ entry, ids }: NotificationContentProps) {
  // An entry without `readAt` is unread. The word for it is placed inside the element with the
  // label's id, so it becomes part of the name that a screen reader gives the entry.
  const { content, createdAt, readAt } = entry;
  const translate = useTranslate();
  // Kept in a variable because it also decides on the separator: the source "News" adds " - News"
  // after the time, and a missing one adds nothing.
  const source = first(content.source);
  // The default caption replaces an empty caption as well as a missing one.
  return (
    <>
      <span className="notification-picture">
        <Picture image={first(content.image)} author={content.author} />
      </span>
      <strong id={ids.label}>
        {!readAt && <span className="unread-word">{translate('notifications.entry.unread')} </span>}
        {first(content.caption) || translate('notifications.entry.default-caption')}
      </strong>
      <span id={ids.description} className="notification-text">
        {first(content.text)}
      </span>
      <small>
        <SmallIcon icon={first(content.icon)} />
        <RelativeTime timestamp={createdAt} />
        {source && ` - ${source}`}
      </small>
    </>
  );
}

/**
 * The entry's own image comes first, as a picture or as a character; the author's avatar is only a
 * fallback, and a glyph without a character is the last resort.
 */
function Picture({
  image,
  author,
}: { image?: NotificationIcon } & Pick<NotificationEntry['content'], 'author'>) {
  if (image?.type === 'image') return <img src={shrink(image.href, 60, 100)} alt="" />;
  if (image) {
    // A character with a font of its own needs that font to be drawn; without one it is handed to
    // the glyph avatar.
    const { char = '', fontFamily } = image;
    return fontFamily ? <CharAvatar char={char} fontFamily={fontFamily} /> : <GlyphAvatar char={char} />;
  }
  // The author's id is used as a user's id only if the type says so.
  return author?.type === 'user' ? <UserAvatar userId={author.id} /> : <GlyphAvatar />;
}

function SmallIcon({ icon }: { icon?: NotificationIcon }) {
  if (!icon) return null;
  if (icon.type === 'image') return <img src={shrink(icon.href, 20, 15)} alt="" />;
  // Hidden from screen readers, which would otherwise read out a character that serves as a
  // picture.
  return (
    <span style={{ fontFamily: icon.fontFamily }} aria-hidden>
      {icon.char}
    </span>
  );
}
