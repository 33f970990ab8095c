import { navigationMgr } from '../../core/navigation/navigationMgr';
import { rememberAddress } from '../../core/navigation/wantedAddress';
import { openSignIn } from '../../toolkit/ui/publicLogin';
import { ownRules } from './ownRules';
import type { Rule } from './rule';
import { settingsRules } from './settingsRules';
import { showHomeFirst } from './showHome';

/** In the public area, the pages of colleagues open once the visitor has signed in. */
export const visitorRules: Rule[] = [...ownRules, ...settingsRules].map(({ path }) => ({
  path,
  async act(_, { askedPath }) {
    await showHomeFirst();
    navigationMgr.stayHere();
    rememberAddress(askedPath);
    await openSignIn();
  },
}));
