import { authMgr } from '../../core/session/authMgr';
import type { ShownView } from './SigninHost';

/** Every way in that the server offers. */
export function getAllViews(): ShownView[] {
  return authMgr.getOnboardingConfig()?.views.filter(({ id }) => id !== 'access') ?? [];
}

/** The way back in for people who have forgotten what a view asks for; it leads back to that view. */
export function _getRecoveryView(view: ShownView): ShownView | undefined {
  const { recovery, ...parent } = view;
  if (!recovery) return undefined;
  const isEmbedded = view.display === 'embedded';
  const previousViews = isEmbedded ? getAllViews() : [{ ...parent, recovery, previousViews: getAllViews() }];
  return { ...recovery, id: `recovery_${recovery.id}`, previousViews };
}
