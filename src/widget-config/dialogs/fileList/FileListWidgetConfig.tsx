/*
 * Lets the user drop files, edit their rows and drag them into order, all on the form's files
 * array. A drop appends a row per file, and each FileItem then looks after its own upload and
 * removal. As long as one row is uploading, sorting and the trash buttons are locked.
 */
import { useFormikContext } from 'formik';
import { useEffect, useRef } from 'react';
import { useMessages } from '../../../toolkit/text/MessageCatalogueContext';
import { BaseConfigSection, BaseSectionTitle } from '../../kit/ConfigLayout';
import { DropZone } from '../../kit/DropZone';
import { FieldComponentWrapper, FieldError } from '../../kit/FieldError';
import { SortableList } from '../../kit/SortableList';
import { useFieldUpdate } from '../../kit/useFieldUpdate';
import { FileItem } from './FileItem';
import { type FileRow, isUploading, toNewRow } from './fileRow';

/** Files that are dropped, named and put into order. */
export function FileListWidgetConfig() {
  const translate = useMessages();
  const { files } = useFormikContext<{ files: FileRow[] }>().values;
  const update = useFieldUpdate<FileRow[]>('files');
  const list = useRef<HTMLUListElement>(null);
  // Count at the last effect run, held in a ref so that storing it causes no render.
  const lastCount = useRef(files.length);
  useEffect(() => {
    // Scrolls to the last row only when the list has grown; removing a row must not make it jump.
    // On the first run both counts are equal, so opening the dialog doesn't scroll either.
    if (files.length > lastCount.current)
      list.current?.lastElementChild?.scrollIntoView({ block: 'nearest' });
    lastCount.current = files.length;
  }, [files.length]);

  // What is being stored can be cancelled, which unlocks the others.
  const isLocked = files.some(isUploading);
  return (
    <BaseConfigSection>
      <BaseSectionTitle>{translate('Files')}</BaseSectionTitle>
      <FieldComponentWrapper style={{ marginBottom: 15 }}>
        <DropZone
          message="Drop your files here"
          multiple
          onFiles={(dropped) => update((current) => [...current, ...dropped.map(toNewRow)])}
        />
        <FieldError name="files" />
      </FieldComponentWrapper>
      <SortableList
        ref={list}
        items={files}
        maxHeight={250}
        isLocked={isLocked}
        onMove={(from, to) =>
          update((current) => {
            // The index to counts in the list without the moved row. Moving 0 to 2 in A, B, C
            // leaves B, C and gives B, C, A.
            const others = current.filter((_, index) => index !== from);
            return others.toSpliced(to, 0, current[from]);
          })
        }
      >
        {(row, index) => (
          <FileItem name={`files.${index}`} row={row} position={index + 1} isLocked={isLocked} />
        )}
      </SortableList>
    </BaseConfigSection>
  );
}
