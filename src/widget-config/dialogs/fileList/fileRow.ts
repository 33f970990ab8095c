import type { FileListEntry } from '../../../content/widgets/fileList/FileListWidgetView';
import { randomText } from '../../../core/util/randomText';
import { formatDateL } from '../../../toolkit/dates/localeDate';

/** A file of the list. */
export interface FileRow extends FileListEntry {
  id: string;
  /** As the reader's language writes it. */
  date?: string;
  /** What was dropped, until it is stored. */
  file?: File;
  hasFailed?: boolean;
  stored?: FileListEntry;
}

/** The row for a file that was dropped. */
export const toNewRow = (file: File): FileRow => ({
  id: randomText(21),
  type: file.name.slice(file.name.lastIndexOf('.') + 1).toLowerCase(),
  name: file.name,
  date: formatDateL(new Date(file.lastModified)),
  file,
});

export const isUploading = ({ file, hasFailed }: FileRow) => Boolean(file && !hasFailed);
