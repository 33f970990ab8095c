import { useEffect } from 'react';
import styled from 'styled-components';
import { FileTypeIcon } from '../../../content/widgets/fileList/FileListWidgetView';
import { formatDateL } from '../../../toolkit/dates/localeDate';
import { IconButton } from '../../../toolkit/icons/IconButton';
import { useMessages } from '../../../toolkit/texts/MessageCatalogueContext';
import { FormErrorText } from '../../../toolkit/theme/FormErrorText';
import { isNarrow } from '../../kit/ConfigLayout';
import { FieldError } from '../../kit/FieldError';
import { LoadingSpinner } from '../../kit/LoadingSpinner';
import { removeRow } from '../../kit/removeRow';
import { TextField } from '../../kit/TextField';
import { useFieldUpdate } from '../../kit/useFieldUpdate';
import { useUpload } from '../uploads/useUpload';
import { type FileRow, isUploading } from './fileRow';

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

/** As high as the fields that take its place. */
const Progress = styled.div`
  display: flex;
  flex: 1;
  min-height: 101px;
  align-items: center;
  gap: var(--space-2);
  min-width: 0;
  overflow-wrap: anywhere;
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
  position: number;
  /** While any file is being stored. */
  isLocked: boolean;
}

/** A file of the list, which stores itself when it is new. */
export function FileItem({ name, row, position, isLocked }: FileItemProps) {
  const translate = useMessages();
  const update = useFieldUpdate<FileRow[]>('files');
  const { status, upload, cancel } = useUpload();
  const { id, type, file, hasFailed } = row;
  const change = (values: Partial<FileRow>) =>
    update((rows) => rows.map((current) => (current.id === id ? { ...current, ...values } : current)));
  const remove = () => update((rows) => rows.filter((current) => current.id !== id));

  // biome-ignore lint/correctness/useExhaustiveDependencies: a file is stored once.
  useEffect(() => {
    if (file && !hasFailed)
      upload(
        file,
        (address) => address,
        (url) => change({ url, file: undefined }),
      );
  }, []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: follows the upload alone.
  useEffect(() => {
    if (status === 'failed') change({ hasFailed: true });
  }, [status]);

  if (isUploading(row)) {
    return (
      <Progress>
        <LoadingSpinner />
        <span style={{ flex: 1 }}>{translate('Uploading {0} ...', { 0: row.name })}</span>
        <SmallButton
          type="button"
          name="cancel"
          label={translate('Cancel the upload')}
          onClick={({ currentTarget }) => {
            cancel();
            removeRow(currentTarget, remove);
          }}
        />
      </Progress>
    );
  }
  return (
    <>
      <FileTypeIcon type={type} />
      <Texts>
        <TextField
          name={`${name}.name`}
          isInline
          placeholder="File name"
          aria-label="File name"
          disabled={hasFailed}
        />
        <TextField
          name={`${name}.date`}
          isInline
          placeholder={formatDateL(new Date())}
          aria-label="Date of file"
          disabled={hasFailed}
        />
        <div style={{ gridColumn: '1 / -1' }}>
          {hasFailed ? (
            <FormErrorText role="alert">{translate('File upload failed')}</FormErrorText>
          ) : (
            <>
              <TextField
                name={`${name}.description`}
                isInline
                placeholder="Write a description"
                aria-label="Write a description"
              />
              <FieldError name={`${name}.url`} />
            </>
          )}
        </div>
      </Texts>
      <SmallButton
        type="button"
        name="trash"
        label={translate('Remove entry {0}', { 0: position })}
        disabled={isLocked}
        onClick={({ currentTarget }) => removeRow(currentTarget, remove)}
      />
    </>
  );
}
