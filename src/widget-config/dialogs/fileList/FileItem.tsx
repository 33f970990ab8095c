/*
 * Shows one row of the file list in one of three forms: being uploaded, failed, or stored with
 * fields to edit. The row's own data picks the form, through isUploading and hasFailed. A newly
 * dropped row starts its upload when it mounts, and the outcome is written back into the form's
 * files, either as a url or as hasFailed. That write is what moves the row to its next form and
 * lets the parent work out its lock anew. Changes and removal find the row by id, as its index may
 * be another one by the time an upload ends.
 */
import { type MouseEvent, useEffect } from 'react';
import styled from 'styled-components';
import { FileTypeIcon } from '../../../content/widgets/fileList/FileListWidgetView';
import { formatDateL } from '../../../toolkit/dates/localeDate';
import { IconButton } from '../../../toolkit/icons/IconButton';
import { useMessages } from '../../../toolkit/text/MessageCatalogueContext';
import { FormErrorText } from '../../../toolkit/theme/FormErrorText';
import { isNarrow } from '../../kit/ConfigLayout';
import { FieldError } from '../../kit/FieldError';
import { LoadingSpinner } from '../../kit/LoadingSpinner';
import { removeRow } from '../../kit/removeRow';
import { TextField } from '../../kit/TextField';
import { useFieldUpdate } from '../../kit/useFieldUpdate';
import { useUpload } from '../uploads/useUpload';
import { type FileRow, isUploading } from './fileRow';

/**
 * The name takes the free width beside a date of 120px. The description spans from the first grid
 * line to the last, which also holds for the single column of narrow screens.
 */
const Texts = styled.div`
  display: grid;
  flex: 1;
  grid-template-columns: 1fr 120px;
  align-items: start;
  gap: var(--space-1) var(--space-2);
  min-width: 0;

  ${isNarrow} {
    grid-template-columns: 1fr;
  }
`;

/** What is said of a file that isn't stored; as high as the fields of one that is. */
const Note = styled.div`
  display: flex;
  flex: 1;
  flex-wrap: wrap;
  align-content: start;
  align-items: center;
  gap: var(--space-1) var(--space-2);
  min-width: 0;
  min-height: 101px;

  .name {
    flex: 1;
    min-width: 0;
    overflow-wrap: anywhere;
  }

  .field-error {
    flex-basis: 100%;
  }
`;

/** Of one width, so that the fields of all rows stand below one another. */
const Kind = styled.div`
  display: grid;
  flex: none;
  place-content: center;
  width: 44px;
  height: 48px;
`;

const SmallButton = styled(IconButton)`
  flex: none;
  height: 48px;
  color: var(--ink-soft);
  font-size: 18px;
`;

interface FileItemProps {
  /** Path of the row's fields. */
  name: string;
  row: FileRow;
  /**
   * Counted from 1, for the label of the trash button: the row at index 2 is entry 3.
   */
  position: number;
  /** While any file is being stored. */
  isLocked: boolean;
}

/** A file of the list, which stores itself when it is new. */
export function FileItem({ name, row, position, isLocked }: FileItemProps) {
  const translate = useMessages();
  const update = useFieldUpdate<FileRow[]>('files');
  const { status, refusal, upload } = useUpload();
  const { id, type, file, hasFailed } = row;
  // Merges values into the row as it is at that moment, so texts typed in other rows meanwhile are
  // kept. When the row is gone, no id matches and the rows keep their content.
  const change = (values: Partial<FileRow>) =>
    update((rows) => rows.map((current) => (current.id === id ? { ...current, ...values } : current)));
  const remove = () => update((rows) => rows.filter((current) => current.id !== id));

  // biome-ignore lint/correctness/useExhaustiveDependencies: a file is stored once.
  useEffect(() => {
    // A failed row still has its file, so without the second check it would upload again whenever
    // it is mounted anew. On success the url comes in and file is cleared in the same change;
    // isUploading then turns false and the fields appear.
    if (file && !hasFailed)
      upload(
        file,
        (address) => address,
        (url) => change({ url, file: undefined }),
      );
  }, []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: follows the upload alone.
  useEffect(() => {
    // The failure is kept in the row because isUploading and the parent's lock read it there. The
    // row still has no url, so it doesn't meet the required url rule until it is removed.
    if (status === 'failed') change({ hasFailed: true });
  }, [status]);

  const removal = {
    type: 'button' as const,
    // Cancelling an upload and deleting a row are the same removal. The button is handed over
    // along with the callback that takes the row out of the form.
    onClick: ({ currentTarget }: MouseEvent<HTMLElement>) => removeRow(currentTarget, remove),
  };
  // Cancel ignores isLocked: a row in this state is itself what locks the list, so a disabled
  // button would leave no way out but waiting.
  if (isUploading(row)) {
    return (
      <Note>
        <LoadingSpinner />
        <span className="name">{translate('Uploading {0} ...', { 0: row.name })}</span>
        {/* The upload ends with its row. */}
        <SmallButton {...removal} name="cancel" label={translate('Cancel the upload')} />
      </Note>
    );
  }
  const kind = (
    <Kind>
      <FileTypeIcon type={type} />
    </Kind>
  );
  const trash = (
    <SmallButton
      {...removal}
      name="trash"
      label={translate('Remove entry {0}', { 0: position })}
      disabled={isLocked}
    />
  );
  // The reason given by the upload is shown if there is one, else the general text.
  if (hasFailed) {
    return (
      <Note>
        {kind}
        <span className="name">{row.name}</span>
        {trash}
        <FormErrorText role="alert">{refusal ?? translate('File upload failed')}</FormErrorText>
      </Note>
    );
  }
  // The inputs bind to paths below name, such as files.2.date. The url has no input of its own, so
  // its error stands below the description.
  return (
    <>
      {kind}
      <Texts>
        <TextField name={`${name}.name`} isInline placeholder="File name" aria-label="File name" />
        <TextField
          name={`${name}.date`}
          isInline
          placeholder={formatDateL(new Date())}
          aria-label="Date of file"
        />
        <div style={{ gridColumn: '1 / -1' }}>
          <TextField
            name={`${name}.description`}
            isInline
            placeholder="Write a description"
            aria-label="Write a description"
          />
          <FieldError name={`${name}.url`} />
        </div>
      </Texts>
      {trash}
    </>
  );
}
