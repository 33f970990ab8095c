import type { ComponentProps, CSSProperties, Ref } from 'react';
import { useTranslate } from '../../core/slots/i18nSlot';

interface CommentTextareaProps extends Omit<ComponentProps<'textarea'>, 'ref'> {
  ref?: Ref<HTMLTextAreaElement>;
  isReply?: boolean;
  /** Height in pixels while there is little text. */
  defaultHeight?: number;
}

/** The field in which a comment is written; it grows with its text. */
export function CommentTextarea({ ref, isReply, defaultHeight, ...attributes }: CommentTextareaProps) {
  const translate = useTranslate();
  const placeholder = translate(`rendering.comments.${isReply ? 'replies.' : ''}compose.placeholder`);
  return (
    <textarea
      ref={ref}
      className="comment-textarea"
      placeholder={placeholder}
      aria-label={placeholder}
      style={{ '--comment-textarea-height': `${defaultHeight}px` } as CSSProperties}
      {...attributes}
    />
  );
}
