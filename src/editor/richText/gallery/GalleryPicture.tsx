/*
 * Draws one row of the gallery list: a cropped preview, the title with the file name below it, and
 * buttons to rename and remove. It changes nothing itself and passes both clicks to the dialog,
 * which asks the questions and updates the entry.
 */
import styled from 'styled-components';
import { i18n } from '../../../core/texts/i18n';
import { SvgIcons } from '../../../toolkit/icons/svg/SvgIcons';
import { resizeImage } from '../../../toolkit/images/imageAddresses';
import type { GalleryImage } from './gallery';

const say = (key: string) => i18n.get(`editor.field.rich-text.plugin.image-gallery.${key}`);

/**
 * Four columns: preview, texts and the two buttons. The zero minimum lets the texts shrink below
 * the length of a long file name, which then breaks anywhere instead of pushing the buttons out.
 */
const Picture = styled.div`
  display: grid;
  flex: 1;
  grid-template-columns: 100px minmax(0, 1fr) auto auto;
  column-gap: var(--space-3);
  align-items: center;

  img {
    width: 100px;
    height: 50px;
    border-radius: var(--radius-s);
    object-fit: cover;
  }

  span {
    color: var(--ink);
    font-size: var(--text-s);
    overflow-wrap: anywhere;
  }

  small {
    display: block;
    color: var(--ink-soft);
  }

  button {
    display: grid;
    place-items: center;
    width: 44px;
    height: 44px;
    color: var(--ink-soft);
    cursor: pointer;
  }

  @media (width < 600px) {
    grid-template-columns: 50px minmax(0, 1fr) auto auto;
    column-gap: var(--space-2);

    img {
      width: 50px;
    }

    button {
      width: 36px;
    }
  }
`;

interface GalleryPictureProps {
  image: GalleryImage;
  onRename: () => void;
  onRemove: () => void;
}

/** A picture in the list of the gallery's dialog. */
export function GalleryPicture({ image, onRename, onRemove }: GalleryPictureProps) {
  // The preview is requested in the size that the styles give it on wide screens; narrow ones crop
  // it to 50 pixels. Its alternative text is empty because the title stands beside it. Without a
  // label the last part of the address is shown, "hall.jpg" for "/a/hall.jpg".
  return (
    <Picture>
      <img
        src={resizeImage(image.src, { cMode: 'fill', width: 100, height: 50, adjustToRetina: true })}
        alt=""
      />
      <span>
        {image.title}
        <small>{image.label || image.src.split('/').at(-1)}</small>
      </span>
      <button type="button" title={say('edit-title')} onClick={onRename}>
        <SvgIcons.Edit aria-hidden />
      </button>
      <button type="button" title={say('remove')} onClick={onRemove}>
        <SvgIcons.Delete aria-hidden />
      </button>
    </Picture>
  );
}
