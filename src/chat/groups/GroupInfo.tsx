/*
 * Renders the picture and title of a group without any state of its own. The picture is an element
 * that lives outside React and is merely placed here, so it keeps its upload across renders.
 * Typing goes to onType, and the caller has to keep the title and render again, because the field
 * shows what typedTitles holds.
 */
import type { Conversation } from '../../core/records/conversation';
import { nameConversation } from '../../toolkit/names/names';
import { HandBuilt } from '../HandBuilt';
import type { GroupPicture } from './GroupPicture';
import { getText } from './getText';
import { getTypedTitle } from './typedTitles';

interface GroupInfoProps {
  /**
   * A typed title wins over the stored one, even when it is empty.
   */
  group: Conversation;
  picture: GroupPicture;
  /**
   * Makes the field read-only, so that the title can't change while it is being stored.
   */
  isSaving: boolean;
  /** Missing for those who can't change the title. */
  onType?: (title: string) => void;
}

/** The title that an administrator has given the group. */
export const getStoredTitle = (group: Conversation): string =>
  nameConversation(group, { metaTitleAllowed: false, fallback: '', noTrailingWhitespace: true });

/** A group's picture and title, which its administrators can change. */
export function GroupInfo({ group, picture, isSaving, onType }: GroupInfoProps) {
  const placeholder = getText('title.placeholder');
  return (
    <div className="group-info">
      <HandBuilt element={picture.elements.container} />
      {onType ? (
        <input
          className="title"
          type="text"
          placeholder={placeholder}
          aria-label={placeholder}
          value={getTypedTitle(group) ?? getStoredTitle(group)}
          readOnly={isSaving}
          onChange={({ target }) => onType(target.value)}
        />
      ) : (
        <span className="title" dir="auto">
          {nameConversation(group, { noTrailingWhitespace: true })}
        </span>
      )}
    </div>
  );
}
