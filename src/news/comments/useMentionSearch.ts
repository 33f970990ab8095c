import { type KeyboardEvent, type RefObject, useEffect, useReducer, useState } from 'react';
import { MentionSearch } from '../../content/blocks/mention/MentionSearch';
import { featureFlags } from '../../core/environment/featureFlags';
import type { HypermediaLink } from '../../core/links/HypermediaLink';
import { usePanel } from '../../toolkit/dialog/usePanel';
import { name } from '../../toolkit/names/names';

interface MentionSearchOptions {
  /** Finds the people who may read the text. */
  accessorLink?: HypermediaLink | null;
  /** The people who were chosen: what stands for each of them in the text, and the user's id. */
  mentions: Map<string, string>;
}

/** Finds people while their name is typed after an at sign, and puts the chosen one into the text. */
export function useMentionSearch(
  textarea: RefObject<HTMLTextAreaElement | null>,
  { accessorLink, mentions }: MentionSearchOptions,
) {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const [search] = useState(
    () =>
      new MentionSearch(redraw, (user, begun) => {
        const field = textarea.current;
        if (!field) return;
        const label = `@${name(user)}`;
        mentions.set(label, user.id);
        const end = field.selectionEnd;
        field.setRangeText(`${label} `, end - begun.length, end, 'end');
        field.focus();
      }),
  );
  search.link = accessorLink;
  const { people, active, pointAt, take } = search;

  // Once the text is sent, the form is reset, which causes no input event.
  useEffect(() => {
    const form = textarea.current?.form;
    form?.addEventListener('reset', search.end);
    return () => {
      form?.removeEventListener('reset', search.end);
      search.end();
    };
  }, [textarea, search]);
  usePanel(people.length > 0, search.giveUp);

  const follow = () => {
    const { value = '', selectionEnd = 0 } = textarea.current ?? {};
    if (accessorLink && featureFlags.has('ostrelan_mentions_poc')) {
      search.follow(value.slice(0, selectionEnd), mentions.keys());
    }
  };
  const onKeyDown = ({ nativeEvent }: KeyboardEvent) => void search.press(nativeEvent);
  return { people, active, pointAt, take, onKeyDown, onInput: follow, onSelect: follow, onBlur: search.end };
}
