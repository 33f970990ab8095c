import { hideStartupSpinner } from '../../core/dom/startupSpinner';
import { describeFailure } from '../../core/errors/describeFailure';
import { isScriptLost } from '../../core/registry/importBundle';
import { vel } from '../../core/root/vel';
import '../notice/notice.css';

/** Starts the client anew when a script got lost on the way, else says that it can't start. */
export async function dealWithStartFailure(error: unknown): Promise<void> {
  if (isScriptLost(error) && (await mayStartAnew())) window.location.reload();
  else showStartFailure(error);
}

/**
 * Some browsers ask for a lost script again only when the page is loaded anew. That happens twice at most, and only if
 * the server answers: without it the browser would show an error page of its own.
 */
async function mayStartAnew(): Promise<boolean> {
  const { restarts = 0, ...state } = window.history.state ?? {};
  const isServerThere = await fetch('/app.json', { cache: 'no-store' }).then(
    ({ ok }) => ok,
    () => false,
  );
  const isAllowed = isServerThere && restarts < 2;
  window.history.replaceState({ ...state, restarts: isAllowed ? restarts + 1 : 0 }, '');
  return isAllowed;
}

/** Says that the client can't start. The host page does, since nothing else may have been loaded. */
export function showStartFailure(error: unknown): void {
  console.error('The client could not start', describeFailure(error));
  hideStartupSpinner();
  vel.showStartNotice();
}
