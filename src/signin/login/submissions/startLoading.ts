import { setBtnLoading } from '../../../toolkit/ui/loadingButton';
import type { LoginView } from '../LoginView';

/** Shows on the view's button that its request runs; the result ends that. */
export function startLoading({ primaryButton, fields }: LoginView, text: string): () => void {
  // What was wrong before is being tried anew.
  for (const { input } of Object.values(fields)) input.removeAttribute('aria-invalid');
  setBtnLoading(primaryButton, true, text, { radius: 4, length: 3 });
  return () => void setBtnLoading(primaryButton, false);
}
