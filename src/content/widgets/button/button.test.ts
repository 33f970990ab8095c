/*
 * Checks the button in both directions: settings drawn as a link by getWidget, and values written
 * as stored markup by getCode.
 */
import { expect, test } from 'vitest';
import { Button } from './Button';

test('a button has its own colours only if they are colours', async () => {
  const widget = await new Button({ href: 'tel:112', 'bg-color': '#fff', innerHTML: 'R&amp;D' }).getWidget();
  const link = widget.querySelector('a');
  expect(link?.style.getPropertyValue('--button')).toBe('#fff');
  expect(link?.href).toBe('tel:112');
  // This is not a colour, so _initUI throws before it draws and getWidget rejects.
  await expect(new Button({ 'bg-color': 'red;background:url(x)' }).getWidget()).rejects.toThrow('no colour');
});

test('the button is stored with the alignment that it has in the editor', () => {
  const values = { label: 'Go', attributes: { style: 'text-align: left', class: 'wide' } };
  const aligned = '<div class="button-wrapper" style="text-align: right;"></div>';
  expect(Button.getCode(values, aligned)).toContain('style="text-align: right;" class="wide"');
  // A wrapper without a style overwrites the one in the values with undefined, so the left
  // alignment goes too.
  expect(Button.getCode(values, '<div class="button-wrapper"></div>')).not.toContain('style');
});
