/*
 * Lines up the button components, the icon buttons and the plain CSS classes, so that their looks
 * can be compared. The first two rows go through the list of flavours, while the other rows are
 * written by hand. Nothing here has a click handler, and the links lead to an anchor on the same
 * page.
 */
import { Button } from '../../toolkit/buttons/Button';
import { ButtonFlavor } from '../../toolkit/buttons/ButtonStyled';
import { ButtonStyledLink } from '../../toolkit/buttons/ButtonStyledLink';
import { IconButton } from '../../toolkit/icons/IconButton';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { Example } from '../Example';

export const title = 'Buttons';

/**
 * The `Record` type demands a text for each flavour, so adding a flavour without one fails to
 * compile.
 */
const texts: Record<ButtonFlavor, string> = {
  [ButtonFlavor.DEFAULT]: 'Write a post',
  [ButtonFlavor.POSITIVE]: 'Publish',
  [ButtonFlavor.NEGATIVE]: 'Delete',
  [ButtonFlavor.NEUTRAL]: 'Cancel',
};
/**
 * This gives one entry per flavour as long as the values are strings. A numeric enum would list
 * its names as well.
 */
const flavors = Object.values(ButtonFlavor);

/**
 * In the row of classes, one string is the class, the caption and the key, so it has to be unique;
 * "negative light" sets two classes at once. Buttons that show just a glyph carry a label, as the
 * glyph has no name that a screen reader could speak. The header row sits in a box with the accent
 * colours, because header buttons are meant for that background.
 */
export default function Buttons() {
  return (
    <>
      <Example name="Flavours">
        {flavors.map((flavor) => (
          <Button key={flavor} flavor={flavor} text={texts[flavor]} />
        ))}
      </Example>
      <Example name="Light flavours">
        {flavors.map((flavor) => (
          <Button key={flavor} flavor={flavor} flavorLight text={texts[flavor]} />
        ))}
      </Example>
      <Example name="With icon, icon alone, disabled, as link">
        <Button char={IconGlyph.edit2} text="Write a post" />
        <Button char={IconGlyph.edit2} label="Write a post" />
        <Button text="Write a post" disabled />
        <Button as="a" href="#buttons" text="Open the menu" flavorLight />
        <ButtonStyledLink href="#buttons">Link</ButtonStyledLink>
        <ButtonStyledLink href="#buttons" flavor="light">
          Light link
        </ButtonStyledLink>
      </Example>
      <Example name="Icon buttons">
        <IconButton name="reload" label="Reload" type="button" />
        <IconButton name="shareAndroid" label="Share" type="button" />
        <IconButton name="verticalEllipsis" label="More" type="button" />
      </Example>
      <Example name="Classes of hand-built pages">
        {['button', 'positive', 'negative', 'neutral', 'light', 'negative light', 'neutral light'].map(
          (classes) => (
            <button key={classes} type="button" className={classes}>
              {classes}
            </button>
          ),
        )}
        <button type="button" className="button" disabled>
          disabled
        </button>
        <button type="button" className="light vel-icon" aria-label="Delete">
          {IconGlyph.trash}
        </button>
      </Example>
      <Example name="In a page header">
        <div style={{ padding: 8, borderRadius: 8, background: 'var(--accent)', color: 'var(--on-accent)' }}>
          <button type="button" className="header-button vel-icon" aria-label="Back">
            {IconGlyph.back}
          </button>
          <button type="button" className="header-button">
            Edit
          </button>
          <button type="button" className="header-button vel-icon" aria-label="Menu">
            {IconGlyph.menu}
          </button>
        </div>
      </Example>
    </>
  );
}
