/*
 * Checks that the icon menu closes and returns the focus to its button in three ways: closing the
 * top layer, Tab, and a click on an icon. The menu is opened by keyboard first, and an icon must
 * have the focus by then, since two of the ways act on the focused element.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Formik } from 'formik';
import { expect, test } from 'vitest';
import { closeTopLayer } from '../../core/navigation/layers';
import { IconPickerField } from './IconPickerField';

test.each([
  ['Escape', () => act(() => closeTopLayer())],
  ['Tab', () => fireEvent.keyDown(document.activeElement as Element, { key: 'Tab' })],
  ['a choice', () => fireEvent.click(document.activeElement as Element)],
])('%s leads from the icons back to their button', (_, leave) => {
  render(
    <Formik initialValues={{ icon: '' }} onSubmit={() => {}}>
      <IconPickerField name="icon" isClearable />
    </Formik>,
  );
  const button = screen.getByRole('button');
  fireEvent.keyDown(button, { key: 'ArrowDown' });
  expect(document.activeElement?.role).toBe('option');
  leave();
  expect(screen.queryByRole('listbox')).toBeNull();
  expect(document.activeElement).toBe(button);
});
