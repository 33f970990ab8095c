/*
 * Registers a toolbar button that opens and closes a bar of section layouts, and carries out what
 * is chosen there. A chosen layout either changes the selected section or inserts a new one,
 * depending on the selection and on whether a section was just added from the bar. The bar
 * variable doubles as the open state, shared by the button, the refresh of the background and the
 * removal of the editor.
 */
import { editorAttributes } from '../../../content/widgets/editor/editorAttributes';
import { Section } from '../../../content/widgets/section/Section';
import { domUtil } from '../../../core/dom/domUtil';
import { unmountNode } from '../../../core/dom/unmountNode';
import { featureFlags } from '../../../core/environment/featureFlags';
import { i18n } from '../../../core/texts/i18n';
import { SvgIcons } from '../../../toolkit/icons/svg/SvgIcons';
import { renderThemed } from '../../../toolkit/theme/renderThemed';
import { ThemeProvider } from '../../../toolkit/theme/ThemeProvider';
import { drawMarkup } from '../engine/drawMarkup';
import type { PluginContext } from '../plugins/Plugin';
import { getBarTheme } from './barLook';
import { type SectionGrid, SectionsEditorBar } from './SectionsEditorBar';
import { findWidget, type WidgetEditor } from './WidgetEditor';

const SectionsIcon = SvgIcons.sections['33-33-33'];

/** The layouts that the branch has. */
function getGrids(): SectionGrid[] {
  if (!featureFlags.has('intranet_content_widgets')) return ['100', '66-33'];
  return ['100', '50-50', '66-33', '33-66', '33-33-33', '25-25-25-25'];
}

/** Adds the button for a bar with layouts, which opens below the toolbar. */
export function addSectionsBar(
  { editor, options, text, background }: PluginContext,
  widgets: WidgetEditor,
): void {
  let bar: HTMLElement | undefined;
  /** Whether the caret is in a section because it was added, and not because somebody has put it there. */
  let isAdding = false;
  // A key or a click in the text ends the adding: from then on, a layout chosen for a selected
  // section changes that section.
  editor.on('keydown mousedown', () => {
    isAdding = false;
  });

  const choose = (columnGridType: SectionGrid) => {
    const node = editor.selection.getNode();
    const selected = findWidget(node);
    if (selected?.getAttribute(editorAttributes.src) === Section.registryName && !isAdding) {
      void widgets.change(selected, { columnGridType });
      return;
    }
    // When 50-50 was just added and 66-33 is chosen next, the caret may already be in a column of
    // the new section. There findWidget gives null, so closest looks further out, and the whole
    // section is selected before the insert.
    const added = isAdding && node.closest(`[${editorAttributes.src}="${Section.registryName}"]`);
    if (added) editor.selection.select(added);
    const [section] = text.insert(Section.getCode({ columnGridType }));
    editor.selection.select(section);
    isAdding = true;
  };
  const close = () => {
    unmountNode(bar);
    bar?.remove();
    // The button and the refresh take a set variable for an open bar, so it has to be cleared
    // here.
    bar = undefined;
  };
  const open = () => {
    const header = editor.getContainer().querySelector('.tox-editor-header');
    bar = domUtil.createEl('div', 'sections-bar client-look', null, null, header);
    renderThemed(
      bar,
      <ThemeProvider theme={getBarTheme()}>
        <SectionsEditorBar
          grids={getGrids()}
          onGrid={choose}
          pageAsCardInitValue={background.isShown}
          onPageAsCardChange={(isCard) => {
            background.change(isCard);
            background.showIn(editor.getDoc());
          }}
          hidePageAsCardToggle={options.hidePageAsCardToggle}
        />
      </ThemeProvider>,
    );
  };

  background.onRefresh = () => {
    background.showIn(editor.getDoc());
    // The bar reads its initial card value only when it is mounted, so an open one is made anew to
    // show the present state.
    if (!bar) return;
    close();
    open();
  };

  editor.ui.registry.addIcon('sections', drawMarkup(<SectionsIcon width={22} height={22} />));
  editor.ui.registry.addToggleButton('lumowidgets-sections-button', {
    icon: 'sections',
    tooltip: i18n.get('editor.custom.button.tooltip.sections'),
    onAction: (button) => {
      if (bar) close();
      else open();
      // Read after the switch, so the button shows the state just reached.
      button.setActive(Boolean(bar));
    },
  });
  editor.on('remove', close);
}
