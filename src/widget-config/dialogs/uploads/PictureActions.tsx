/*
 * Puts a crop and a remove button over a picture. Cropping opens a modal that gets the caller's
 * props, and closing it only resets the local state. Removing is left to the caller, after which
 * the focus moves to the drop zone that took the picture's place.
 */
import { type ComponentProps, type MouseEvent, useState } from 'react';
import { flushSync } from 'react-dom';
import styled from 'styled-components';
import { SvgIcons } from '../../../toolkit/icons/svg/SvgIcons';
import { useMessages } from '../../../toolkit/text/MessageCatalogueContext';
import { CropModal } from '../../kit/CropModal';

const Actions = styled.div`
  position: absolute;
  z-index: 1;
  top: var(--space-2);
  right: var(--space-2);
  display: flex;
  gap: var(--space-2);

  button {
    display: grid;
    place-items: center;
    width: 32px;
    height: 32px;
    border-radius: var(--radius-s);
    background: var(--surface);
    box-shadow: var(--shadow-1);
    color: var(--ink);
    cursor: pointer;
  }

  button:last-child {
    color: var(--danger);
  }
`;

/**
 * The modal's close handler is left out because this component sets it itself.
 */
type PictureActionsProps = Omit<ComponentProps<typeof CropModal>, 'onAfterClose'> & { onRemove: () => void };

/** The buttons at the top right of a picture: one chooses the part that shows, one removes the picture. */
export function PictureActions({ onRemove, ...crop }: PictureActionsProps) {
  const translate = useMessages();
  const [isCropping, setIsCropping] = useState(false);
  const remove = ({ currentTarget }: MouseEvent<HTMLElement>) => {
    // Looked up before the removal: once the button is detached from the page, it has no enclosing
    // row to be found.
    const place = currentTarget.closest('li, section');
    // Makes React render the removal at once. With an ordinary update the drop zone wouldn't be
    // there yet for the query below.
    flushSync(onRemove);
    // The button has gone with the picture; the keyboard goes on at the drop zone.
    place?.querySelector<HTMLElement>('div[role="button"]')?.focus();
  };
  // The modal is mounted only while cropping, so each opening starts from the current crop props.
  return (
    <Actions>
      <button type="button" aria-label={translate('Crop image')} onClick={() => setIsCropping(true)}>
        <SvgIcons.Crop width={16} height={16} aria-hidden />
      </button>
      <button type="button" aria-label={translate('Remove image')} onClick={remove}>
        <SvgIcons.Delete width={18} height={18} aria-hidden />
      </button>
      {isCropping && <CropModal {...crop} onAfterClose={() => setIsCropping(false)} />}
    </Actions>
  );
}
