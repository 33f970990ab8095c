/*
 * Marks an upload box as busy with a spinner, classes and attributes, and hands back the function
 * that takes those marks away.
 */
import { Spinner } from '../../core/dom/Spinner';
import type { UploadElements } from './createUploadElements';

/** Shows that the box is busy, until the returned function is called. */
export function showUploadProgress({ container, input, placeholder }: UploadElements): () => void {
  const spinner = new Spinner({ parent: container }, { color: '#000' });
  container.classList.add('disabled');
  container.setAttribute('aria-busy', 'true');
  for (const attribute of ['disabled', 'aria-disabled']) input.setAttribute(attribute, 'true');
  placeholder.style.opacity = '.2';
  // Removes `disabled` whatever was set before, so the box has to be enabled when progress starts.
  return () => {
    spinner.wrapper.remove();
    container.classList.remove('disabled');
    container.removeAttribute('aria-busy');
    for (const attribute of ['disabled', 'aria-disabled']) input.removeAttribute(attribute);
    placeholder.style.opacity = '';
  };
}
