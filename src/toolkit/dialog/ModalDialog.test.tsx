import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { vel } from '../../core/root/vel';
import './Dialog';
import { DialogCounter } from './DialogCounter';
import { ModalDialog } from './ModalDialog';
import { usePanel } from './usePanel';

beforeEach(() => {
  vel.mobile = true;
  window.scrollTo = vi.fn();
});

const isOpen = () => vi.waitFor(() => expect(DialogCounter.totalDialogCount).toBe(1));
const pressEscape = (text: string) =>
  fireEvent.keyDown(screen.getByText(text), { key: 'Escape', code: 'Escape' });

test('a dialog that is removed while it is open counts as closed and releases the page', async () => {
  const onAfterClose = vi.fn();
  const { unmount } = render(<ModalDialog onAfterClose={onAfterClose}>Text</ModalDialog>);
  await isOpen();
  expect(document.body.style.position).toBe('fixed');
  unmount();
  expect([DialogCounter.totalDialogCount, document.body.style.position]).toEqual([0, '']);
  expect(onAfterClose).toHaveBeenCalledOnce();
  await vi.waitFor(() => expect(document.querySelector('.ReactModalPortal')).toBeNull());
});

test('Escape reaches a dialog as soon as it has the focus, however slow the computer is', async () => {
  vi.stubGlobal('requestAnimationFrame', () => 0);
  const onAfterClose = vi.fn();
  const { unmount } = render(<ModalDialog onAfterClose={onAfterClose}>Slow</ModalDialog>);
  expect(document.activeElement?.textContent).toBe('Slow');
  pressEscape('Slow');
  await vi.waitFor(() => expect(onAfterClose).toHaveBeenCalledOnce());
  unmount();
  vi.unstubAllGlobals();
});

function Form({ closeList }: { closeList: (() => void) | null }) {
  usePanel(closeList !== null, () => closeList?.());
  return <p>Form</p>;
}

test('Escape closes an open list first, and a changed dialog once its user gives the changes up', async () => {
  const closeList = vi.fn();
  const onAfterClose = vi.fn();
  const draw = (hasList: boolean) => (
    <ModalDialog hasChanged={() => true} onAfterClose={onAfterClose}>
      <Form closeList={hasList ? closeList : null} />
    </ModalDialog>
  );
  const { rerender } = render(draw(false));
  await isOpen();
  rerender(draw(true));
  pressEscape('Form');
  expect(closeList).toHaveBeenCalledOnce();

  rerender(draw(false));
  await new Promise((resolve) => setTimeout(resolve));
  pressEscape('Form');
  pressEscape('Form');
  const question = await screen.findByRole('dialog', { name: 'dialog.discard.headline' });
  expect(DialogCounter.totalDialogCount).toBe(2);
  await act(async () => question.querySelector<HTMLElement>('.ok-button')?.click());
  await vi.waitFor(() => expect(onAfterClose).toHaveBeenCalledOnce());
  expect(DialogCounter.totalDialogCount).toBe(0);
});

test('a dialog without a name of its own is called after its heading', async () => {
  render(
    <ModalDialog>
      <h2>Add a link</h2>
    </ModalDialog>,
  );
  await screen.findByRole('dialog', { name: 'Add a link' });
});
