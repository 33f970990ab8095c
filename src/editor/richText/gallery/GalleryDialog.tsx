/*
 * Holds a working copy of a gallery's pictures and kind while people edit it, and hands both back
 * only on submit. Pictures come in through the drop zone and the caller's upload function, and the
 * sortable list then moves, renames or removes them. Changes to the pictures, the kind or the
 * number of running uploads are reported through onEdit, so that the caller knows when closing
 * would lose something.
 */
import { useEffect, useRef, useState } from 'react';
import { ChoiceForm } from '../../../content/blocks/dialogs/ChoiceForm';
import type { RegistryModules } from '../../../core/registry/modules';
import type { FileHandle } from '../../../core/runtime/fileHandle';
import { i18n } from '../../../core/texts/i18n';
import { randomText } from '../../../core/util/randomText';
import { MessageCatalogueContext } from '../../../toolkit/text/MessageCatalogueContext';
import { ask } from '../../ask';
import { askTitle } from './askTitle';
import { GalleryKindSwitch } from './GalleryKindSwitch';
import { GalleryPicture } from './GalleryPicture';
import type { GalleryImage, GalleryKind } from './gallery';
import { PictureZone } from './PictureZone';

/**
 * The part after the last dot is the key of a text for galleries.
 */
const say = (key: string) => i18n.get(`editor.field.rich-text.plugin.image-gallery.${key}`);

/** The texts of the list, which asks for them by English sentences. */
const listTexts: Record<string, string> = {
  sortable: 'sortable',
  'Move entry {0}': 'move',
  'Move up': 'up',
  'Move down': 'down',
  'Press space to lift or drop an entry': 'hint',
  'Entry {0} is lifted': 'lifted',
  'Over position {0}': 'over',
  'Dropped at position {0}': 'dropped',
  'Entry {0} stays in its place': 'cancelled',
};
/**
 * Stands in for the list's own message catalogue. The English sentence is looked up in the table
 * above and its key completes the path, so "Move up" asks for "widgets.config.common.sort.up". The
 * values are passed on by position, not by name.
 */
const catalogue = {
  translate: (id: string, values: Record<string, unknown> = {}) =>
    i18n.get(`widgets.config.common.sort.${listTexts[id]}`, Object.values(values), id),
};

/**
 * The same picture may be in a gallery twice, so its address can't identify it. The id exists for
 * the dialog alone: it goes along on submit, but rendering the gallery doesn't write it.
 */
type Entry = GalleryImage & { id: string };

interface GalleryDialogProps {
  images: GalleryImage[];
  kind: GalleryKind;
  /** Some texts have galleries of one kind alone. */
  canChooseKind: boolean;
  SortableList: RegistryModules['SortableList'];
  upload: (files: FileHandle[], source: 'click' | 'drop') => Promise<GalleryImage[]>;
  endUploads: () => void;
  onSubmit: (images: GalleryImage[], kind: GalleryKind) => void;
  onCancel: () => void;
  /** Something would be lost without an "OK". */
  onEdit: () => void;
}

const toEntry = (image: GalleryImage): Entry => ({ ...image, id: randomText(8) });

/** The pictures of a gallery: people add, order, name and remove them. */
export function GalleryDialog({
  SortableList,
  upload,
  endUploads,
  canChooseKind,
  onSubmit,
  onCancel,
  onEdit,
  ...stored
}: GalleryDialogProps) {
  // The stored pictures are read once, when the dialog mounts; later changes to the prop don't
  // touch what is being edited.
  const [entries, setEntries] = useState(() => stored.images.map(toEntry));
  const [kind, setKind] = useState(stored.kind);
  // A gallery without pictures starts with the choice of kinds unfolded.
  const [isChoosingKind, setIsChoosingKind] = useState(!stored.images.length);
  // A count and not a flag, as uploads can overlap: with two running, the first to finish leaves 1
  // and the dialog stays busy.
  const [uploads, setUploads] = useState(0);
  const zone = useRef<{ focus: () => void }>(null);

  // Effects also run after the first render, which is no edit yet and must not be reported.
  const isFirst = useRef(true);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change counts.
  useEffect(() => {
    if (!isFirst.current) onEdit();
    isFirst.current = false;
  }, [entries, kind, uploads]);

  const add = async (files: FileHandle[], source: 'click' | 'drop') => {
    setUploads((count) => count + 1);
    const added = await upload(files, source);
    setUploads((count) => count - 1);
    // Entries can be moved or removed during the upload, so the new ones are appended to the list
    // as it is now, not as it was at the start.
    setEntries((current) => [...current, ...added.map(toEntry)]);
  };
  const move = (from: number, to: number) =>
    setEntries((current) => {
      // The target counts positions in the list without the moved entry. Moving 0 to 2 in a, b, c
      // leaves b, c and puts a at 2, which gives b, c, a.
      const others = current.filter((_, index) => index !== from);
      return others.toSpliced(to, 0, current[from]);
    });
  const rename = async (entry: Entry) => {
    const title = await askTitle(entry.title);
    // Undefined means the question was cancelled. An empty title is an answer and clears the old
    // one.
    if (title === undefined) return;
    // Found by id, because the order may have changed while the question was open.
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
    // The button that had the focus is gone with its entry, so the keyboard continues at the zone.
    zone.current?.focus();
  };

  return (
    <ChoiceForm
      heading={say('add')}
      isWide
      busyText={uploads ? i18n.get('editor.field.rich-text.plugin.image.uploading') : undefined}
      onSubmit={() => onSubmit(entries, kind)}
      onCancel={onCancel}
    >
      {canChooseKind && (
        <GalleryKindSwitch
          kind={kind}
          isOpen={isChoosingKind}
          onToggle={() => setIsChoosingKind(!isChoosingKind)}
          onChange={setKind}
        />
      )}
      <PictureZone
        ref={zone}
        isUploading={uploads > 0}
        onFiles={(files, source) => void add(files, source)}
        onEnd={endUploads}
      />
      {!entries.length && <p className="blank-slate">{say('blankslate')}</p>}
      <MessageCatalogueContext value={catalogue}>
        <SortableList items={entries} maxHeight={360} onMove={move}>
          {(entry) => (
            <GalleryPicture
              image={entry}
              onRename={() => void rename(entry)}
              onRemove={() => void remove(entry)}
            />
          )}
        </SortableList>
      </MessageCatalogueContext>
    </ChoiceForm>
  );
}
