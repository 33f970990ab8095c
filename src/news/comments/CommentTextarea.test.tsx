/*
 * Renders the comment field in a form, with a faked server that answers with one person, and
 * checks when the list of people opens, closes and hands over a name.
 */
import { fireEvent, render, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { featureFlags } from '../../core/environment/featureFlags';
import { HypermediaLink } from '../../core/links/HypermediaLink';
import { fakeServer } from '../../core/requests/fakeServer';
import { CommentTextarea } from './CommentTextarea';

test('people are offered only while the cursor stands behind the beginning of a name', async () => {
  vi.spyOn(featureFlags, 'has').mockReturnValue(true);
  fakeServer(() => ({ body: { total: 1, data: [{ id: 'u1', firstName: 'Maria' }] } }));
  const link = new HypermediaLink('accessors', { href: 'https://a.example/accessors' });
  const view = render(
    <form>
      <CommentTextarea accessorLink={link} />
    </form>,
  );
  const field = view.getByRole('textbox') as HTMLTextAreaElement;
  // The text is six characters long, so a cursor at 6 stands right behind "Ma". Waiting for the
  // option makes sure that the list is open before the next step tries to close it.
  const begin = () => {
    field.value = 'Hi @Ma';
    field.setSelectionRange(6, 6);
    fireEvent.input(field);
    return view.findByRole('option');
  };
  const expectNobody = () => waitFor(() => expect(view.queryByRole('option')).toBeNull());
  field.focus();

  await begin();
  field.setSelectionRange(0, 0);
  fireEvent.keyUp(field);
  await expectNobody();

  await begin();
  field.form?.reset();
  await expectNobody();

  await begin();
  fireEvent.blur(field);
  await expectNobody();

  // Who types on need not wait for the next answer.
  await begin();
  field.setRangeText('r', 6, 6, 'end');
  fireEvent.input(field);
  fireEvent.keyDown(field, { key: 'Enter' });
  expect(field.value).toBe('Hi @Maria ');
});
