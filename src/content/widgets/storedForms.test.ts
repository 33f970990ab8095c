/*
 * Sends each stored example through the editor and back: the markup is parsed, drawn by WidgetMgr,
 * written again by storeWidgets and compared with its beginning. The paragraphs around it show
 * whether neighbouring text is left alone.
 */
import '../../shell/modules';
import { expect, test } from 'vitest';
import { domUtil } from '../../core/dom/domUtil';
import { zarn } from '../../core/registry/zarn';
import { fakeServer } from '../../core/requests/fakeServer';
import { storeWidgets } from './editor/storeWidgets';
import { storedExamples } from './storedExamples';
import { placeholderSelector } from './storedWidget';
import { WidgetMgr } from './WidgetMgr';

/** What the editor can only keep. */
const unavailable = [
  'ExternalScript',
  'ExternalSearchBar',
  'a widget of another version',
  'a widget that is no more',
];

test.each(Object.entries(storedExamples))(
  'an edited page keeps %s as it was stored',
  async (name, markup) => {
    fakeServer(() => ({ body: { id: 'none' } }));
    zarn.setModule('renderWidgetOverlayMenu', () => domUtil.createEl('menu', null, 'Edit'));
    const text = domUtil.createEl('div', null, `<p>Before</p>${markup}<p>After</p>`);
    // Read from the parsed element, not taken from the markup, so that both sides of the last
    // comparison come from the same serializer.
    const stored = text.innerHTML;
    await new WidgetMgr('editor', true).render(text);
    expect(text.querySelector(placeholderSelector)).toBeNull();
    const isKeptOnly = text.querySelector('.unavailable') !== null;
    expect(isKeptOnly, 'A widget needs its row in src/shell/modules').toBe(unavailable.includes(name));
    storeWidgets(text);
    expect(text.innerHTML).toBe(stored);
  },
);
