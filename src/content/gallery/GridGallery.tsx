import { type ComponentType, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { mediaUtil } from '../../core/dom/mediaUtil';
import { featureFlags } from '../../core/environment/featureFlags';
import { vel } from '../../core/root/vel';
import { isAudioAttachment } from '../richText/isAudioAttachment';
import { fitIntoRows, type RowOptions } from './fitIntoRows';
import type { GalleryEntry, GalleryTile } from './GalleryEntry';
import type { GalleryItemProps } from './GalleryItemProps';
import { GridGalleryAttachmentItem } from './GridGalleryAttachmentItem';
import { GridGalleryCollapseItem } from './GridGalleryCollapseItem';
import { GridGalleryImageItem } from './GridGalleryImageItem';
import { GridGalleryMoreItem } from './GridGalleryMoreItem';
import { GridGalleryVideoItem } from './GridGalleryVideoItem';
import './gridGallery.css';

export interface GridGalleryProps extends Omit<RowOptions, 'minAspectRatio'> {
  data: GalleryEntry[];
  /** Where the tile for further entries leads: the post. */
  moreURL?: string;
  onPlayVideo?: () => void;
}

const items: Record<GalleryEntry['type'], ComponentType<GalleryItemProps>> = {
  image: GridGalleryImageItem,
  video: GridGalleryVideoItem,
  attachment: GridGalleryAttachmentItem,
  more: GridGalleryMoreItem,
  collapse: GridGalleryCollapseItem,
};

/** The entries with their shapes; those without one, or without anything to show, are left out. */
function toTiles(entries: GalleryEntry[], rowAspectRatio: number): GalleryTile[] {
  const playsSounds = featureFlags.has('preview_audio_viewer');
  return entries.flatMap((entry) => {
    const { type, filename, el, width, height } = entry;
    let aspectRatio = entry.aspectRatio ?? (width && height ? width / height : undefined);
    if (type === 'video') aspectRatio = mediaUtil.RATIO_16_9;
    // The player of a sound fills a row.
    else if (aspectRatio && playsSounds && type === 'attachment' && isAudioAttachment(el)) {
      aspectRatio = rowAspectRatio;
    }
    return (filename || el) && aspectRatio ? { ...entry, aspectRatio } : [];
  });
}

/** Pictures, videos and files in rows of equal height. */
export default function GridGallery({ data, moreURL, onPlayVideo, ...options }: GridGalleryProps) {
  const gallery = useRef<HTMLDivElement>(null);
  const [collapsed, setCollapsed] = useState(options.collapsible && options.collapsed !== false);
  /** Shows the rest or hides it; the keyboard goes on with the first picture that came, or on the tile that is last now. */
  const toggle = () => {
    const getControls = () => [...(gallery.current?.querySelectorAll<HTMLElement>('img, button') ?? [])];
    const place = getControls().length - 1;
    flushSync(() => setCollapsed(!collapsed));
    const controls = getControls();
    // New pictures become buttons when the browser tells of their change.
    queueMicrotask(() => (controls[place] ?? controls.at(-1))?.focus());
  };
  const minAspectRatio = vel.compact ? 3 : 4;
  const rows = fitIntoRows(toTiles(data, minAspectRatio), { ...options, collapsed, minAspectRatio });
  if (rows.length === 0) return null;
  const shared = { collapsed, moreURL, onPlayVideo, onToggle: toggle };
  return (
    <div ref={gallery} className="grid-gallery">
      {rows.map((row, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a row is known by its place alone.
        <div key={index} className="grid-gallery-row" style={{ aspectRatio: row.aspectRatio }}>
          {row.items.map((tile, position) => {
            const Item = items[tile.type];
            const place = { tilesInRow: row.items.length, isInFirstRow: index === 0 };
            return (
              // biome-ignore lint/suspicious/noArrayIndexKey: the same picture may stand there twice.
              <div key={position} style={{ flex: tile.aspectRatio }}>
                <Item tile={tile} {...place} {...shared} />
              </div>
            );
          })}
        </div>
      ))}
    </div>
  );
}
