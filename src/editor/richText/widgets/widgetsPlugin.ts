/*
 * Connects the editor with the widgets in its text. Clicks and double clicks are caught for the
 * whole editor and traced back to the widget around their target, so widgets added later need no
 * listeners of their own. One WidgetEditor is shared by these handlers, the toolbar button's menu
 * and the sections bar of pages.
 */
import { createElement } from 'react';
import { vel } from '../../../core/root/vel';
import { i18n } from '../../../core/texts/i18n';
import { SvgIcons } from '../../../toolkit/icons/svg/SvgIcons';
import { isPage } from '../../form/EditorContentType';
import { drawMarkup } from '../engine/drawMarkup';
import type { Plugin } from '../plugins/Plugin';
import { confirmRemoval } from '../text/confirmRemoval';
import { addSectionsBar } from './addSectionsBar';
import { hasWidgets } from './menuWidgets';
import { openWidgetMenu } from './openWidgetMenu';
import { findWidget, WidgetEditor } from './WidgetEditor';

/** Lets people add widgets, set them up and lay out a page in columns. Phones show them only. */
export const widgetsPlugin: Plugin = (context) => {
  const { editor, options, text } = context;
  // Leaving here registers neither handlers nor button, so widgets in the text stay as they are.
  if (!hasWidgets() || vel.mobile) return;
  const widgets = new WidgetEditor(text);

  const operations: Record<string, (widget: HTMLElement) => Promise<void>> = {
    edit: (widget) => widgets.edit(widget),
    'toggle-card': (widget) => widgets.change(widget, { onCard: !widgets.isOnCard(widget) }),
    delete: (widget) => confirmRemoval(text, widget),
  };
  // The click may hit an icon inside a button, so the search goes upwards. An operation name
  // without an entry above does nothing.
  editor.on('click', ({ target }) => {
    const button = (target as Element).closest('[data-operation-type]');
    const widget = button && findWidget(button);
    if (widget) void operations[button.getAttribute('data-operation-type') as string]?.(widget);
  });
  editor.on('dblclick', (event) => {
    const widget = findWidget(event.target as Element);
    if (!widget) return;
    // Keeps the browser from its own reaction to a double click, such as selecting a word.
    event.preventDefault();
    void widgets.edit(widget);
  });

  editor.ui.registry.addIcon('widgets', drawMarkup(createElement(SvgIcons.Plus, { width: 21, height: 21 })));
  editor.ui.registry.addButton('lumowidgets-widgets-button', {
    icon: 'widgets',
    tooltip: i18n.get('editor.custom.button.tooltip.add.widget'),
    onAction: () => openWidgetMenu(context, widgets),
  });
  if (isPage(options.contentMode)) addSectionsBar(context, widgets);
};
