/*
 * Translates between the stored file list and the rows of the form, and holds the rules for
 * saving. Each row made from a stored entry keeps that entry in stored, and on the way back the
 * old values are compared with it, so that dates nobody edited return exactly as they were. Ids,
 * dropped files and failure marks live in the form alone and are left out of the result.
 */
import { array, object, string } from 'yup';
import type { FileList } from '../../../content/widgets/fileList/FileList';
import type { FileListEntry } from '../../../content/widgets/fileList/FileListWidgetView';
import { randomText } from '../../../core/util/randomText';
import { formatDateL, parseDateL } from '../../../toolkit/dates/localeDate';
import type { ValuesOf, WidgetDialog } from '../../frame/WidgetDialog';
import { FileListWidgetConfig } from './FileListWidgetConfig';
import type { FileRow } from './fileRow';

/**
 * A missing, null or empty date becomes an empty text, so the field never holds null.
 */
const toDateText = (date?: string | null) => (date ? formatDateL(new Date(date)) : '');

/** The middle of the day, so that it is the same day for all readers. */
function fromDateText(text = '', stored?: string | null): string | null | undefined {
  // Unchanged text gives back the stored value itself, with its original time, or null or
  // undefined if it had no date. Parsing it again would replace the time of day.
  if (text === toDateText(stored)) return stored;
  const date = parseDateL(text);
  // Text that can't be parsed gives null. The fifth of March 2026 becomes
  // 2026-03-05T10:00:00.000Z.
  return date && new Date(Date.UTC(date.getFullYear(), date.getMonth(), date.getDate(), 10)).toISOString();
}

/**
 * The spread comes first, so that the fresh id and the localised date win over what the entry
 * holds.
 */
const toRow = (stored: FileListEntry): FileRow => ({
  ...stored,
  id: randomText(21),
  date: toDateText(stored.date),
  stored,
});

/**
 * An empty description is written only if the stored entry had one; otherwise the key stays
 * undefined, so a mere opening and saving adds no empty text.
 */
const fromRow = ({ type, name, description, date, url, stored }: FileRow): FileListEntry => ({
  type,
  name,
  description: description || stored?.description !== undefined ? description : undefined,
  date: fromDateText(date, stored?.date),
  url,
});

/** Sets up files to download. */
export const fileListDialog: WidgetDialog<{ files: FileRow[] }, ValuesOf<typeof FileList>> = {
  heading: 'File list widget',
  messages: {
    'File list widget': 'widgets.config.file-list.heading',
    Files: 'widgets.config.file-list.files.label',
    'Drop your files here': 'widgets.config.file-list.files.placeholder',
    'File name': 'widgets.config.file-item.name',
    'Date of file': 'widgets.config.file-item.date',
    'Invalid date': 'widgets.config.file-item.date.invalid',
    'Example: {0}': 'widgets.config.file-item.date.example',
    'File URL': 'widgets.config.file-item.url',
    'Write a description': 'widgets.config.file-item.description',
    'File upload failed': 'widgets.config.file-item.upload-error',
    'Uploading {0} ...': 'widgets.config.file-item.uploading',
    'You have to upload at least one file': 'widgets.config.file-list.errors.min-items',
  },

  toForm: ({ files = [] } = {}) => ({ files: files.map(toRow) }),
  fromForm: ({ files }) => ({ files: files.map(fromRow) }),

  getRules(translate) {
    // With a day that is no month.
    const example = translate('Example: {0}', { 0: formatDateL(new Date(2026, 11, 31)) });
    // Empty text passes this test on purpose: whether a date may be missing is decided by the
    // required rule below, which differs from row to row.
    const date = string()
      .label(translate('Date of file'))
      .test(
        'date',
        `${translate('Invalid date')} (${example})`,
        (text) => !text || parseDateL(text) !== null,
      );
    return {
      files: array()
        .of(
          object({
            name: string().required().label(translate('File name')),
            // Lists of older editors have files without a date.
            date: date.when('stored', ([stored], rule) => (stored && !stored.date ? rule : rule.required())),
            url: string().required().label(translate('File URL')),
          }),
        )
        .min(1, translate('You have to upload at least one file')),
    };
  },

  Fields: FileListWidgetConfig,
};
