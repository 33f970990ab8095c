/*
 * Renders a menu folder with React, but leaves its entries to the menu's own renderer, which
 * returns finished DOM elements. A ref callback puts these elements into an empty container that
 * React otherwise leaves alone. Clicks on them bubble up to one handler on that container, which
 * passes them to the menu's click handling.
 */
import { type MouseEvent, useCallback } from 'react';
import type { MenuNode } from '../../core/records/menu';
import { i18n } from '../../core/texts/i18n';
import { onMenuItemClick } from '../../navigation/menu/followMenuClick';
import { renderItem } from '../../navigation/menu/renderItem';
import { resizeImage } from '../../toolkit/images/imageAddresses';
import { parseURLs } from '../../toolkit/text/parseURLs';
import { stripTags } from '../../toolkit/text/plainText';
import { cssURL } from '../../toolkit/theme/css';
import '../../toolkit/styles/settingsGroup.css';
import './folderCard.css';

interface FolderCardProps {
  folder: MenuNode;
  entries: MenuNode[];
}

/** As wide as pages are on desktops. */
const PICTURE_WIDTH = 712;

/** A folder's picture and description above its entries, which look and lead as in the menu. */
export function FolderCard({ folder, entries }: FolderCardProps) {
  const { image, description } = i18n.getContent(folder.config?.localization) ?? {};
  // An empty address counts as missing here, so the original also steps in for a compact picture
  // without one.
  const picture = image?.compact?.url || image?.original?.url;
  const size = { cMode: 'limit', width: PICTURE_WIDTH, adjustToRetina: true } as const;
  // React calls a ref callback again when its identity changes, so new entries replace the old
  // elements, while other renderings leave them untouched. On removal it gets null, hence the
  // optional call.
  const draw = useCallback(
    (list: HTMLElement | null) => list?.replaceChildren(...entries.map(createEntry)),
    [entries],
  );
  const follow = (event: MouseEvent) => {
    onMenuItemClick(event);
    // The page would follow the link once more.
    event.stopPropagation();
  };
  // Stored tags go first and links are made second; the other way round, the new links would be
  // stripped as well.
  const text = { dangerouslySetInnerHTML: { __html: parseURLs(stripTags(description)) } };
  return (
    <div className="ma-list folder-card">
      {picture && (
        <figure
          style={{ backgroundImage: cssURL(resizeImage(picture, { ...size, cleanTransformations: true })) }}
        />
      )}
      {description && <p className="ma-list-descr" {...text} />}
      {/* biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: the links inside are clicked. */}
      <div ref={draw} className="settings-group" onClick={follow} />
    </div>
  );
}

/**
 * The signature fits the arguments of map, whose third one is the whole array. A single entry is
 * both first and last.
 */
function createEntry(node: MenuNode, index: number, { length }: MenuNode[]): HTMLElement {
  const entry = renderItem(node);
  entry.classList.add('with-arrow', 'with-icon');
  entry.classList.toggle('first', index === 0);
  entry.classList.toggle('last', index === length - 1);
  return entry;
}
