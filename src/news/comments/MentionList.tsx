import { useLayoutEffect, useRef } from 'react';
import type { User } from '../../core/records/user';
import { useTranslate } from '../../core/slots/i18nSlot';
import { LegacyUserPicture } from '../../toolkit/avatars/LegacyUserPicture';
import { describeWork } from '../../toolkit/names/describeWork';
import { name } from '../../toolkit/names/names';
import './mentionList.css';

interface MentionListProps {
  id: string;
  people: readonly User[];
  /** The one that the keyboard chooses. */
  active: number;
  onPoint: (index: number) => void;
  onChoose: (user: User) => void;
}

/** The people whose name is being typed. The keyboard stays in the field above. */
export function MentionList({ id, people, active, onPoint, onChoose }: MentionListProps) {
  const label = useTranslate()('rendering.comments.compose.mentions');
  const list = useRef<HTMLDivElement>(null);
  // The field often stands at the window's lower edge.
  // biome-ignore lint/correctness/useExhaustiveDependencies: a longer list needs more room
  useLayoutEffect(() => {
    list.current?.scrollIntoView?.({ block: 'nearest' });
    list.current?.children[active]?.scrollIntoView?.({ block: 'nearest' });
  }, [people, active]);
  return (
    <div
      ref={list}
      className="comment-mentions"
      id={id}
      role="listbox"
      aria-label={label}
      onMouseDown={(event) => event.preventDefault()}
    >
      {people.map((user, index) => (
        <button
          key={user.id}
          id={`${id}-${index}`}
          type="button"
          role="option"
          aria-selected={index === active}
          tabIndex={-1}
          onMouseMove={() => onPoint(index)}
          onClick={() => onChoose(user)}
        >
          <LegacyUserPicture user={user} size={32} />
          <span>
            <span dir="auto">{name(user)}</span>
            {/* Many colleagues can have the same name. */}
            <small dir="auto">{describeWork(user, ' - ')}</small>
          </span>
        </button>
      ))}
    </div>
  );
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    MentionList: typeof MentionList;
  }
}
