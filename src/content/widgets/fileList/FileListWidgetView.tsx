/*
 * Draws a list of files as rows that link to them, or a single message when there are none.
 * FileListWidgetView decides between the two and hands each entry to FileRow, which draws the
 * texts, the date and, through FileTypeIcon, the extension. The colour of an extension comes from
 * getTypeColour and reaches the stylesheet as the custom property --file-type. Nothing here holds
 * state, so what is shown depends on the props alone.
 */
import type { CSSProperties } from 'react';
import { showInOrder } from '../../../core/dom/htmlText';
import { colors } from '../../../core/slots/palette';
import { i18n } from '../../../core/texts/i18n';
import { formatDateL } from '../../../toolkit/dates/localeDate';
import { Icon } from '../../../toolkit/icons/Icon';
import { IconGlyph } from '../../../toolkit/icons/IconGlyph';
import './fileList.css';

export interface FileListEntry {
  /** The extension of the file's name. */
  type?: string;
  /** As ISO text. */
  date?: string | null;
  /**
   * Without it the row is still an anchor, as React leaves out an undefined href, but one that
   * leads nowhere.
   */
  url?: string;
  description?: string;
  name?: string;
}

interface FileListWidgetViewProps {
  files: FileListEntry[];
  /** Names the columns above the files. */
  showHeading: boolean;
}

/**
 * The keys double as names of colours in colors.fileType, so a new kind needs a colour of the same
 * name there.
 */
const kinds: Record<string, string[]> = {
  doc: ['doc', 'docx', 'odt', 'rtf'],
  xls: ['xls', 'xlsx', 'ods', 'csv'],
  ppt: ['ppt', 'pptx', 'odp'],
  pdf: ['pdf'],
  img: ['jpg', 'jpeg', 'png', 'gif', 'webp', 'svg', 'heic'],
};

function getTypeColour(type = ''): string {
  // Upper case is no obstacle: "DOCX" is looked up as "docx", found in the list of doc, and so
  // gives "doc". A missing type becomes empty text, which stands in none of the lists.
  const kind = Object.keys(kinds).find((name) => kinds[name].includes(type.toLowerCase()));
  // An extension such as "zip" that no kind lists gets the default colour. The cast keeps the
  // compiler from noticing a kind that has no colour.
  return colors.fileType[(kind ?? 'default') as keyof typeof colors.fileType];
}

const prefix = 'ui-commons__file-list-widget__';

/** The extension of a file's name, in the colour of its kind. */
export function FileTypeIcon({ type }: { type?: string }) {
  return (
    <span className={`${prefix}type`} style={{ '--file-type': getTypeColour(type) } as CSSProperties}>
      {type || <Icon char={IconGlyph.page} />}
    </span>
  );
}

function FileRow({ type, date, url, description, name }: FileListEntry) {
  return (
    <li>
      {/* In a window of its own, so that the client stays. */}
      <a className={`${prefix}row`} href={url} target="_blank" rel="noopener">
        <FileTypeIcon type={type} />
        <span className={`${prefix}texts`}>
          <span className={`${prefix}name`}>{showInOrder(name ?? '')}</span>
          {description && <span className={`${prefix}description`}>{description}</span>}
        </span>
        <span className={`${prefix}date`}>{date && formatDateL(new Date(date))}</span>
        <Icon char={IconGlyph.download} className={`${prefix}download`} />
      </a>
    </li>
  );
}

export function FileListWidgetView({ files, showHeading }: FileListWidgetViewProps) {
  // The message replaces the column names too, even if showHeading is set.
  if (files.length === 0)
    return <p className={`${prefix}no-files`}>{i18n.get('widgets.file-list.no-files')}</p>;
  return (
    <div className={`${prefix}wrapper`}>
      {showHeading && (
        <div className={`${prefix}row ${prefix}heading`}>
          <span className={`${prefix}texts`}>{i18n.get('widgets.file-list.title-desc')}</span>
          <span className={`${prefix}date`}>{i18n.get('widgets.file-list.date')}</span>
          <span className={`${prefix}download`}>{i18n.get('widgets.file-list.download')}</span>
        </div>
      )}
      <ul>
        {files.map((file, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes, and may hold a file twice.
          <FileRow key={index} {...file} />
        ))}
      </ul>
    </div>
  );
}
