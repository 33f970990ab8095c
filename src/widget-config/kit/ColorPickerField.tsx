import { useField } from 'formik';
import { type ReactNode, useLayoutEffect } from 'react';
import styled from 'styled-components';
import { useMessages } from '../../toolkit/texts/MessageCatalogueContext';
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

interface ColorPickerFieldProps {
  name: string;
  /** Message ids: the caption, and what stands there while no colour is chosen. */
  label?: string;
  placeholder?: string;
  /** The colour that shows until one is chosen. */
  defaultValue?: string;
  presetColors?: readonly string[];
  /** Stands below the panel. */
  children?: ReactNode;
}

/** A colour, which a panel changes that opens at it. */
export function ColorPickerField(props: ColorPickerFieldProps) {
  const { name, label, placeholder, defaultValue, presetColors = [], children } = props;
  const translate = useMessages();
  const [{ value }, , { setValue }] = useField<string | undefined>(name);
  const { anchor, ref, isComponentVisible, setIsComponentVisible } = useComponentVisible<
    HTMLDivElement,
    HTMLButtonElement
  >();
  useLayoutEffect(() => {
    if (isComponentVisible) ref.current?.scrollIntoView?.({ block: 'nearest' });
  }, [isComponentVisible, ref]);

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
        <Popover ref={ref}>
          <ColourPanel colour={colour} {...{ presetColors }} onChange={(next) => void setValue(next)} />
          {children}
        </Popover>
      )}
    </Field>
  );
}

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

  &::before {
    width: 14px;
    height: 14px;
    border: 1px solid var(--line-strong);
    border-radius: 4px;
    background: var(--default-colour);
    content: '';
  }
`;

/** A colour that is the branch's until another one is chosen. The dialog has texts for both "Branding color" messages. */
export function BrandingColorField(props: ColorPickerFieldProps & { defaultValue?: string }) {
  const translate = useMessages();
  const [, , { setValue }] = useField<string | undefined>(props.name);
  return (
    <ColorPickerField placeholder="Branding color" {...props}>
      <Reset
        type="button"
        style={{ '--default-colour': props.defaultValue } as object}
        onClick={() => void setValue(undefined)}
      >
        {translate('Set branding color')}
      </Reset>
    </ColorPickerField>
  );
}
