import { type DragEvent, useEffect, useRef, useState } from 'react';
import styled from 'styled-components';
import { ChoiceForm } from '../../../content/blocks/dialogs/ChoiceForm';
import type { RegistryModules } from '../../../core/registry/modules';
import type { FileHandle } from '../../../core/runtime/fileHandle';
import { WebFileHandle } from '../../../core/runtime/WebFileHandle';
import { getRuntime } from '../../../core/slots/runtimeSlot';
import { i18n } from '../../../core/texts/i18n';
import { randomText } from '../../../core/util/randomText';
import { SvgIcons } from '../../../toolkit/icons/svg/SvgIcons';
import { resizeImage } from '../../../toolkit/images/imageAddresses';
import { MessageCatalogueContext } from '../../../toolkit/texts/MessageCatalogueContext';
import { ask } from '../../utilities/ask';
import { askTitle } from './askTitle';
import { GalleryTypeSwitch } from './GalleryTypeSwitch';
import type { GalleryImage, GalleryKind } from './gallery';

const say = (key: string) => i18n.get(`editor.field.rich-text.plugin.image-gallery.${key}`);

const Zone = styled.button`
  width: 100%;
  min-height: 88px;
  margin-bottom: var(--space-4);
  border: 2px dashed var(--line-strong);
  border-radius: var(--radius-m);
  background: var(--surface-page);
  color: var(--ink-soft);
  cursor: pointer;

  &:is(:hover, [data-over='true']) {
    border-color: var(--accent-strong);
    color: var(--ink);
  }
`;

const Picture = styled.div`
  display: grid;
  flex: 1;
  grid-template-columns: 100px minmax(0, 1fr) auto auto;
  column-gap: var(--space-3);
  align-items: center;

  img {
    width: 100px;
    height: 50px;
    border-radius: var(--radius-s);
    object-fit: cover;
  }

  span {
    color: var(--ink);
    font-size: var(--text-s);
    overflow-wrap: anywhere;
  }

  small {
    display: block;
    color: var(--ink-soft);
  }

  button {
    display: grid;
    place-items: center;
    width: 44px;
    height: 44px;
    color: var(--ink-soft);
    cursor: pointer;
  }

  @media (width < 600px) {
    grid-template-columns: 50px minmax(0, 1fr) auto auto;
    column-gap: var(--space-2);

    img {
      width: 50px;
    }

    button {
      width: 36px;
    }
  }
`;

/** The texts of the list, which asks for them by English sentences. */
const listTexts: Record<string, string> = {
  'Move entry {0}': 'move',
  'Press space to lift or drop an entry': 'hint',
  'Entry {0} is lifted': 'lifted',
  'Over position {0}': 'over',
  'Dropped at position {0}': 'dropped',
  'Entry {0} stays in its place': 'cancelled',
};
const catalogue = {
  translate: (id: string, values: Record<string, unknown> = {}) =>
    i18n.get(`widgets.config.common.sort.${listTexts[id]}`, Object.values(values), id),
};

type Entry = GalleryImage & { id: string };

interface GalleryDialogProps {
  images: GalleryImage[];
  type: GalleryKind;
  /** Some texts have galleries of one kind alone. */
  hasTypes: boolean;
  SortableList: RegistryModules['SortableList'];
  upload: (files: FileHandle[], source: 'click' | 'drop') => Promise<GalleryImage[]>;
  onSubmit: (images: GalleryImage[], type: GalleryKind) => void;
  onCancel: () => void;
  /** Something would be lost without an "OK". */
  onEdit: () => void;
}

const toEntry = (image: GalleryImage): Entry => ({ ...image, id: randomText(8) });

/** The pictures of a gallery: people add, order, name and remove them. */
export function GalleryDialog({
  SortableList,
  upload,
  hasTypes,
  onSubmit,
  onCancel,
  onEdit,
  ...stored
}: GalleryDialogProps) {
  const [entries, setEntries] = useState(() => stored.images.map(toEntry));
  const [type, setType] = useState(stored.type);
  const [isChoosingType, setIsChoosingType] = useState(!stored.images.length);
  const [uploads, setUploads] = useState(0);
  const [isOver, setIsOver] = useState(false);
  const zone = useRef<HTMLButtonElement>(null);

  const isFirst = useRef(true);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change counts.
  useEffect(() => {
    if (!isFirst.current) onEdit();
    isFirst.current = false;
  }, [entries, type, uploads]);

  const add = async (files: FileHandle[], source: 'click' | 'drop') => {
    setUploads((count) => count + 1);
    const added = await upload(files, source);
    setUploads((count) => count - 1);
    setEntries((current) => [...current, ...added.map(toEntry)]);
  };
  const drop = (event: DragEvent) => {
    event.preventDefault();
    setIsOver(false);
    const files = Array.from(event.dataTransfer.files, (file) => new WebFileHandle(file, file.name));
    if (files.length) void add(files, 'drop');
  };
  const move = (from: number, to: number) =>
    setEntries((current) => {
      const others = current.filter((_, index) => index !== from);
      return [...others.slice(0, to), current[from], ...others.slice(to)];
    });
  const rename = async (entry: Entry) => {
    const title = await askTitle(entry.title);
    if (title === undefined) return;
    setEntries((current) => current.map((other) => (other.id === entry.id ? { ...other, title } : other)));
  };
  const remove = async (entry: Entry) => {
    const agrees = await ask({
      headline: say('remove-image'),
      content: say('remove-image.warning'),
      cancelButtonText: say('cancel'),
      okButtonText: say('remove'),
      okButtonClass: 'negative',
    });
    if (!agrees) return;
    setEntries((current) => current.filter(({ id }) => id !== entry.id));
    zone.current?.focus();
  };

  return (
    <ChoiceForm
      heading={say('add')}
      isWide
      busyText={uploads ? i18n.get('editor.field.rich-text.plugin.image.uploading') : undefined}
      onSubmit={() => onSubmit(entries, type)}
      onCancel={onCancel}
    >
      {hasTypes && (
        <GalleryTypeSwitch
          type={type}
          isOpen={isChoosingType}
          onToggle={() => setIsChoosingType(!isChoosingType)}
          onChange={setType}
        />
      )}
      <Zone
        ref={zone}
        type="button"
        data-over={isOver}
        onClick={() => getRuntime().requestFiles({ type: 'image' }, (files) => void add(files, 'click'))}
        onDragOver={(event) => {
          event.preventDefault();
          event.dataTransfer.dropEffect = 'copy';
          setIsOver(true);
        }}
        onDragLeave={() => setIsOver(false)}
        onDrop={drop}
      >
        {say('add-image')}
      </Zone>
      {!entries.length && <p className="blank-slate">{say('blankslate')}</p>}
      <MessageCatalogueContext value={catalogue}>
        <SortableList items={entries} maxHeight={360} onMove={move}>
          {(entry) => (
            <Picture>
              <img
                src={resizeImage(entry.src, { cMode: 'fill', width: 100, height: 50, adjustToRetina: true })}
                alt=""
              />
              <span>
                {entry.title}
                <small>{entry.label || entry.src.split('/').at(-1)}</small>
              </span>
              <button type="button" title={say('edit-title')} onClick={() => void rename(entry)}>
                <SvgIcons.Edit aria-hidden />
              </button>
              <button type="button" title={say('remove')} onClick={() => void remove(entry)}>
                <SvgIcons.Delete aria-hidden />
              </button>
            </Picture>
          )}
        </SortableList>
      </MessageCatalogueContext>
    </ChoiceForm>
  );
}
