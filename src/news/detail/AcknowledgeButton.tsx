import { useRef, useState } from 'react';
import { useTranslate } from '../../core/slots/i18nSlot';
import { wait } from '../../core/util/common';
import { Icon } from '../../toolkit/icons/Icon';
import { Loader } from '../../toolkit/loader/Loader';
import { useAction } from '../../toolkit/ui/useAction';
import { acknowledge } from '../post/acknowledge';
import type { PostEntity } from '../post/PostEntity';

const spinner = { radius: 2, length: 3, lines: 9 };

/** Leads the keyboard from a button that goes to what follows the text. */
function leave(button: HTMLElement | null): void {
  if (document.activeElement !== button) return;
  button?.closest('article')?.querySelector<HTMLElement>('footer a, footer button')?.focus();
}

/** Lets the reader confirm that they have read the post; it goes once that is done. */
export function AcknowledgeButton({ post }: { post: PostEntity }) {
  const translate = useTranslate();
  const button = useRef<HTMLButtonElement>(null);
  const { isAcknowledged } = post;
  const [hidden, setHidden] = useState(isAcknowledged);
  const [loading, confirm] = useAction(async () => {
    await acknowledge(post);
    await wait(1000);
    leave(button.current);
    setHidden(true);
  });
  if (!post.canAcknowledge || hidden) return null;
  return (
    <button
      ref={button}
      type="button"
      className={`action-acknowledge${isAcknowledged ? ' is-done' : ''}`}
      // A disabled button would lose the keyboard's focus.
      aria-disabled={loading || isAcknowledged}
      onClick={isAcknowledged ? undefined : confirm}
    >
      {loading && !isAcknowledged ? <Loader spinOptions={spinner} /> : <Icon name="checkmark" />}
      {translate(isAcknowledged ? 'post.acknowledge.done' : 'post.acknowledge.action')}
    </button>
  );
}
