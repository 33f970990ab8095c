import { useField } from 'formik';
import { type KeyboardEvent, useLayoutEffect } from 'react';
import styled from 'styled-components';
import { useMessages } from '../../toolkit/text/MessageCatalogueContext';
import { useComponentVisible } from '../../toolkit/ui/useComponentVisible';
import { ColourPanel } from './ColourPanel';
import { useRowId } from './FormRow';

const Field = styled.div`
  position: relative;
  display: flex;
  flex: 1;
  align-items: center;
  gap: 10px;
  min-width: 0;
  min-height: 48px;
  font-size: var(--text-xs);
`;

const Swatch = styled.button`
  flex: none;
  width: 36px;
  height: 36px;
  border: 4px solid var(--surface);
  border-radius: var(--radius-full);
  box-shadow: 0 0 0 1px var(--line-strong);
  cursor: pointer;
`;

const Popover = styled.div`
  position: absolute;
  z-index: 100;
  top: 100%;
  left: 0;
  padding: 10px;
  border-radius: var(--radius-m);
  background: var(--surface);
  box-shadow: var(--shadow-3);
  outline: var(--edge);

  /* That of the second field in a row stays inside the dialog, too. */
  ${Field} + ${Field} & {
    right: 0;
    left: auto;
  }
`;

const Reset = styled.button`
  display: flex;
  align-items: center;
  gap: var(--space-2);
  min-height: 36px;
  margin-top: var(--space-2);
  color: var(--accent-strong);
  font-size: var(--text-xs);
  text-decoration: underline;
  cursor: pointer;
`;

/** The colour that comes back. */
const Sample = styled.span`
  width: 14px;
  height: 14px;
  border: 1px solid var(--line-strong);
  border-radius: 4px;
`;

interface ColorPickerFieldProps {
  name: string;
  /** Message ids: the caption, and what stands there while no colour is chosen. */
  label?: string;
  placeholder?: string;
  /** The colour that shows until one is chosen. */
  defaultValue?: string;
  /** With what the panel begins, where nothing shows until a colour is chosen. */
  firstColour?: string;
  presetColors?: readonly string[];
  /** Message id of the button that takes the choice back. */
  resetLabel?: string;
}

/** A colour, which a panel changes that opens at it. */
export function ColorPickerField(props: ColorPickerFieldProps) {
  const { name, label, placeholder, defaultValue, firstColour, presetColors = [], resetLabel } = props;
  const translate = useMessages();
  const [{ value }, , { setValue }] = useField<string | undefined>(name);
  const { anchor, ref, isComponentVisible, setIsComponentVisible } = useComponentVisible<
    HTMLDivElement,
    HTMLButtonElement
  >();
  useLayoutEffect(() => {
    if (isComponentVisible) ref.current?.scrollIntoView?.({ block: 'nearest' });
  }, [isComponentVisible, ref]);

  const closeByEnter = (event: KeyboardEvent<HTMLElement>) => {
    if (event.key !== 'Enter' || !(event.target instanceof HTMLInputElement)) return;
    // It would save the whole dialog.
    event.preventDefault();
    anchor.current?.focus();
    setIsComponentVisible(false);
  };

  const colour = value || defaultValue;
  const text = value || (placeholder && translate(placeholder));
  return (
    <Field>
      <Swatch
        ref={anchor}
        id={useRowId()}
        type="button"
        aria-expanded={isComponentVisible}
        aria-label={label && `${translate(label)}: ${text ?? ''}`}
        style={{ background: colour }}
        onClick={() => setIsComponentVisible(!isComponentVisible)}
      />
      <span>
        {label && <div>{translate(label)}</div>}
        <div style={{ color: label && 'var(--ink-soft)' }}>{text}</div>
      </span>
      {isComponentVisible && (
        <Popover ref={ref} onKeyDown={closeByEnter}>
          <ColourPanel
            colour={colour ?? firstColour}
            presetColors={presetColors}
            onChange={(next) => void setValue(next)}
          />
          {resetLabel && (
            <Reset type="button" onClick={() => void setValue(undefined)}>
              {defaultValue && <Sample style={{ background: defaultValue }} />}
              {translate(resetLabel)}
            </Reset>
          )}
        </Popover>
      )}
    </Field>
  );
}

/** A colour that is the branch's until another one is chosen. The dialog has texts for both "Branding color" messages. */
export const BrandingColorField = (props: ColorPickerFieldProps) => (
  <ColorPickerField placeholder="Branding color" resetLabel="Set branding color" {...props} />
);
