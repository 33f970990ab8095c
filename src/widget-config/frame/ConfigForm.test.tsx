/*
 * Tests how the configuration form handles "OK": errors in a closed section, work that is still
 * running and work that fails. The forms are rendered with real fields, and a small upload button
 * stands in for a picture field. Its promise is settled by the test itself, which fixes the order
 * of clicking, moving rows and finishing.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { array, number } from 'yup';
import { AdvancedConfigSection } from '../kit/AdvancedConfigSection';
import { SortableListField } from '../kit/SortableListField';
import { TextField } from '../kit/TextField';
import { useFieldUpdate } from '../kit/useFieldUpdate';
import { ConfigForm, useWaitFor } from './ConfigForm';

/**
 * The async act lets promises and updates started by the click settle before the test goes on.
 */
const press = async (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })));

test('"OK" opens the further settings for an error in them and goes to it', async () => {
  const onSubmit = vi.fn();
  render(
    <ConfigForm
      initialValues={{ title: 'News', offset: '' }}
      rules={{ offset: number().required('How many?') }}
      onSubmit={onSubmit}
      onCancel={() => {}}
    >
      <TextField name="title" />
      <AdvancedConfigSection>
        <TextField name="offset" type="number" aria-label="Skip posts" />
      </AdvancedConfigSection>
    </ConfigForm>,
  );
  // The field isn't rendered while its section is closed, so the error can only be seen if "OK"
  // opens it.
  expect(screen.queryByLabelText('Skip posts')).toBeNull();
  await press('OK');
  await screen.findByText('How many?');
  expect(document.activeElement).toBe(screen.getByLabelText('Skip posts'));
  fireEvent.change(screen.getByLabelText('Skip posts'), { target: { value: '3' } });
  await press('OK');
  // The field receives the text "3" but the number 3 is submitted, so the values have passed
  // through the number rule.
  await vi.waitFor(() =>
    expect(onSubmit.mock.calls).toEqual([[{ title: 'News', offset: 3 }, expect.anything()]]),
  );
});

interface Picture {
  id: string;
  url?: string;
}

/**
 * Finds its row by id when the file arrives, because its position may have changed since the
 * click.
 */
function Upload({ id, file }: { id: string; file: Promise<string> }) {
  const waitFor = useWaitFor();
  const update = useFieldUpdate<Picture[]>('pictures');
  const begin = () =>
    waitFor(file.then((url) => update((rows) => rows.map((row) => (row.id === id ? { id, url } : row)))));
  return (
    <button type="button" onClick={begin}>
      Upload {id}
    </button>
  );
}

test('"OK" waits for an upload, whose row may go elsewhere meanwhile', async () => {
  const onSubmit = vi.fn();
  // Replaced as soon as the promise is created, as its executor runs synchronously; the test can
  // then end the upload when it likes.
  let finish = (_: string) => {};
  const file = new Promise<string>((resolve) => {
    finish = resolve;
  });
  const pictures: Picture[] = [{ id: 'a' }, { id: 'b' }, { id: 'c' }];
  render(
    <ConfigForm
      initialValues={{ pictures }}
      rules={{ pictures: array() }}
      onSubmit={onSubmit}
      onCancel={() => {}}
    >
      <SortableListField
        name="pictures"
        addItemLabel="Add"
        renderItem={(_, { id }) => <Upload id={id} file={file} />}
      />
    </ConfigForm>,
  );
  // The upload starts for "b" at index 1; removing the first entry then moves "b" to index 0. The
  // remove buttons share one name, so the first is taken by position.
  await press('Upload b');
  await act(async () => fireEvent.click(screen.getAllByRole('button', { name: 'Remove entry {0}' })[0]));
  await press('OK');
  // The upload is still open, so "OK" must not have submitted yet.
  expect(onSubmit).not.toHaveBeenCalled();
  await act(async () => finish('/hall.jpg'));
  await vi.waitFor(() => expect(onSubmit).toHaveBeenCalledOnce());
  // The address lands on "b" at its new place. Writing to the old index 1 would have put it on
  // "c".
  expect(onSubmit.mock.calls[0][0]).toEqual({ pictures: [{ id: 'b', url: '/hall.jpg' }, { id: 'c' }] });
});

test('an upload that fails while "OK" waits keeps the dialog open', async () => {
  const onSubmit = vi.fn();
  let fail = () => {};
  const file = new Promise<string>((_, reject) => {
    fail = () => reject(new Error('The connection is lost'));
  });
  // There are no rules, so nothing but the upload can hold back the submit.
  const props = { initialValues: { pictures: [] }, rules: {}, onSubmit, onCancel: () => {} };
  render(
    <ConfigForm {...props}>
      <Upload id="a" file={file} />
    </ConfigForm>,
  );
  await press('Upload a');
  await press('OK');
  await act(async () => fail());
  // The first "OK" is dropped when the upload fails, not carried out late.
  expect(onSubmit).not.toHaveBeenCalled();
  // The failed upload no longer counts as running, so a second "OK" submits.
  await press('OK');
  await vi.waitFor(() => expect(onSubmit).toHaveBeenCalledOnce());
});
