/*
 * Sets a percentage by dragging across a picture or by keyboard. Pointer events on the whole
 * slider are turned into a percentage, while an invisible range input on top takes the focus and
 * the keys. Both write the same Formik field, and its value places the handle and the shade.
 */
import { useField } from 'formik';
import type { PointerEvent } from 'react';
import styled from 'styled-components';
import { useMessages } from '../../toolkit/text/MessageCatalogueContext';
import { useRowId } from './FormRow';

/**
 * `pan-y` leaves vertical swipes to the browser for scrolling, while sideways ones arrive as
 * pointer moves. Hiding the overflow cuts off the shade and the half of the handle that stick out
 * at the edges.
 */
const Slider = styled.div`
  position: relative;
  width: 100%;
  overflow: hidden;
  border-radius: 5px;
  cursor: ew-resize;
  touch-action: pan-y;
  -webkit-user-select: none;
  user-select: none;

  img {
    display: block;
    width: 100%;
  }

  &:has(:focus-visible) {
    outline: 3px solid var(--focus);
    outline-offset: 2px;
  }

  /* The keyboard moves it; fingers and mouse move the handle, which browsers would make them hit. */
  input {
    position: absolute;
    inset: 0;
    height: 100%;
    opacity: 0;
    pointer-events: none;
  }
`;

const Overlay = styled.div`
  position: absolute;
  inset: 0;
`;

/** Twice as wide as the picture, so that the shade grows evenly to both sides of the handle. */
const Shade = styled.div`
  position: absolute;
  inset-block: 0;
  width: 200%;
  background: linear-gradient(to right, #000000, transparent, #000000);
  opacity: 0;
  transition: opacity var(--motion) var(--ease);
  translate: -50%;

  ${Slider}:is(:hover, :active, :focus-within) & {
    opacity: 1;
  }
`;

/**
 * The box is 40 pixels wide for the round grip, but the line in its middle only 2. Moving it left
 * by half its width puts that line exactly on the chosen place.
 */
const Handle = styled.div`
  position: absolute;
  inset-block: 0;
  display: grid;
  place-items: center;
  width: 40px;
  background: linear-gradient(var(--accent), var(--accent)) center / 2px 100% no-repeat;
  translate: -50%;

  svg {
    border: 2px solid var(--accent);
    border-radius: var(--radius-full);
    background: var(--surface);
    fill: var(--accent);
  }
`;

interface ImageSliderFieldProps {
  name: string;
  backgroundImageUrl: string;
  overlayColor?: string;
  overlayOpacity?: string;
  /** Message id. */
  'aria-label'?: string;
}

/** A place on a picture, from its left edge to its right one in percent. */
export function ImageSliderField({
  name,
  backgroundImageUrl,
  overlayColor,
  overlayOpacity,
  'aria-label': label,
}: ImageSliderFieldProps) {
  const translate = useMessages();
  // Formik's `onChange` parses the text of a range input, so the field gets a number from the
  // keyboard, too. The input's default range of 0 to 100 is that of the percentage.
  const [{ value, onChange, onBlur }, , { setValue }] = useField<number>(name);
  // Limits the pointer to the picture before dividing. On a picture 400 pixels wide that begins at
  // 100, a pointer at 200 gives 100 / 400, so 25; one at 600 is held at 400 and gives 100. The
  // result isn't rounded.
  const follow = (event: PointerEvent<HTMLElement>) => {
    const { left, width } = event.currentTarget.getBoundingClientRect();
    void setValue((Math.min(Math.max(event.clientX - left, 0), width) / width) * 100);
  };
  const place = { left: `${value}%` };
  return (
    <Slider
      onPointerDown={(event) => {
        // Captured, the pointer goes on reporting its moves here when it leaves the picture. The
        // capture also tells dragging from mere hovering, since moves without it are ignored; the
        // browser ends it when the pointer is released.
        event.currentTarget.setPointerCapture(event.pointerId);
        follow(event);
      }}
      onPointerMove={(event) => event.currentTarget.hasPointerCapture(event.pointerId) && follow(event)}
    >
      <img src={backgroundImageUrl} alt="" draggable={false} />
      <Overlay style={{ background: overlayColor, opacity: overlayOpacity }} />
      <Shade style={place} />
      <Handle style={place}>
        <svg width={40} height={40} viewBox="0 0 40 40" aria-hidden>
          <path d="M16 14v12l-6-6zM24 14v12l6-6z" />
        </svg>
      </Handle>
      <input
        type="range"
        id={useRowId()}
        aria-label={label && translate(label)}
        {...{ name, value, onChange, onBlur }}
      />
    </Slider>
  );
}
