/*
 * Draws the page bar from plain props: the caller says which ways exist by passing handlers, and
 * the device decides which of them become buttons and where they stand. Each button is prepared
 * first as an element or a falsy value, which React leaves out, and the layout at the end picks
 * among them. The component keeps no state, so a changed unread mark needs a new rendering with a
 * new `hasUnreads`.
 */
import { Children, type ComponentProps, type ReactNode } from 'react';
import { useClient } from '../../core/slots/clientSlot';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../icons/Icon';
import { HeaderLogo } from './HeaderLogo';
import './header.css';
import './headerButtons.css';
import './headerLogo.css';

/**
 * Handlers get the browser's event, not React's, so the same ones also serve headers of plain
 * elements.
 */
type Action = (event: Event) => unknown;

/**
 * The element's own `title` attribute gives way to the heading's text.
 */
export interface MobileHeaderProps extends Omit<ComponentProps<'header'>, 'title'> {
  title?: string;
  left?: ReactNode;
  right?: ReactNode;
  onOpenSidebar?: Action;
  onOpenMenu?: Action;
  /** Stands in place of the menu's button for those who have no menu of their own. */
  onOpenAbout?: Action;
  onBack?: Action;
  /** What the back button says in place of "Back". */
  backLabel?: string;
  withLogo?: boolean;
  /** Marks the button of the sidebar, where something is unread. */
  hasUnreads?: boolean;
}

interface HeaderActionProps {
  className: string;
  label: string;
  action: Action;
  children: ReactNode;
}

/** The title in a page header. */
export function HeaderTitle({ title }: { title: string }) {
  return <h1 className="header-title">{title}</h1>;
}

function HeaderAction({ className, label, action, children }: HeaderActionProps) {
  return (
    <button
      type="button"
      className={`header-button ${className}`}
      aria-label={label}
      onClick={(event) => action(event.nativeEvent)}
    >
      {children}
    </button>
  );
}

/** The bar that heads pages made of components. Its own buttons exist on the mobile layout only. */
export function MobileHeader(props: MobileHeaderProps) {
  const { title, left, right, onOpenSidebar, onOpenMenu, onOpenAbout, onBack, ...others } = props;
  // Whatever is left in `attributes` goes onto the `header` element, so a new prop of this
  // component must be taken out here or it ends up in the DOM.
  const { children, backLabel, withLogo, hasUnreads, className, ...attributes } = others;
  const { isMobile, isAndroid } = useClient();
  const translate = useTranslate();

  // The unread mark is an empty span without text, so the label has to tell it to screen readers.
  const sidebar = isMobile && onOpenSidebar && (
    <HeaderAction
      className="header-button-sidebar"
      label={translate(hasUnreads ? 'sidebar.title.with-unreads' : 'sidebar.title')}
      action={onOpenSidebar}
    >
      <Icon name="menu" />
      {hasUnreads && <span className="unread-count" />}
    </HeaderAction>
  );
  const menu = isAndroid && onOpenMenu && (
    <HeaderAction className="header-button-menu" label={translate('menu.title')} action={onOpenMenu}>
      <Icon name="verticalEllipsis" />
    </HeaderAction>
  );
  const about = isAndroid && onOpenAbout && (
    <HeaderAction className="header-button-about" label={translate('menu.about')} action={onOpenAbout}>
      <Icon name="info" />
    </HeaderAction>
  );
  // Without `backLabel`, Android shows the arrow alone and other phones an arrow with the word.
  // With "Close", Android shows arrow and "Close", the others "Close" alone.
  const back = isMobile && onBack && (
    <HeaderAction className="header-button-back" label={backLabel ?? translate('back')} action={onBack}>
      {isAndroid && <Icon name="backAndroid" />}
      {!isAndroid && !backLabel && <Icon name="backIOS" />}
      {backLabel ?? (!isAndroid && translate('back'))}
    </HeaderAction>
  );

  // Unset parts drop out: on Android with a logo and no class of the caller's, this gives
  // "header-container with-logo title-first".
  const classes = ['header-container', withLogo && 'with-logo', isAndroid && 'title-first', className]
    .filter(Boolean)
    .join(' ');
  // On Android the back button takes the sidebar's place on the left, as the right end belongs to
  // the menu. Elsewhere the sidebar stands on the right, so both can show. Given `children`
  // replace the whole content, buttons included.
  return (
    <header {...attributes} className={classes}>
      <div className="header-body">
        {children ?? (
          <>
            <div className="header-left-container">
              {back || (isAndroid && sidebar)}
              {Children.toArray(left)}
              {withLogo && <HeaderLogo />}
            </div>
            {title && <HeaderTitle title={title} />}
            <div className="header-right-container actions">
              {Children.toArray(right)}
              {isAndroid ? menu || about : sidebar}
            </div>
          </>
        )}
      </div>
    </header>
  );
}
