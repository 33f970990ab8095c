/*
 * Drives FileField with a real Draft: files are picked, sent, given up and brought back, and the
 * checks look at the previews on the page and at the draft's own list. The first two tests change
 * the draft from outside and render again by hand. The last one depends on the order of click and
 * change, since the click notes which file gets replaced.
 */
import { createEvent, fireEvent, render, waitFor } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { Draft } from './Draft';
import { FileField } from './FileField';

beforeEach(() => {
  // One address for any picture, so that both the style and the call that frees it can be checked
  // against it.
  URL.createObjectURL = () => 'blob:hall';
  URL.revokeObjectURL = vi.fn();
});

test('a picked file takes the place of the picture before it', async () => {
  const draft = new Draft();
  const pick = (name: string, type: string) => {
    draft.pick(new File(['x'], name, { type }));
    return <FileField draft={draft} isDisabled={false} />;
  };
  const { container, rerender } = render(pick('hall.png', 'image/png'));
  const getPreview = () => container.querySelector<HTMLElement>('.preview');
  await waitFor(() => expect(getPreview()?.style.backgroundImage).toContain('blob:hall'));
  rerender(pick('plan.pdf', 'application/pdf'));
  expect(getPreview()?.textContent).toContain('plan.pdf');
  // A preview's key goes by its file, so plan.pdf gets a new preview that never had the address of
  // hall.png.
  expect(getPreview()?.style.backgroundImage).toBe('');
  await waitFor(() => expect(URL.revokeObjectURL).toHaveBeenCalledWith('blob:hall'));
});

test('who taps twice to give up a file that is being sent keeps it', () => {
  const draft = new Draft();
  const file = new File(['x'], 'plan.pdf');
  draft.pick(file);
  draft.takeOut();
  const [message] = draft.outgoing;
  const { getByRole, rerender } = render(<FileField draft={draft} isDisabled={false} />);
  const tap = () => {
    const click = createEvent.click(getByRole('button'), { detail: 1 });
    // The test's browser has another clock for events.
    Object.defineProperty(click, 'timeStamp', { value: performance.now() });
    fireEvent(getByRole('button'), click);
  };
  tap();
  draft.takeBack(message);
  rerender(<FileField draft={draft} isDisabled={false} />);
  // The file is back, so the button that gave up sending has made way for the one that removes a
  // file.
  tap();
  expect([message.run.signal.aborted, draft.files]).toEqual([true, [file]]);
});

test('a photo that comes back while another one is picked stays beside it', () => {
  const draft = new Draft();
  const [first, second, third] = ['1.png', '2.png', '3.png'].map((name) => new File(['x'], name));
  draft.pick(first);
  draft.takeOut();
  const { getByLabelText } = render(<FileField draft={draft} isDisabled={false} />);
  const picker = getByLabelText('upload');
  // The draft holds no file at this click, so null is noted and 2.png replaces nothing, though
  // 1.png returns in between.
  fireEvent.click(picker);
  draft.takeBack(draft.outgoing[0]);
  fireEvent.change(picker, { target: { files: [second] } });
  expect(draft.files).toEqual([first, second]);
  // This time 2.png is the last file, so 3.png takes its place and 1.png stays.
  fireEvent.click(picker);
  fireEvent.change(picker, { target: { files: [third] } });
  expect(draft.files).toEqual([first, third]);
});
