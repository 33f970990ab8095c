import { type KeyboardEvent, useEffect, useRef } from 'react';
import {
  type ContainerProps,
  type ControlProps,
  components,
  type GroupBase,
  type IndicatorsContainerProps,
  type InputProps,
  type MenuProps,
  type Props,
} from 'react-select';
import styled from 'styled-components';
import { i18n } from '../../core/texts/i18n';
import { Icon } from '../../toolkit/icons/Icon';
import { IconButton } from '../../toolkit/icons/IconButton';
import { selectAnnouncements, selectComponents, selectTheme } from '../../toolkit/select/selectComponents';
import { LoadingSpinner } from './LoadingSpinner';

/** The open list. It grows once its options have come, and still fits into the window. */
function Menu<Option>({ children, ...props }: MenuProps<Option, false, GroupBase<Option>>) {
  const end = useRef<HTMLDivElement>(null);
  const count = props.options.length;
  useEffect(() => {
    if (count > 0) end.current?.scrollIntoView?.({ block: 'nearest' });
  }, [count]);
  return (
    <selectComponents.Menu {...props}>
      {children}
      <div ref={end} />
    </selectComponents.Menu>
  );
}

/** Enter chooses an option. While there is none, the key would save the whole dialog. */
function SelectContainer<Option>(props: ContainerProps<Option, false, GroupBase<Option>>) {
  const { onKeyDown } = props.innerProps;
  const keepForm = (event: KeyboardEvent<HTMLDivElement>) => {
    onKeyDown?.(event);
    if (event.key === 'Enter') event.preventDefault();
  };
  return <components.SelectContainer {...props} innerProps={{ ...props.innerProps, onKeyDown: keepForm }} />;
}

/** Screen readers read an error that describes the field; few know "aria-errormessage". */
function Input<Option>(props: InputProps<Option, false, GroupBase<Option>>) {
  const ids = [props['aria-errormessage'], props['aria-describedby']].filter(Boolean).join(' ');
  return <components.Input {...props} aria-describedby={ids || undefined} />;
}

const dialogComponents = { ...selectComponents, Menu, SelectContainer, Input };

/** How select boxes look in dialogs: as high as the other fields, their lists above the dialog's buttons. */
export function getSelectLook<Option>(): Partial<Props<Option, false>> {
  const translate = (text: string) => i18n.get(`widgets.config.common.select.${text}`);
  return {
    placeholder: translate('placeholder'),
    loadingMessage: () => translate('loading'),
    noOptionsMessage: () => translate('no-options'),
    ...selectAnnouncements,
    screenReaderStatus: ({ count }) => (count > 0 ? String(count) : translate('no-options')),
    components: dialogComponents,
    theme: (usual) => {
      const { spacing, ...theme } = selectTheme(usual);
      return { ...theme, spacing: { ...spacing, controlHeight: 48, menuGutter: 4 } };
    },
    styles: {
      container: (base) => ({ ...base, width: '100%' }),
      menu: (base) => ({ ...base, zIndex: 100 }),
      // A long choice goes on below.
      singleValue: (base) => ({ ...base, whiteSpace: 'normal' }),
    },
  };
}

const SearchIcon = styled(Icon)`
  margin-inline-start: var(--space-3);
  color: var(--ink-faint);
  font-size: 15px;
`;

const ClearButton = styled(IconButton)`
  width: 30px;
  height: 30px;
  font-size: 14px;
`;

function Control<Option>({ children, ...props }: ControlProps<Option, false, GroupBase<Option>>) {
  return (
    <components.Control {...props}>
      <SearchIcon name="search" />
      {children}
    </components.Control>
  );
}

/** With a button that takes away what was typed; by keyboard, people do that in the field itself. */
function IndicatorsContainer<Option>({
  children,
  ...props
}: IndicatorsContainerProps<Option, false, GroupBase<Option>>) {
  const { inputValue, onInputChange } = props.selectProps;
  return (
    <components.IndicatorsContainer {...props}>
      {inputValue && (
        <ClearButton
          name="cancel"
          type="button"
          tabIndex={-1}
          onMouseDown={(event) => {
            // The field keeps the focus, and the list stays open.
            event.preventDefault();
            event.stopPropagation();
            onInputChange('', { action: 'input-change', prevInputValue: inputValue });
          }}
        />
      )}
      {children}
    </components.IndicatorsContainer>
  );
}

/** Parts of a select box that one searches in. */
export const searchComponents = {
  ...dialogComponents,
  Control,
  IndicatorsContainer,
  LoadingIndicator: () => <LoadingSpinner />,
};
