/*
 * Mounts the dialog with small schemas, edits its fields and submits the form element directly,
 * then looks at what reaches onSubmit, onClose or the hasChanged ref. Submitting validates
 * asynchronously, so whatever follows from it is awaited. The first test calls coerceValues alone,
 * without rendering.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { coerceValues } from './SchemaFields';
import { WidgetConfigDialog } from './WidgetConfigDialog';

const schema = {
  type: 'object' as const,
  required: ['event'],
  properties: {
    event: { type: 'string' as const, title: 'Event' },
    days: { type: 'integer' as const, title: 'Days' },
  },
};

test('stored texts get the types of the schema', () => {
  const types = { flag: 'boolean', count: 'integer', list: 'array' } as const;
  const properties = Object.fromEntries(Object.entries(types).map(([name, type]) => [name, { type }]));
  // The validator's coerceTypes is 'array', so besides 'true' to true and '7' to 7 it also wraps a
  // single value: 'a' becomes ['a'].
  const values = coerceValues({ type: 'object', properties }, { flag: 'true', count: '7', list: 'a' });
  expect(values).toEqual({ flag: true, count: 7, list: ['a'] });
});

test('"OK" waits for what the schema asks and gives one record, with the settings that all blocks have', async () => {
  const onSubmit = vi.fn();
  render(
    <WidgetConfigDialog
      title="Party"
      deviceVisibility="desktop"
      widgetAttributes={{ days: '3' }}
      {...{ schema, onSubmit }}
      onClose={() => {}}
    />,
  );
  const submit = () => fireEvent.submit(document.querySelector('form') as HTMLFormElement);
  // The required event has no value yet, so the schema's check fails and onSubmit must stay
  // untouched.
  submit();
  await waitFor(() => expect(document.querySelector('.field-error')).not.toBeNull());
  expect(onSubmit).not.toHaveBeenCalled();
  fireEvent.change(document.getElementById('root_event') as HTMLElement, { target: { value: 'Summer' } });
  submit();
  await waitFor(() => expect(onSubmit).toHaveBeenCalledOnce());
  // The stored text '3' arrives as the number 3, because the values are coerced before the form
  // gets them. The schema has no innerContent and no groups were given, so both come out as empty
  // texts.
  expect(onSubmit).toHaveBeenCalledWith({
    'widget-title': 'Party',
    'device-visibility': 'desktop',
    'group-visibility-onlyif': '',
    innerContent: '',
    event: 'Summer',
    days: 3,
  });
  expect(screen.getAllByRole('textbox').length).toBeGreaterThan(1);
});

test('errors show once "OK" was pressed; lists grow, and what is cleared is named, so that it can be taken away', async () => {
  const onSubmit = vi.fn();
  const list = { type: 'array' as const, title: 'Guests', items: { type: 'string' as const } };
  render(
    <WidgetConfigDialog
      widgetAttributes={{ event: 'Party', note: 'Old' }}
      schema={{ ...schema, properties: { ...schema.properties, note: { type: 'string' }, list } }}
      onSubmit={onSubmit}
      onClose={() => {}}
    />,
  );
  const fill = (label: string, value: string) =>
    fireEvent.change(screen.getByLabelText(label), { target: { value } });
  const submit = () => fireEvent.submit(document.querySelector('form') as HTMLFormElement);
  const findError = () => document.querySelector('.field-error');
  // Emptying a text field reports undefined instead of an empty text. Thus the required event
  // counts as missing, while the optional note raises no error.
  fill('Event:', '');
  fill('note:', '');
  fireEvent.click(screen.getByRole('button', { name: 'widgets.config.jsonschma.add' }));
  fill('Guests-1:', 'Anna');
  // Live validation already runs while the fields change, but messages are held back until the
  // form has been submitted once.
  expect(findError()).toBeNull();
  submit();
  await waitFor(() => expect(findError()).not.toBeNull());
  // The message and the input build the same id with errorId, so the input's description leads to
  // the message.
  expect(screen.getByLabelText('Event:').getAttribute('aria-describedby')).toBe(findError()?.id);
  fill('Event:', 'Summer');
  await waitFor(() => expect(findError()).toBeNull());
  submit();
  await waitFor(() => expect(onSubmit).toHaveBeenCalledOnce());
  const [settings] = onSubmit.mock.calls[0];
  expect(settings).toMatchObject({ event: 'Summer', list: ['Anna'] });
  // This passes only if the key is there with the value undefined: without the key the expression
  // gives false, which toBeUndefined rejects.
  expect(Object.hasOwn(settings, 'note') && settings.note).toBeUndefined();
});

test('what a schema fills in is stored, but is no change that closing would lose', async () => {
  const onSubmit = vi.fn();
  // It starts with true, so that the false below proves that the dialog has put its own function
  // here.
  const hasChanged = { current: () => true };
  const place = { type: 'string' as const, title: 'Place', default: 'Canteen' };
  const tags = { type: 'array' as const, items: { type: 'string' as const } };
  render(
    <WidgetConfigDialog
      schema={{ type: 'object', properties: { place, tags } }}
      {...{ onSubmit, hasChanged }}
      onClose={() => {}}
    />,
  );
  // The default 'Canteen' is filled in when the fields first render, before the dialog records
  // what it opened with, so it isn't seen as a change.
  expect(hasChanged.current()).toBe(false);
  fireEvent.change(screen.getByLabelText('Title:'), { target: { value: 'Party' } });
  expect(hasChanged.current()).toBe(true);
  fireEvent.submit(document.querySelector('form') as HTMLFormElement);
  await waitFor(() => expect(onSubmit).toHaveBeenCalledOnce());
  expect(onSubmit.mock.calls[0][0]).toMatchObject({ 'widget-title': 'Party', place: 'Canteen' });
});

const [a, b] = ['A', 'B'].map((title) => ({ type: 'string' as const, title }));

test.each([
  ['an order that leaves fields out', { type: 'object', properties: { a, b } }, { 'ui:order': ['b'] }],
  ['combined schemas', { allOf: [{ properties: { b } }, { properties: { a } }] }, undefined],
] as const)('%s shows all fields', (_, given, uiSchema) => {
  const props = { schema: given as object, uiSchema: uiSchema && { 'ui:order': [...uiSchema['ui:order']] } };
  render(<WidgetConfigDialog {...props} onSubmit={() => {}} onClose={() => {}} />);
  const ids = [...document.querySelectorAll('[id^="root_"]:is(input)')].map(({ id }) => id);
  // The order ['b'] is completed to ['b', '*'], which puts a last; the combined schemas give the
  // same order because b stands in the first part.
  expect(ids).toEqual(['root_b', 'root_a']);
});

test.each([
  ['nothing', null],
  ['an unknown type', { properties: { a: { type: 'nonsense' } } }],
  ['a part that is missing', { properties: { a: { $ref: '#/definitions/a' } } }],
])('a schema that is no schema (%s) gives a message and a way out', (_, given) => {
  const onClose = vi.fn();
  // The null gets through to the check, since a default in destructuring replaces undefined only.
  render(<WidgetConfigDialog schema={given as object} onSubmit={() => {}} onClose={onClose} />);
  expect(screen.getByRole('alert').textContent).not.toBe('');
  // getByRole throws if several buttons match, so this also requires that Cancel is the only one.
  fireEvent.click(screen.getByRole('button'));
  expect(onClose).toHaveBeenCalledOnce();
});
