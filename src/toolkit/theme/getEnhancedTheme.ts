/*
 * Builds the theme of dialogs and forms from fixed colours in the administration and from the
 * branch's theme elsewhere, with the caller's changes laid on top.
 */
import type { DefaultTheme } from 'styled-components';
import { authMgr } from '../../core/session/authMgr';
import { mixColors } from './colours';
import { getThemeInfo } from './getThemeInfo';

/** The theme for dialogs and forms: that of the administration there, else the branch's. */
export function getEnhancedTheme(changes: DefaultTheme = {}): DefaultTheme {
  return authMgr.isAdminPanel() ? getEnhancedAdminTheme(changes) : getEnhancedClientTheme(changes);
}

/**
 * Without a darkened colour the hover colour stays undefined too. Changes come last, so even an
 * undefined value in them replaces a colour.
 */
export function getEnhancedClientTheme(changes: DefaultTheme = {}): DefaultTheme {
  const { bgColor, bgColorDarkened1, bgColorDarkened2, bgColorDarkened2Opaque, textColor } = getThemeInfo();
  return {
    bgColor,
    bgColorOpaque: bgColorDarkened2Opaque,
    bgColorHover: bgColorDarkened1 && mixColors('#ffffff', bgColorDarkened1, 0.8),
    bgColorDarkened1,
    bgColorDarkened2,
    textColor,
    ...changes,
  };
}

/**
 * The hover colour equals `#00a4fd` mixed with a fifth of white: red 51, green 182, blue 253.
 */
export function getEnhancedAdminTheme(changes: DefaultTheme = {}): DefaultTheme {
  return {
    bgColor: '#00a4fd',
    bgColorOpaque: 'rgba(0, 164, 253, 0.8)',
    bgColorHover: 'rgb(51, 182, 253)',
    bgColorDarkened1: '#00a4fd',
    bgColorDarkened2: '#00a4fd',
    textColor: '#fff',
    ...changes,
  };
}
