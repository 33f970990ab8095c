import { readErrorParameter } from '../../core/errors/readErrorParameter';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { wait } from '../../core/util/common';

/** Shows the error that a sign-in at another address came back with. */
export async function showSignInError(): Promise<void> {
  const error = readErrorParameter(vel.urlParameters.error ?? '');
  if (!error) return;
  await wait(100);
  const Growl = await zarn.load('vel.ui.widget.Growl');
  new Growl(error);
}
