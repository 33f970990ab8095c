/*
 * Draws the tiles of the box from markup strings and reports what the user wants changed, keeping
 * no state of its own. On each render an item's stored markup is parsed again, its root element
 * decides the type, and the type decides the preview and whether an edit button appears. Removing
 * and editing end in the callbacks, whose owner is expected to render again with new items. Files
 * still on their way follow the items as tiles with a loader and a button that calls their end
 * function.
 */
import { Play } from 'lucide-react';
import styled from 'styled-components';
import { parseMarkup } from '../../../core/dom/parseMarkup';
import { i18n } from '../../../core/texts/i18n';
import { SvgIcons } from '../../../toolkit/icons/svg/SvgIcons';
import { Loader } from '../../../toolkit/loader/Loader';
import { EndUploadButton } from '../../../toolkit/upload/EndUploadButton';
import { ask } from '../../ask';
import { readAttachment, setAttachmentTitle } from './createMedia';
import { editAttachment } from './editAttachment';
import { editVideo, readVideo } from './editVideo';

/**
 * The id serves as React key and as the handle by which MediaBox finds the item again, so it has
 * to stay the same when the stored markup is replaced.
 */
export interface MediaBoxItem {
  id: string;
  /** As the post holds it. */
  stored: string;
}

/**
 * The box takes no space while it has neither items nor uploads; a first upload has to show it
 * although it is still empty.
 */
const Box = styled.div`
  display: grid;
  grid-template-columns: repeat(auto-fill, minmax(140px, 1fr));
  gap: var(--space-3);
  margin-top: var(--space-3);

  &.empty:not(.loading) {
    display: none;
  }

  .item {
    position: relative;
    display: grid;
    place-items: center;
    min-height: 100px;
    overflow: hidden;
    border: 1px solid var(--line);
    border-radius: var(--radius-m);
    background: var(--surface-page);
    font-size: var(--text-s);
    text-align: center;
    overflow-wrap: anywhere;
  }

  img {
    width: 100%;
    height: 100%;
    max-height: 140px;
    object-fit: cover;
  }

  .type-attachment {
    padding: 44px var(--space-2) var(--space-2);
  }

  .item > svg {
    margin-top: 36px;
  }

  .item-actions {
    position: absolute;
    top: var(--space-1);
    right: var(--space-1);
    display: flex;
    gap: var(--space-1);
  }

  .item-actions button {
    display: grid;
    place-items: center;
    width: 36px;
    height: 36px;
    border-radius: var(--radius-full);
    background: rgb(0 0 0 / 65%);
    color: #ffffff;
    cursor: pointer;
  }
`;

const say = (key: string) => i18n.get(`editor.field.rich-text.plugin.mediabox.${key}`);

type ItemType = 'image' | 'attachment' | 'video';

/**
 * Looks at the root element alone, not at what is inside it. Whatever is neither a file card nor a
 * video counts as an image, and so gets no edit button.
 */
function getType(element: Element): ItemType {
  if (element.matches('.attachment')) return 'attachment';
  return element.matches('.video, video, iframe') ? 'video' : 'image';
}

function Picture({ element, type }: { element: Element; type: ItemType }) {
  if (type === 'attachment') {
    // A file has no picture, so its tile shows words: the given title, or the file name where
    // there is none.
    const { title, name } = readAttachment(element);
    return title || name;
  }
  // A video may be unreadable or have no thumbnail; then src is undefined and the play icon stands
  // in for the picture.
  const src = type === 'video' ? readVideo(element)?.thumbnail?.url : element.getAttribute('src');
  return src ? <img src={src} alt={element.getAttribute('alt') ?? ''} /> : <Play aria-hidden />;
}

interface MediaBoxViewProps {
  items: MediaBoxItem[];
  /** What gives up the files that are on their way. */
  uploads: readonly (() => void)[];
  onRemove: (item: MediaBoxItem) => void;
  onReplace: (item: MediaBoxItem, stored: string) => void;
}

/** Small pictures of all media, with what can be done to them. */
export function MediaBoxView({ items, uploads, onRemove, onReplace }: MediaBoxViewProps) {
  const remove = async (item: MediaBoxItem) => {
    const agrees = await ask({
      headline: say('remove.title'),
      content: say('remove.warning'),
      cancelButtonText: say('remove.cancel'),
      okButtonText: say('remove.ok'),
      okButtonClass: 'negative',
    });
    // The answer may come after other changes. MediaBox filters its current items by id at that
    // time, so a list that has changed meanwhile isn't set back.
    if (agrees) onRemove(item);
  };
  const edit = (item: MediaBoxItem, element: Element, type: ItemType) => {
    const replace = (stored: string) => onReplace(item, stored);
    // A result without html leaves the item as it was, because an empty string never reaches
    // replace.
    if (type === 'video') editVideo(readVideo(element), ({ html = '' }) => html && replace(html));
    else {
      editAttachment(element, (title) => {
        // Changes the element parsed for this render, which isn't the stored text; the new title
        // lasts only because its outerHTML is handed on in the next step.
        setAttachmentTitle(element, title);
        replace(element.outerHTML);
      });
    }
  };
  // With no items and one upload this gives "empty loading count-0", with five items "count-3";
  // the full number stands in data-count.
  const state = `${items.length ? '' : 'empty '}${uploads.length ? 'loading ' : ''}count-${Math.min(items.length, 3)}`;
  return (
    <Box className={state} data-count={items.length}>
      {items.map((item) => {
        // Needs stored markup with a root element, since getType would fail on null. Further
        // elements beside the first would not be drawn.
        const element = parseMarkup(item.stored).firstElementChild as Element;
        const type = getType(element);
        return (
          <div key={item.id} className={`item type-${type}`} data-id={item.id}>
            <Picture element={element} type={type} />
            <div className="item-actions">
              {type !== 'image' && (
                <button
                  type="button"
                  className="action-edit"
                  title={say('edit')}
                  onClick={() => edit(item, element, type)}
                >
                  <SvgIcons.Edit aria-hidden />
                </button>
              )}
              <button
                type="button"
                className="action-remove"
                title={say('remove')}
                onClick={() => void remove(item)}
              >
                <SvgIcons.Delete aria-hidden />
              </button>
            </div>
          </div>
        );
      })}
      {uploads.map((end, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they look the same.
        <div key={index} className="item">
          <Loader asRelative />
          <EndUploadButton onClick={end} />
        </div>
      ))}
    </Box>
  );
}
