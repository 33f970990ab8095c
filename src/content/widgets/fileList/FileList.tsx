/*
 * Keeps a list of files as markup and draws it. getCode writes the list that getValues later
 * reads, so writeFiles and readFile have to agree: type and date sit on the item, address and
 * description on its link, and the name is the link's text. Drawing starts from the stored markup,
 * never from the values given to getCode.
 */
import { element } from '../../../core/dom/element';
import { parseMarkup } from '../../../core/dom/parseMarkup';
import { sanitizeURL } from '../../../core/dom/sanitize';
import { zarn } from '../../../core/registry/zarn';
import { ContentWidget } from '../ContentWidget';
import { writeStoredWidget } from '../storedWidget';
import type { WidgetValues } from '../WidgetConfig';
import { type FileListEntry, FileListWidgetView } from './FileListWidgetView';

interface FileListValues extends WidgetValues {
  files?: FileListEntry[];
}

function toISODate(text: string | null): string | undefined {
  const date = new Date(text ?? '');
  // Missing text gives an invalid date as well, on which toISOString would throw. Valid times are
  // turned into UTC: 12:00+02:00 becomes 10:00Z.
  return Number.isNaN(date.getTime()) ? undefined : date.toISOString();
}

/**
 * An item without a link still gives an entry, just without address, description and name; a
 * refused address is left out likewise.
 */
function readFile(item: Element): FileListEntry {
  const link = item.querySelector('a');
  return {
    type: item.getAttribute('data-type') ?? undefined,
    date: toISODate(item.getAttribute('data-update-time')),
    url: sanitizeURL(link?.getAttribute('href')) || undefined,
    description: link?.getAttribute('title') ?? undefined,
    name: link?.textContent ?? undefined,
  };
}

function writeFiles(files: FileListEntry[]): string {
  const items = files.map(({ type, date, url, description, name }) => {
    const link = element('a', '', [name], { href: url, title: description });
    return element('li', '', [link], { 'data-type': type, 'data-update-time': date });
  });
  return element('ul', '', items).outerHTML;
}

/** Files to download, one below the other. */
export class FileList extends ContentWidget<'show-heading'> {
  static readonly registryName = 'corvane.content.widgets.FileList';
  protected readonly kind = 'file-list';

  /**
   * Only a missing `onCard` becomes true; an explicit false is kept.
   */
  static getCode({ files = [], onCard = true, ...values }: FileListValues): string {
    return writeStoredWidget(FileList.registryName, { ...values, onCard }, {}, writeFiles(files));
  }

  protected override getValues(): FileListValues {
    const list = parseMarkup(this.config.innerHTML ?? '').querySelector('ul');
    // Just the first list counts, and without one the result is an empty array.
    return { files: Array.from(list?.children ?? [], readFile) };
  }

  protected _initUI(): void {
    // Missing or empty text shows the heading; anything else but exactly `true` hides it.
    const showHeading = (this.config['show-heading'] || 'true') === 'true';
    this.draw(<FileListWidgetView files={this.getValues().files ?? []} showHeading={showHeading} />);
  }
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    'corvane.content.widgets.FileList': typeof FileList;
  }
}
// Runs on import, so that the class can be found by its registry name.
zarn.setModule(FileList.registryName, FileList);
