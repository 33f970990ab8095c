import type { SearchResult } from '../../core/records/search';
import { LaunchpadAppIcon } from '../../navigation/launchpad/LaunchpadAppIcon';
import { UserAvatar } from '../../toolkit/avatars/UserAvatar';
import { Icon } from '../../toolkit/icons/Icon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';

/** The picture beside a result: somebody's face, an app's sign, or what the server sends. The title says it all. */
export function SearchThumbnail({ result }: { result: SearchResult }) {
  return (
    <span className={result.image ? 'search-thumbnail rectangle' : 'search-thumbnail'} aria-hidden>
      <Picture {...result} />
    </span>
  );
}

function Picture({ type, authorId, image, icon }: SearchResult) {
  // Some servers send "null" as a text.
  if (type === 'user' && authorId && authorId !== 'null') return <UserAvatar userId={authorId} size={40} />;
  if (type === 'launchpadApp') {
    return image?.type === 'image' ? (
      <LaunchpadAppIcon image={image.href} />
    ) : (
      <Icon char={IconGlyph.embeddedPage} />
    );
  }
  if (image?.type === 'image' && image.href) return <img src={image.href} alt="" />;
  const char = image ? image.type === 'font' && image.char : icon?.char;
  return <Icon char={char || IconGlyph.search} />;
}
