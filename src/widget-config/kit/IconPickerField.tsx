/*
 * Shows a field's icon on a button and opens a menu to choose another. The field holds the icon's
 * character, from which the icon's name and then the spoken label are looked up. The menu hands
 * back a character, which is stored before the menu closes. The button, the menu and both effects
 * share the open state and the two refs of `useComponentVisible`.
 */
import { useField } from 'formik';
import choices from 'icon-font/choices.json';
import { useEffect, useLayoutEffect } from 'react';
import styled from 'styled-components';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { useComponentVisible } from '../../toolkit/ui/useComponentVisible';
import { IconMenu } from './IconMenu';

const Control = styled.button`
  display: flex;
  flex: none;
  align-items: center;
  justify-content: space-between;
  width: 64px;
  padding: 0 var(--space-2) 0 15px;
  border: 1px solid var(--line-strong);
  border-radius: var(--radius-s);
  background: var(--surface);
  cursor: pointer;
`;

interface IconPickerFieldProps {
  name: string;
  /** Offers to choose none. */
  isClearable?: boolean;
  itemsPerRow?: number;
  /** In pixels. */
  height?: number;
}

/** One of the icon font's pictures, by its character; the empty text stands for none. */
export function IconPickerField({
  name,
  isClearable = false,
  itemsPerRow = 8,
  height = 40,
}: IconPickerFieldProps) {
  const translate = useTranslate();
  const [{ value }, , { setValue }] = useField<string | undefined>(name);
  const { anchor, ref, isComponentVisible, setIsComponentVisible } = useComponentVisible<
    HTMLDivElement,
    HTMLButtonElement
  >();
  // An empty field counts as "no icon" only if that may be chosen. Otherwise the home icon is
  // shown and marked in the menu, while the field itself stays empty until the user picks
  // something.
  const chosen = value || (isClearable ? undefined : IconGlyph.home);
  const icon = Object.entries(choices).find(([, char]) => char === chosen)?.[0];

  const label = `${translate('icon-picker.label')}: ${translate(icon ? `icon-picker.icon.${icon}` : 'icon-picker.no-icon')}`;
  // The button gets the focus while the menu is still there, as removing a focused element would
  // leave the focus nowhere. On Tab this runs before the browser moves on, so its step starts at
  // the button.
  const close = () => {
    // The keyboard goes on from here.
    anchor.current?.focus();
    setIsComponentVisible(false);
  };

  // Runs when the menu is in the page but not yet painted. The icons have a tabIndex of -1, so the
  // keyboard reaches them only by this call: the chosen one if there is one, else the first
  // button.
  useLayoutEffect(() => {
    if (!isComponentVisible) return;
    const [current, first] = ['[aria-selected="true"]', 'button'].map((selector) =>
      ref.current?.querySelector<HTMLElement>(selector),
    );
    (current ?? first)?.focus();
  }, [isComponentVisible, ref]);
  // Scroll events of inner elements don't bubble, so the window has to listen in the capture
  // phase, and the removal must name the same phase. Scrolling within the menu itself leaves it
  // open.
  useEffect(() => {
    // The menu doesn't scroll with the dialog.
    const follow = ({ target }: Event) =>
      !ref.current?.contains(target as Node) && setIsComponentVisible(false);
    if (isComponentVisible) window.addEventListener('scroll', follow, true);
    return () => window.removeEventListener('scroll', follow, true);
  }, [isComponentVisible, ref, setIsComponentVisible]);

  return (
    <>
      <Control
        ref={anchor}
        type="button"
        style={{ height }}
        aria-haspopup="listbox"
        aria-expanded={isComponentVisible}
        aria-label={chosen ? undefined : label}
        onClick={() => setIsComponentVisible(!isComponentVisible)}
        onKeyDown={(event) => {
          if (!/^Arrow(Up|Down)$/.test(event.key)) return;
          // The arrow key would otherwise scroll as well, and scrolling closes the menu.
          event.preventDefault();
          setIsComponentVisible(true);
        }}
      >
        <Icon char={chosen} label={label} />
        <Icon name="dropdownArrow" style={{ marginInlineStart: 'auto', fontSize: 9 }} />
      </Control>
      {isComponentVisible && anchor.current && (
        <IconMenu
          ref={ref}
          control={anchor.current}
          {...{ chosen, isClearable, itemsPerRow }}
          onChoose={(char) => {
            // `char` is undefined after Delete or Backspace and the empty text for "No icon". Both
            // lead to the same display, as the menu offers them only if `isClearable` is set.
            void setValue(char);
            close();
          }}
          onClose={close}
        />
      )}
    </>
  );
}
