/*
 * Joins the text, date, size and media box functions into one object and registers it as
 * `vel.util.text` as soon as the module is loaded. Modules spread into the object contribute
 * whatever they export, so a new export there also becomes public here. Where two names coincide,
 * the later entry wins without an error.
 */
import { zarn } from '../../core/registry/zarn';
import { formatBytes, unformatBytes } from '../../core/util/byteSize';
import { dateIsPast, dateIsToday, formatDate } from '../dates/formatDate';
import { createMediaBox } from '../mediaBox/createMediaBox';
import { getMediaBoxData } from '../mediaBox/getMediaBoxData';
import { getMediaBoxFragments, mediaBoxFragmentSelector } from '../mediaBox/getMediaBoxFragments';
import { getMediaBoxOptions } from '../mediaBox/getMediaBoxOptions';
import * as addresses from './addresses';
import { createSlug } from './createSlug';
import { getStrDiff } from './getStrDiff';
import { limitStringLength } from './limitStringLength';
import { parseURLs } from './parseURLs';
import * as plainText from './plainText';
import { renderSmartTags } from './renderSmartTags';
import { renderTableWrapper } from './renderTableWrapper';
import * as uploadLimits from './uploadLimits';

/** The functions for texts as one object, for the branch's scripts and for modules that can't import them. */
export const text = {
  formatDate,
  dateIsPast,
  dateIsToday,
  formatBytes,
  unformatBytes,
  ...uploadLimits,
  ...plainText,
  ...addresses,
  limitStringLength,
  parseURLs,
  renderTableWrapper,
  renderSmartTags,
  createSlug,
  getStrDiff,
  mediaBoxFragmentSelector,
  getMediaBoxFragments,
  getMediaBoxData,
  getMediaBoxOptions,
  createMediaBox,
};

/**
 * Adds the key to the registry's interface by declaration merging; `typeof text` keeps its type in
 * step with the object.
 */
declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.util.text': typeof text;
  }
}
// Runs on import, so a lookup by name has to come after this module was loaded.
zarn.setModule('vel.util.text', text);
export default text;
