import { domUtil } from '../../../core/dom/domUtil';
import { parseMarkup } from '../../../core/dom/parseMarkup';
import { zarn } from '../../../core/registry/zarn';
import { randomText } from '../../../core/util/randomText';
import { ContentWidget } from '../ContentWidget';
import { editorAttributes } from '../editor/editorAttributes';
import { writeStoredWidget } from '../storedWidget';
import type { WidgetValues } from '../WidgetConfig';
import './section.css';

interface SectionValues extends WidgetValues {
  /** The shares of the columns in percent, such as "66-33". */
  columnGridType?: string;
}

const gridTypes = ['100', '50-50', '66-33', '33-66', '33-33-33', '25-25-25-25'];
const wrapperClass = 'ui-commons__section__wrapper';
const columnClass = 'ui-commons__section__column';

/** Spreads contents over the columns of a grid; the last one takes what is left over. */
function distribute(contents: string[], gridType = ''): string[] {
  const count = gridTypes.includes(gridType) ? gridType.split('-').length : 1;
  const rest = contents.slice(count - 1).join('');
  return Array.from({ length: count }, (_, index) => (index === count - 1 ? rest : (contents[index] ?? '')));
}

const readChildren = (parent: Element | null) =>
  [...(parent?.children ?? [])].map((child) => child.innerHTML);

/** Columns side by side, each with contents of its own; narrow screens stack them. */
export class Section extends ContentWidget<'grid-type'> {
  static readonly registryName = 'corvane.content.widgets.Section';
  protected readonly kind = 'section';
  protected override readonly hasEditableParts = true;

  /** What is written in the columns now comes from the section's markup in the editor. */
  static getCode({ columnGridType, ...values }: SectionValues, wrapperMarkup = ''): string {
    // Sections can hold further ones; the first wrapper is the outermost.
    const contents = readChildren(parseMarkup(wrapperMarkup).querySelector(`.${wrapperClass}`));
    const columns = distribute(contents, columnGridType).map((content) => `<div>${content}</div>`);
    const options = { 'grid-type': columnGridType };
    return writeStoredWidget(Section.registryName, values, options, columns.join('\n'));
  }

  protected override get menu() {
    return 'horizontal' as const;
  }

  protected override getValues(): SectionValues {
    return { columnGridType: this.config['grid-type'] };
  }

  protected _initUI(root: HTMLElement): void {
    const { isEditor, innerHTML = '', 'grid-type': gridType } = this.config;
    const classes = isEditor ? `${wrapperClass} edited` : wrapperClass;
    const wrapper = domUtil.createEl('div', classes, null, { 'data-grid': gridType }, root);
    const stored = readChildren(parseMarkup(innerHTML));
    const columns = distribute(stored, gridType);
    columns.forEach((content, index) => {
      // Who edits the page can see and save what has no column of its own any more; readers don't miss it.
      const shown = isEditor ? content : (stored[index] ?? '');
      domUtil.createEl(
        'div',
        columnClass,
        shown,
        { [editorAttributes.columnID]: randomText(21), contenteditable: isEditor ? 'true' : undefined },
        wrapper,
      );
    });
  }
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    'corvane.content.widgets.Section': typeof Section;
  }
}
zarn.setModule(Section.registryName, Section);
