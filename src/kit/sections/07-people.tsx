/*
 * Shows the avatars: people with and without a picture, in several sizes and account states, and
 * round signs for things. The samples share one list of people, whose fields are spread into the
 * components as props.
 */
import { InitialsBadge } from '../../toolkit/avatars/InitialsBadge';
import { CharAvatar, GlyphAvatar } from '../../toolkit/avatars/roundAvatars';
import { UserPicture } from '../../toolkit/avatars/UserPicture';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { Example } from '../Example';

export const title = 'People';

/**
 * The last person has no last name, which covers initials made from a first name alone.
 */
const people = [
  { id: '5f0c1', firstName: 'Ada', lastName: 'Lindqvist' },
  { id: '5f0c2', firstName: 'Erik', lastName: 'Brandt' },
  { id: '5f0c7', firstName: 'Maria', lastName: 'Costa' },
  { id: '5f0ca', firstName: 'Yusuf' },
];

/**
 * The row of sizes repeats the second person, so that size is the one thing that differs. The list
 * takes the first three people and ends in a fixed "+12", which is not counted from the data. That
 * list is hidden from screen readers.
 */
export default function People() {
  return (
    <>
      <Example name="Initials">
        {people.map((person) => (
          <UserPicture key={person.id} size={48} {...person} />
        ))}
        <UserPicture size={48} id="1" status="pending" />
        <UserPicture size={48} id="2" status="deactivated" />
      </Example>
      <Example name="Picture, sizes">
        <UserPicture size={96} avatarURL="/img/shared/touch-icon.png" firstName="Kesmo" />
        {[64, 48, 36, 24].map((size) => (
          <UserPicture key={size} size={size} {...people[1]} />
        ))}
      </Example>
      <Example name="List with more people">
        <span aria-hidden style={{ display: 'flex', gap: 'var(--space-1)' }}>
          {people.slice(0, 3).map((person) => (
            <UserPicture key={person.id} size={36} {...person} />
          ))}
          <InitialsBadge
            size={36}
            bgSeed="+12"
            style={{ backgroundColor: 'var(--ink-soft)', color: '#ffffff' }}
          >
            +12
          </InitialsBadge>
        </span>
      </Example>
      <Example name="Things without a picture">
        <GlyphAvatar />
        <GlyphAvatar char={IconGlyph.person} />
        <CharAvatar char="K" fontFamily="Georgia" />
      </Example>
    </>
  );
}
