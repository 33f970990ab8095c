/*
 * Draws a card in the editor, empties its title by hand and stores it twice, once as an ordinary
 * save and once as a change from a dialog.
 */
import { expect, test } from 'vitest';
import { domUtil } from '../../../core/dom/domUtil';
import { Portfolio } from './Portfolio';

test('what is written on a card wins over what was stored, until a dialog changes it', async () => {
  const innerHTML =
    '<div data-panel=""><div data-panel-title="">Old</div><div data-panel-description="">Words</div></div>';
  const wrapper = domUtil.createEl('div');
  wrapper.append(await new Portfolio({ innerHTML, isEditor: true }).getWidget());
  const title = wrapper.querySelector('[data-panel-title]') as Element;
  title.innerHTML = '';
  const panels = [{ title: 'Dialog', description: 'Words' }];
  const write = (isEdit?: boolean) => {
    const stored = domUtil.createEl('div', null, Portfolio.getCode({ panels }, wrapper.innerHTML, isEdit));
    return stored.querySelector('[data-panel-title]')?.textContent;
  };
  // The emptied title is an empty string, not undefined, so it isn't replaced by 'Dialog' unless
  // isEdit is set.
  expect([write(), write(true)]).toEqual(['', 'Dialog']);
});
