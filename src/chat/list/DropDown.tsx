/*
 * Renders a button and its list of choices as a controlled component: the caller owns the selected
 * value, and the button shows the title that belongs to it. Whether the list is open lives in
 * useComponentVisible, which also supplies the refs for moving the focus. Opening puts the focus
 * into the list; a choice or Escape closes it and gives the focus back to the button.
 */
import { type KeyboardEvent, useLayoutEffect } from 'react';
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { zarn } from '../../core/registry/zarn';
import { useComponentVisible } from '../../toolkit/ui/useComponentVisible';
import './dropDown.css';

interface DropDownProps<Value extends string> {
  className?: string;
  items: { value: Value; title: string }[];
  selected: Value;
  onSelect: (value: Value) => void;
}

/** A button that says what is chosen, and opens the list of choices. */
export function DropDown<Value extends string>(props: DropDownProps<Value>) {
  const { className = '', items, selected, onSelect } = props;
  const visibility = useComponentVisible<HTMLDivElement, HTMLButtonElement>();
  const {
    anchor: button,
    ref: list,
    isComponentVisible: isOpen,
    setIsComponentVisible: setOpen,
  } = visibility;
  // Runs once the open class is in the DOM and before the browser paints, so the focus moves into
  // a list that is already shown as open.
  useLayoutEffect(() => {
    if (isOpen && list.current) a11yUtil.focusFirstDescendant(list.current);
  }, [isOpen, list]);

  // The focus leaves the option before the caller hears of the value. The button's title changes
  // only when the caller passes the new value back as selected.
  const choose = (value: Value) => {
    setOpen(false);
    button.current?.focus();
    onSelect(value);
  };
  /** Arrow keys lead through the open list, Escape back to the button. */
  const followKey = (event: KeyboardEvent) => {
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    // A closed list leaves the arrow keys and Escape to the browser and to outer handlers.
    if (!isOpen || !(step || event.key === 'Escape')) return;
    event.preventDefault();
    if (step) {
      const choices = [...(list.current?.children ?? [])] as HTMLElement[];
      // From inbox at 0, ArrowDown goes to 0 + 1, archive; another one looks for 2 and finds
      // nothing, so the focus stays. Keys pressed on the button arrive here too: its index is -1,
      // and ArrowDown leads to the first choice.
      choices[choices.indexOf(document.activeElement as HTMLElement) + step]?.focus();
    } else {
      event.stopPropagation();
      setOpen(false);
      button.current?.focus();
    }
  };
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: hears the keys that its button and list leave.
    <div className={`dropdown ${className}${isOpen ? ' open' : ''}`} onKeyDown={followKey}>
      <button
        ref={button}
        type="button"
        className="neutral light clickable"
        aria-haspopup="true"
        aria-expanded={isOpen}
        onClick={() => setOpen(!isOpen)}
      >
        {items.find(({ value }) => value === selected)?.title}
      </button>
      <div ref={list} className="dropdown-list" role="listbox" aria-orientation="vertical" tabIndex={-1}>
        {items.map(({ value, title }) => (
          <div
            key={value}
            className="dropdown-item list-chooser-item"
            data-value={value}
            role="option"
            tabIndex={0}
            aria-selected={value === selected}
            onClick={() => choose(value)}
            onKeyDown={(event) => a11yUtil.isTriggerEvent(event) && choose(value)}
          >
            {title}
          </div>
        ))}
      </div>
    </div>
  );
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.ui.widget.DropDown': typeof DropDown;
  }
}
zarn.setModule('corvane.ui.widget.DropDown', DropDown);
