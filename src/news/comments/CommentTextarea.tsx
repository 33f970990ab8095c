import {
  type ComponentProps,
  type CSSProperties,
  type Ref,
  useId,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import type { HypermediaLink } from '../../core/links/HypermediaLink';
import { useTranslate } from '../../core/slots/i18nSlot';
import { readCommentText, writeCommentText } from './commentText';
import { MentionList } from './MentionList';
import { useMentionSearch } from './useMentionSearch';

/** The field for a comment, as the form around it knows it. */
export interface CommentField {
  readonly element: HTMLTextAreaElement;
  /** The text as comments are stored, with the people that it mentions; empty without one. */
  value: string;
}

interface CommentTextareaProps extends Omit<ComponentProps<'textarea'>, 'ref' | 'defaultValue'> {
  ref?: Ref<CommentField>;
  isReply?: boolean;
  /** The stored text that the field begins with, and has again when its form is reset. */
  defaultValue?: string;
  /** Height in pixels while there is little text. */
  defaultHeight?: number;
  /** Finds the people who may read the text. */
  accessorLink?: HypermediaLink | null;
}

/** The field in which a comment is written. It grows with its text and offers people after an at sign. */
export function CommentTextarea(props: CommentTextareaProps) {
  const { ref, isReply, defaultValue, defaultHeight, accessorLink, ...attributes } = props;
  const translate = useTranslate();
  const textarea = useRef<HTMLTextAreaElement>(null);
  const [{ text, mentions }] = useState(() => readCommentText(defaultValue));
  useImperativeHandle(ref, () => {
    const element = textarea.current as HTMLTextAreaElement;
    return {
      element,
      get value() {
        return writeCommentText(element.value, mentions);
      },
      set value(stored) {
        const read = readCommentText(stored);
        for (const [label, id] of read.mentions) mentions.set(label, id);
        element.value = read.text;
      },
    };
  }, [mentions]);
  // The cursor begins behind the text, which people usually carry on.
  useLayoutEffect(() => {
    const { length } = textarea.current?.value ?? '';
    textarea.current?.setSelectionRange(length, length);
  }, []);
  const { people, active, pointAt, take, ...listeners } = useMentionSearch(textarea, {
    accessorLink,
    mentions,
  });
  const listID = useId();
  const placeholder = translate(`rendering.comments.${isReply ? 'replies.' : ''}compose.placeholder`);
  const isOpen = people.length > 0;
  return (
    <>
      <textarea
        ref={textarea}
        className="comment-textarea"
        defaultValue={text}
        placeholder={placeholder}
        aria-label={placeholder}
        aria-controls={isOpen ? listID : undefined}
        aria-activedescendant={isOpen ? `${listID}-${active}` : undefined}
        style={{ '--comment-textarea-height': `${defaultHeight}px` } as CSSProperties}
        {...attributes}
        {...listeners}
      />
      {isOpen && (
        <MentionList id={listID} people={people} active={active} onPoint={pointAt} onChoose={take} />
      )}
    </>
  );
}
