import { adapterSlot } from './adapterSlot';
import type { Client } from './clientSlot';
import { ObservableValue } from './ObservableValue';
import { colors, type Palette } from './palette';

/** The branch's look: its colours, those derived from them, and its pictures. */
export interface ThemeInfo {
  logoURL?: string;
  /** The branch's main colour. */
  bgColor?: string;
  bgImg?: string;
  /** The colour of text on the main colour. */
  textColor?: string;
  /** Luminance of the main colour, 0 to 255. */
  bgColorLum?: number;
  bgColorDarkened1?: string;
  /** The main colour, dark enough for text on white. */
  bgColorDarkened2?: string;
  bgColorDarkened2Opaque?: string;
  outlineColor?: string;
  tooLightBg?: boolean;
}

/** What styled components draw with. */
export interface Theme extends ThemeInfo {
  colors: Palette;
  /** Stacking levels. */
  zIndex: { header: number; backdrop: number; dialog: number };
  /** The main colour, slightly see-through. */
  bgColorOpaque?: string;
  /** The main colour under the pointer. */
  bgColorHover?: string;
  client?: Client;
}

export const defaultTheme: Theme = {
  colors,
  zIndex: { header: 100, backdrop: 110, dialog: 120 },
  bgColor: '#00A4FD',
  textColor: '#FFFFFF',
  bgColorOpaque: 'rgba(0, 164, 253, 0.8)',
  tooLightBg: false,
};

/** The window's theme. */
export const themeSlot = adapterSlot('theme', () => new ObservableValue<Theme>(defaultTheme));

export const getTheme = themeSlot.get;
export const setTheme = themeSlot.set;

const inset = (side: string) => `var(--safe-area-inset-${side}, env(safe-area-inset-${side}, 0px))`;

/** The screen's unusable edge on each side: the phone app's value, else the browser's own. */
export const safeAreaInsets = {
  top: inset('top'),
  right: inset('right'),
  bottom: inset('bottom'),
  left: inset('left'),
};
