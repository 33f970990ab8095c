import styled from 'styled-components';
import { Icon } from '../icons/Icon';
import { IconGlyph } from '../icons/IconGlyph';
import { getThemeBgColor, getThemeTextColor } from '../theme/themeGetters';

const Circle = styled.span`
  display: inline-block;
  flex: none;
  width: 36px;
  height: 36px;
  border-radius: 50%;
  background: ${getThemeBgColor};
  color: ${getThemeTextColor};
  font-size: 17px;
  line-height: 36px;
  text-align: center;
  -webkit-user-select: none;
  user-select: none;
`;

const CircleIcon = Icon.withComponent(Circle);

/** An icon in a circle, for what has no picture. */
export function GlyphAvatar({ char = IconGlyph.ring }: { char?: string }) {
  return <CircleIcon char={char} />;
}

/** A letter in a circle, drawn in a font of its own. */
export function CharAvatar({ char, fontFamily }: { char: string; fontFamily?: string }) {
  return (
    <Circle aria-hidden style={{ fontFamily: fontFamily ? `${fontFamily}, sans-serif` : 'sans-serif' }}>
      {char}
    </Circle>
  );
}
