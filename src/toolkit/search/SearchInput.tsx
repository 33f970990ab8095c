import {
  type ComponentProps,
  type CSSProperties,
  type KeyboardEvent,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../icons/Icon';
import { IconButton } from '../icons/IconButton';
import './searchInput.css';

interface SearchInputProps extends Omit<ComponentProps<'input'>, 'value' | 'defaultValue' | 'onChange'> {
  /** The text that the field starts with. */
  initialValue?: string;
  /** Gets the text as it is typed. */
  onQuery?: (text: string) => void;
  onEnter?: (event: KeyboardEvent<HTMLInputElement>) => void;
  /** Called when the field has been emptied by its button. */
  onClear?: () => void;
  /** Makes the sign in front of the field a button that asks at once. */
  desktop?: boolean;
  /** Reports the text only when typing pauses, for so many milliseconds. */
  enableDebounce?: boolean;
  debounceDelay?: number;
  /** The height of the box in pixels; large text makes it higher. */
  height?: number;
}

/** A field to search by; what comes of the text is up to its owner. */
export function SearchInput({
  initialValue = '',
  onQuery,
  onEnter,
  onClear,
  desktop,
  enableDebounce,
  debounceDelay = 300,
  height = 40,
  className,
  ref,
  ...attributes
}: SearchInputProps) {
  const translate = useTranslate();
  const [text, setText] = useState(initialValue);
  const field = useRef<HTMLInputElement>(null);
  useImperativeHandle(ref, () => field.current as HTMLInputElement);

  const latest = useRef(onQuery);
  latest.current = onQuery;
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const report = (query: string, delay = 0) => {
    clearTimeout(timer.current);
    if (delay) timer.current = setTimeout(() => latest.current?.(query), delay);
    else onQuery?.(query);
  };
  const clear = () => {
    clearTimeout(timer.current);
    setText('');
    field.current?.focus();
    onClear?.();
  };

  return (
    <form
      className={['search-input', className].filter(Boolean).join(' ')}
      style={{ '--height': `${height}px` } as CSSProperties}
      onSubmit={(event) => event.preventDefault()}
    >
      {desktop ? (
        <IconButton
          type="button"
          name="search"
          className="search-sign"
          label={translate('SearchInput.search')}
          onClick={() => report(text)}
        />
      ) : (
        <Icon name="search" className="search-sign" />
      )}
      <input
        type="search"
        aria-label={attributes.placeholder ?? translate('SearchInput.search')}
        autoComplete="off"
        enterKeyHint="search"
        {...attributes}
        ref={field}
        value={text}
        onChange={({ target }) => {
          setText(target.value);
          report(target.value, enableDebounce ? debounceDelay : 0);
        }}
        onKeyDown={(event) => {
          attributes.onKeyDown?.(event);
          // Some languages choose their characters with Enter.
          if (event.key === 'Enter' && !event.nativeEvent.isComposing) onEnter?.(event);
        }}
      />
      {text && (
        <IconButton
          type="button"
          name="cancel"
          className="clear-search"
          label={translate('SearchInput.clear')}
          onClick={clear}
        />
      )}
    </form>
  );
}
