import type { ReactElement, ReactNode } from 'react';

/** How the newer header shows a button; it leaves out those without a component. */
interface ComponentForm {
  position?: 'left' | 'right';
  componentElement?: ReactElement;
}

/** A button of a page header. */
export interface HeaderButton extends ComponentForm {
  /** Classes; "back" makes it the back button, "left" and "right" say where it stands. */
  type?: string;
  /** A label, or a character of the icon font. */
  text?: string;
  /** Accessible name. */
  label?: string;
  disabled?: boolean | null;
  action?: ((event: Event) => unknown) | null;
}

/** A ready element among the buttons. */
export type HeaderButtonElement = HTMLElement & ComponentForm;

export interface HeaderTitleOptions {
  text?: string;
  /** A character of the icon font. */
  icon?: string;
  /** Stands in place of the text. */
  dom?: HTMLElement;
  /** Runs on a click on the title. */
  action?: (event: Event) => unknown;
}

export interface HeaderOptions {
  /** Class; "header-editor", "dropdown-title-header" (the title opens a list) and "search-header" have their own forms. */
  type?: string;
  title?: HeaderTitleOptions | null;
  subtitle?: string | null;
  withLogo?: boolean;
  /** Receives the header. */
  parent?: HTMLElement | null;
  /** The first one is the back button; null in its place means that there is none. */
  buttons?: (HeaderButton | HeaderButtonElement | null)[];
  /** Whether the page is shown as an overlay; the newer header needs to know. */
  asOverlay?: boolean;
  /** Builds plain elements on mobile even where the newer header is on. */
  bypassComponents?: boolean;
  /** Fills the newer header in place of title and buttons. */
  children?: ReactNode;
}
