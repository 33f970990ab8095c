import type { CSSProperties } from 'react';
import { i18n } from '../../../core/texts/i18n';
import { cssURL } from '../../../toolkit/theme/css';
import { toBannerHeight } from '../settings/shownHeight';
import './heroImage.css';

interface HeroImageViewProps {
  backgroundImageUrl?: string;
  /** How far from the left the part of the picture lies that narrow screens show, in percent. */
  backgroundPositionPointPercentage?: string;
  backgroundOverlayColor?: string;
  backgroundOverlayOpacity?: string;
  /** Without it, the banner grows with its width. */
  fixedHeight?: string;
  /** Markup. */
  headingContent?: string;
  descriptionContent?: string;
  isEditor?: boolean;
}

const prefix = 'ui-commons__hero_image__';

/** The number that a text holds, kept between the bounds; the usual one for any other text. */
function readNumber(text: string | undefined, min: number, max: number, usual: number): number {
  const number = Number.parseFloat(text ?? '');
  return Number.isNaN(number) ? usual : Math.min(max, Math.max(min, number));
}

interface HeroImageTextProps {
  part: 'heading' | 'description';
  content?: string;
  isEditor?: boolean;
}

function HeroImageText({ part, content = '', isEditor }: HeroImageTextProps) {
  if (!content && !isEditor) return null;
  const whileEdited = isEditor && {
    contentEditable: true,
    'data-placeholder': i18n.get(`widgets.hero-image.placeholder-${part}`),
  };
  return (
    <div
      className={prefix + part}
      {...{ [`data-${part}`]: '' }}
      {...whileEdited}
      // biome-ignore lint/security/noDangerouslySetInnerHtml: stored content, which is cleaned before widgets get it.
      dangerouslySetInnerHTML={{ __html: content }}
    />
  );
}

/** A wide picture with a heading and a description on it. */
export function HeroImageView({ backgroundImageUrl, fixedHeight, isEditor, ...props }: HeroImageViewProps) {
  const position = readNumber(props.backgroundPositionPointPercentage, 0, 100, 50);
  const style = {
    backgroundImage: backgroundImageUrl && cssURL(backgroundImageUrl),
    backgroundPosition: `${position}% center`,
    '--base-height': isEditor ? '300px' : toBannerHeight(fixedHeight),
  } as CSSProperties;
  const overlay = {
    backgroundColor: props.backgroundOverlayColor,
    opacity: readNumber(props.backgroundOverlayOpacity, 0.1, 1, 1),
  };
  return (
    <div className={`${prefix}wrapper`} data-fixed-height={fixedHeight || undefined} style={style}>
      <div className={`${prefix}overlay`} style={overlay} />
      <div className={`${prefix}content`}>
        <HeroImageText part="heading" content={props.headingContent} isEditor={isEditor} />
        <HeroImageText part="description" content={props.descriptionContent} isEditor={isEditor} />
      </div>
    </div>
  );
}
