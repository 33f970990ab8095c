/*
 * Proves that opening a widget's dialog and confirming it without an edit leaves the stored markup
 * alone. Each example is rendered as in the editor, its values go into the form's shape, through
 * validation and back, and the code made from them is stored again. The outcome is compared with
 * the start, apart from the listed intended changes.
 */
import '../shell/modules';
import { validateYupSchema } from 'formik';
import { expect, test } from 'vitest';
import { object } from 'yup';
import type { WidgetClass } from '../content/widgets/ContentWidget';
import { editorAttributes } from '../content/widgets/editor/editorAttributes';
import { storeWidgets } from '../content/widgets/editor/storeWidgets';
import { decodeBase64Json } from '../content/widgets/settings/dataCodecs';
import { storedExamples } from '../content/widgets/storedExamples';
import type { WidgetValues } from '../content/widgets/WidgetConfig';
import { WidgetMgr } from '../content/widgets/WidgetMgr';
import { domUtil } from '../core/dom/domUtil';
import type { ModuleName } from '../core/registry/modules';
import { zarn } from '../core/registry/zarn';
import { widgetDialogs } from './dialogs/widgetDialogs';
import { commonSettingsSchema } from './frame/commonSettings';
import { fromFormValues, toFormValues } from './frame/WidgetDialog';

const examples = Object.entries(storedExamples).flatMap(([example, markup]) => {
  const name = markup.match(/internal:\/\/([\w.]+)/)?.[1] ?? '';
  // The editor keeps widgets of other versions, but nobody can set them up.
  const hasDialog = widgetDialogs[name] && !markup.includes('data-widget-version="2.0.0"');
  // flatMap removes one level, so the inner array remains as one row of arguments, and an empty
  // array drops the example.
  return hasDialog ? [[example, name, markup]] : [];
});

/** What some dialogs change at every save, on purpose: the stored text, and what it becomes. */
const changes: Record<string, [before: string, after: string]> = {
  Infobox: ['"danger"', '"info"'],
  'NewsFeed, older form': ['="Nothing">', '="Nothing" data-widget-conf-design="2">'],
  NewsStage: ['hide-if-empty="false">', 'hide-if-empty="false" data-widget-conf-design="2">'],
  'QuickLinks, older design': [
    '="horizontal">',
    '="horizontal" data-widget-conf-design="2" data-widget-conf-type="tiles">',
  ],
  'StaticContent, older design': ['="1.0.0">', '="1.0.0" data-widget-conf-design="2">'],
};

test.each(examples)(
  'a dialog that is confirmed at once keeps %s as it was stored',
  async (example, name, markup) => {
    zarn.setModule('renderWidgetOverlayMenu', () => null);
    const text = domUtil.createEl('div', null, markup);
    // Read back from the DOM, so that both sides of the comparison were serialised by the same
    // rules.
    const stored = text.innerHTML;
    await new WidgetMgr('editor', true).render(text);
    const wrapper = text.firstElementChild as HTMLElement;

    const values = decodeBase64Json<WidgetValues & { type?: string }>(
      wrapper.getAttribute(editorAttributes.values) ?? '',
    );
    const dialog = await widgetDialogs[name](values.type);
    const form = toFormValues(dialog, values, wrapper.outerHTML);
    // String takes the place of the translating function and returns each key as it is, so the
    // rules need no loaded texts.
    const rules = { ...commonSettingsSchema(String), ...dialog.getRules(String) };
    // strict keeps yup from converting values, so a number held as text fails here instead of
    // passing unnoticed.
    await validateYupSchema(form, object(rules).strict());

    const Widget = zarn.find(name as ModuleName) as unknown as WidgetClass;
    // Setting outerHTML puts a new element into the container and leaves wrapper detached, so the
    // steps after this go through text.
    wrapper.outerHTML = Widget.getCode?.(fromFormValues(dialog, form, values), wrapper.outerHTML) ?? '';
    storeWidgets(text);
    // For Infobox the first "danger" is expected as "info"; an example without an entry has to
    // come back unchanged.
    expect(text.innerHTML).toBe(stored.replace(...(changes[example] ?? ['', ''])));
  },
);
