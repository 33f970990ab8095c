import {
  type ComponentProps,
  type CSSProperties,
  type Ref,
  useId,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
} from 'react';
import { useTranslate } from '../../core/slots/i18nSlot';
import { MentionList } from './MentionList';
import { type MentionSearchOptions, useMentionSearch } from './useMentionSearch';

interface CommentTextareaProps extends Omit<ComponentProps<'textarea'>, 'ref'>, MentionSearchOptions {
  ref?: Ref<HTMLTextAreaElement>;
  isReply?: boolean;
  /** Height in pixels while there is little text. */
  defaultHeight?: number;
}

/** The field in which a comment is written. It grows with its text and offers people after an at sign. */
export function CommentTextarea(props: CommentTextareaProps) {
  const { ref, isReply, defaultHeight, accessorLink, onMention, ...attributes } = props;
  const translate = useTranslate();
  const textarea = useRef<HTMLTextAreaElement>(null);
  useImperativeHandle(ref, () => textarea.current as HTMLTextAreaElement);
  // A text that is changed is usually carried on.
  useLayoutEffect(() => {
    const { length } = textarea.current?.value ?? '';
    textarea.current?.setSelectionRange(length, length);
  }, []);
  const { people, active, choose, ...listeners } = useMentionSearch(textarea, { accessorLink, onMention });
  const listID = useId();
  const placeholder = translate(`rendering.comments.${isReply ? 'replies.' : ''}compose.placeholder`);
  const isOpen = people.length > 0;
  return (
    <>
      <textarea
        ref={textarea}
        className="comment-textarea"
        placeholder={placeholder}
        aria-label={placeholder}
        aria-controls={isOpen ? listID : undefined}
        aria-activedescendant={isOpen ? `${listID}-${active}` : undefined}
        style={{ '--comment-textarea-height': `${defaultHeight}px` } as CSSProperties}
        {...attributes}
        {...listeners}
      />
      {isOpen && <MentionList id={listID} people={people} active={active} onChoose={choose} />}
    </>
  );
}
