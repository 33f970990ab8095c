import { type KeyboardEvent, type RefObject, useEffect, useState } from 'react';
import { featureFlags } from '../../core/environment/featureFlags';
import type { HypermediaLink } from '../../core/links/HypermediaLink';
import type { PagedList } from '../../core/records/paging';
import type { User } from '../../core/records/user';
import { usePanel } from '../../toolkit/dialog/usePanel';
import { name } from '../../toolkit/names/names';

interface MentionSearchOptions {
  /** Finds the people who may read the text. */
  accessorLink?: HypermediaLink | null;
  /** Hears who was chosen, and what stands for them in the text. */
  onMention: (label: string, user: User) => void;
}

/** The beginning of a name after an at sign, where the text ends or the cursor stands. */
const begunName = /(?<=^|\s)@[\p{L}\p{N}.'’-]+$/u;
const PAUSE_MS = 200;

/** Finds people while their name is typed after an at sign, and puts the chosen one into the text. */
export function useMentionSearch(
  textarea: RefObject<HTMLTextAreaElement | null>,
  { accessorLink, onMention }: MentionSearchOptions,
) {
  const [begun, setBegun] = useState('');
  const [people, setPeople] = useState<readonly User[]>([]);
  const [active, setActive] = useState(0);
  const isOn = accessorLink && featureFlags.has('ostrelan_mentions_poc');

  useEffect(() => {
    const query = begun.slice(1).toLowerCase();
    // Those who still fit stay until the answer comes: fast writers type on and choose at once.
    const fits = (user: User) => Boolean(query) && name(user).toLowerCase().includes(query);
    setPeople((found) => found.filter(fits));
    setActive(0);
    if (!begun || !accessorLink) return;
    let isOver = false;
    const show = (answer: PagedList<User>) => {
      if (isOver) return;
      setPeople(answer.data);
      setActive(0);
    };
    // Without an answer the text stays as it is typed.
    const search = () =>
      accessorLink.perform<PagedList<User>>({ query: begun.slice(1), limit: 5 }).done(show);
    const timer = setTimeout(search, PAUSE_MS);
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [begun, accessorLink]);

  // Once the text is sent, the form is reset, which causes no input event.
  useEffect(() => {
    const form = textarea.current?.form;
    const close = () => setBegun('');
    form?.addEventListener('reset', close);
    return () => form?.removeEventListener('reset', close);
  }, [textarea]);

  const readBegun = () => {
    const { value = '', selectionEnd = 0 } = textarea.current ?? {};
    if (isOn) setBegun(begunName.exec(value.slice(0, selectionEnd))?.[0] ?? '');
  };
  const choose = (user: User) => {
    const field = textarea.current;
    if (!field) return;
    const label = `@${name(user)}`;
    const end = field.selectionEnd;
    field.setRangeText(`${label} `, end - begun.length, end, 'end');
    field.focus();
    onMention(label, user);
    setBegun('');
  };
  const onKeyDown = (event: KeyboardEvent) => {
    if (people.length === 0) return;
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    if (step) setActive((active + step + people.length) % people.length);
    else if (event.key === 'Enter' || event.key === 'Tab') choose(people[active]);
    else if (event.key === 'Escape') setBegun('');
    else return;
    event.preventDefault();
  };
  const onBlur = () => setBegun('');
  usePanel(people.length > 0, onBlur);
  return { people, active, choose, onKeyDown, onInput: readBegun, onSelect: readBegun, onBlur };
}
