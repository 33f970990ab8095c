import { render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { DialogCounter } from './DialogCounter';
import { ModalDialog } from './ModalDialog';

test('a dialog that is removed while it is open counts as closed and releases the page', async () => {
  vi.spyOn(window, 'scrollTo').mockReturnValue();
  const onAfterClose = vi.fn();
  const { unmount } = render(<ModalDialog onAfterClose={onAfterClose}>Text</ModalDialog>);
  await vi.waitFor(() => expect(document.body.style.position).toBe('fixed'));
  expect(DialogCounter.totalDialogCount).toBe(1);
  unmount();
  expect([DialogCounter.totalDialogCount, document.body.style.position]).toEqual([0, '']);
  expect(onAfterClose).toHaveBeenCalledOnce();
  await vi.waitFor(() => expect(document.querySelector('.ReactModalPortal')).toBeNull());
});
