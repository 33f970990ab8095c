import { createEvent, fireEvent, render, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { Draft } from './drafts';
import { FileField } from './FileField';

test('a picked file takes the place of the picture before it', async () => {
  URL.createObjectURL = () => 'blob:hall';
  URL.revokeObjectURL = vi.fn();
  const draft = new Draft();
  const pick = (name: string, type: string) => {
    draft.change({ file: new File(['x'], name, { type }) });
    return <FileField draft={draft} isDisabled={false} />;
  };
  const { container, rerender } = render(pick('hall.png', 'image/png'));
  const getPreview = () => container.querySelector<HTMLElement>('.preview');
  await waitFor(() => expect(getPreview()?.style.backgroundImage).toContain('blob:hall'));
  rerender(pick('plan.pdf', 'application/pdf'));
  expect(getPreview()?.textContent).toContain('plan.pdf');
  expect(getPreview()?.style.backgroundImage).toBe('');
  await waitFor(() => expect(URL.revokeObjectURL).toHaveBeenCalledWith('blob:hall'));
});

test('who taps twice to give up a file that is being sent keeps it', () => {
  const draft = new Draft();
  const file = new File(['x'], 'plan.pdf');
  const sending = new AbortController();
  draft.change({ file, sending });
  const { getByRole, rerender } = render(<FileField draft={draft} isDisabled />);
  const tap = () => {
    const click = createEvent.click(getByRole('button'), { detail: 1 });
    // The test's browser has another clock for events.
    Object.defineProperty(click, 'timeStamp', { value: performance.now() });
    fireEvent(getByRole('button'), click);
  };
  tap();
  draft.change({ sending: undefined });
  rerender(<FileField draft={draft} isDisabled={false} />);
  tap();
  expect([sending.signal.aborted, draft.file]).toEqual([true, file]);
});
