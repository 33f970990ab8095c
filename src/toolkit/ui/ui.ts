/*
 * Gathers functions from the toolkit's topic files into one object and registers it under a name,
 * so that code without imports can reach them. The object is built once, while the module loads,
 * and the spreads copy the values of that moment. Where two sources share a name, the later one in
 * the list wins without an error, so the order matters. Replacing a member here doesn't reach
 * functions that call each other inside their own file: the upload failure handler, for instance,
 * still calls the general one directly.
 */
import { decodeHTML, encodeHTML } from '../../core/dom/htmlText';
import { extendSanitizationRules, sanitize, sanitizeURL } from '../../core/dom/sanitize';
import { startAddress } from '../../core/environment/startAddress';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { zarn } from '../../core/registry/zarn';
import { getAdminLink } from '../admin/getAdminLink';
import { getCreatePostButton } from '../admin/getCreatePostButton';
import { getPluginAdminLink } from '../admin/getPluginAdminLink';
import { _openAdminLink, _sendTrackingEvent } from '../admin/openAdminLink';
import { _showAdminDialog } from '../admin/showAdminDialog';
import { _getAvatarDummy, getUserPic } from '../avatars/getUserPic';
import { _getUserImageCharacters } from '../avatars/userNames';
import * as articleImageSize from '../images/articleImageSize';
import * as galleryImages from '../images/galleryImages';
import * as imageAddresses from '../images/imageAddresses';
import { loadImages } from '../images/loadImages';
import * as optimizeImages from '../images/optimizeImages';
import * as preloadImages from '../images/preloadImages';
import * as preloadSizes from '../images/preloadSizes';
import * as addresses from '../links/addresses';
import { eventWasPressEnter } from '../links/eventWasPressEnter';
import * as internalLinks from '../links/internalLinks';
import * as linkPatterns from '../links/linkPatterns';
import { openLink } from '../links/openLink';
import { openNativeTab } from '../links/openNativeTab';
import * as pageScrolling from '../links/pageScrolling';
import { sanitizeLinkElAttributes } from '../links/sanitizeLinkElAttributes';
import * as scrolling from '../links/scrolling';
import { renderActor } from '../names/actor';
import * as names from '../names/names';
import * as pictures from '../names/pictures';
import { applySafeAreaInsets } from '../theme/applySafeAreaInsets';
import { applyTheming, getCurrentTheming } from '../theme/applyTheming';
import * as colours from '../theme/colours';
import * as enhancedThemes from '../theme/getEnhancedTheme';
import { getImageLuminosity } from '../theme/getImageLuminosity';
import { getThemeInfo } from '../theme/getThemeInfo';
import * as inlineStyles from '../theme/inlineStyles';
import * as statusBar from '../theme/statusBar';
import * as playVideo from '../viewers/video/playVideo';
import { replaceVideo } from '../viewers/video/replaceVideo';
import * as elements from './elements';
import * as failures from './failures';
import * as fileInput from './fileInput';
import * as inputs from './inputs';
import * as loadingButton from './loadingButton';
import * as publicLogin from './publicLogin';

/**
 * The toolkit's functions as one object, for the branch's scripts and for modules that can't import them. Each topic
 * has a file; everything that the file exports is a member here.
 */
export const ui = {
  ...startAddress,
  sanitize,
  sanitizeURL,
  extendSanitizationRules,
  encodeHTML,
  decodeHTML,
  /** The element that holds all pages. */
  wrapperEl: navigationMgr.pageContainer,
  ...scrolling,
  ...pageScrolling,
  ...addresses,
  ...internalLinks,
  ...linkPatterns,
  openLink,
  openNativeTab,
  sanitizeLinkElAttributes,
  eventWasPressEnter,
  getThemeInfo,
  ...enhancedThemes,
  applyTheming,
  getCurrentTheming,
  applySafeAreaInsets,
  ...inlineStyles,
  ...statusBar,
  ...colours,
  getImageLuminosity,
  getAdminLink,
  getPluginAdminLink,
  getCreatePostButton,
  _openAdminLink,
  _showAdminDialog,
  _sendTrackingEvent,
  getUserPic,
  _getAvatarDummy,
  _getUserImageCharacters,
  ...names,
  ...pictures,
  renderActor,
  ...articleImageSize,
  ...galleryImages,
  ...imageAddresses,
  ...preloadImages,
  ...preloadSizes,
  ...optimizeImages,
  loadImages,
  replaceVideo,
  ...playVideo,
  ...elements,
  ...failures,
  ...fileInput,
  ...inputs,
  ...loadingButton,
  ...publicLogin,
};

/**
 * Adds the name to the registry's type map and leaves nothing behind at run time. As the type is
 * taken from the object itself, a new export in a spread file shows up here without further work,
 * and a renamed one disappears under its old name. That is why an alias such as
 * useCookieHandlingForView has to stay exported.
 */
declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.util.ui': typeof ui;
  }
}
// Runs as a side effect of loading this module, so something has to import it before the name is
// looked up. It must stand below the object, since a constant can't be read before its declaration
// has run.
zarn.setModule('vel.util.ui', ui);
