import { setBtnLoading } from '../../../toolkit/ui/loadingButton';
import type { LoginView } from '../LoginView';

/** Shows on the view's button that its request runs; the result ends that. */
export function startLoading({ primaryButton }: LoginView, text: string): () => void {
  setBtnLoading(primaryButton, true, text, { radius: 4, length: 3 });
  return () => void setBtnLoading(primaryButton, false);
}
