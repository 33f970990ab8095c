import { decodeHTML, encodeHTML } from '../../core/dom/htmlText';
import { extendSanitizationRules, sanitize, sanitizeURL } from '../../core/dom/sanitize';
import { startAddress } from '../../core/environment/startAddress';
import { zarn } from '../../core/registry/zarn';
import { _getAvatarDummy, getUserPic } from '../avatars/getUserPic';
import { _getUserImageCharacters } from '../avatars/userNames';
import * as elements from './elements';
import * as failures from './failures';
import * as fileInput from './fileInput';
import * as inputs from './inputs';
import * as loadingButton from './loadingButton';
import { openLink } from './openLink';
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
  openLink,
  getUserPic,
  _getAvatarDummy,
  _getUserImageCharacters,
  ...elements,
  ...failures,
  ...fileInput,
  ...inputs,
  ...loadingButton,
  ...publicLogin,
};

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.util.ui': typeof ui;
  }
}
zarn.setModule('vel.util.ui', ui);
export default ui;
