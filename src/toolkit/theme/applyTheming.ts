import type { Branch } from '../../core/records/branch';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { isNotificationCenterEnabled } from '../../core/session/enabledFeatures';
import type { ThemeInfo } from '../../core/slots/themeSlot';
import { preloadImgWithRetry } from '../images/preloadImages';
import { getBackgroundRules, toggleBackgroundImage } from './backgroundImage';
import { getBranchColourRules } from './branchColourRules';
import { toCSS, writeStyles } from './css';
import { getThemeInfo } from './getThemeInfo';
import { getAdminLogoRules, getLogoRules, getNoLogoRules } from './logoRules';

/** What a branch's styles are made from, and the styles. */
export interface Theming extends Pick<ThemeInfo, 'logoURL' | 'bgColor' | 'bgImg' | 'textColor'> {
  customCSS?: string;
  styles?: string;
}

let current: Theming = {};
let newest: object;

/** The look that was applied last, once it is complete. */
export function getCurrentTheming(): Theming {
  return current;
}

/** Gives the page the look of the branch; early, its colours show before its logo has loaded. */
export async function applyTheming(branch: Branch, early = false): Promise<void> {
  const attempt = {};
  newest = attempt;
  const info = getThemeInfo(branch);
  const { logoURL, bgColor, bgImg, textColor } = info;
  const look: Theming = {
    logoURL,
    bgColor,
    bgImg,
    textColor,
    customCSS: vel._customCSS ?? branch.config?.customCSS,
  };
  const isAdmin = authMgr.isAdminPanel();
  const adminRules = isAdmin ? getAdminLogoRules(branch) : '';
  if (isAdmin && !vel.minimalUI) {
    writeStyles('theme-styles', adminRules);
    current = look;
    return;
  }
  toggleBackgroundImage(bgImg);
  const keys = Object.keys(look) as (keyof Theming)[];
  if (current.styles && keys.every((key) => look[key] === current[key])) {
    write(look, current.styles);
    return;
  }
  const colours = [adminRules, getBranchColourRules(info), getBackgroundRules(bgImg), look.customCSS].join(
    '',
  );
  if (early) writeStyles('theme-styles', colours);
  const logo = logoURL ? await preloadImgWithRetry(logoURL) : null;
  // Meanwhile another branch's look may have been asked for.
  if (newest !== attempt) return;
  write(look, colours + (logoURL && logo ? getLogoRules(logoURL, logo) : getNoLogoRules()));
  // A logo that did not load gets another chance with the next call.
  if (logoURL && !logo) current = look;
}

function write(look: Theming, styles: string): void {
  const hasBell = !vel.mobile && look.textColor && isNotificationCenterEnabled();
  const bell = hasBell ? toCSS({ 'a.notification-bell span': { color: look.textColor ?? '' } }) : '';
  writeStyles('theme-styles', styles + bell);
  current = { ...look, styles };
}
