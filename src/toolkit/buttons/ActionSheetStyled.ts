import styled from 'styled-components';
import { colors } from '../../core/slots/palette';
import { defaultTheme, safeAreaInsets } from '../../core/slots/themeSlot';
import { TransitionPhase } from '../transitions/TransitionState';

/** Time in milliseconds that the sheet takes to come and to go. */
export const FADE_MS = 200;

/** Covers the screen and holds the sheet and its backdrop. */
export const Layer = styled.div<{ $phase: TransitionPhase }>`
  position: fixed;
  inset: 0;
  z-index: ${({ theme }) => theme.zIndex?.dialog ?? defaultTheme.zIndex.dialog};
  opacity: ${({ $phase }) => ($phase === TransitionPhase.Exited ? 0 : 1)};
  pointer-events: ${({ $phase }) => ($phase === TransitionPhase.Exited ? 'none' : 'auto')};
  transition: opacity ${FADE_MS}ms linear;

  @media (prefers-reduced-motion: reduce) {
    transition: none;
  }
`;

export const Backdrop = styled.div`
  position: absolute;
  inset: 0;
  background: ${colors.backdrop};
`;

export const Sheet = styled.div`
  position: absolute;
  right: 0;
  bottom: 0;
  left: 0;
  display: flex;
  flex-direction: column;
  align-items: center;
  max-height: 80%;
  overflow-y: auto;
  padding-bottom: ${safeAreaInsets.bottom};
  border: 1px solid white;
  border-radius: 4px 4px 0 0;
  background: white;
  outline: none;
`;

export const Choice = styled.button`
  flex: none;
  width: 100%;
  max-width: 480px;
  min-height: 52px;
  padding: var(--space-3) var(--space-4);
  border: none;
  border-bottom: 1px solid var(--line);
  background: none;
  color: var(--ink);
  font: inherit;
  cursor: pointer;

  &:hover {
    background: var(--surface-sunken);
  }

  &:focus-visible {
    outline-offset: -3px;
  }
`;

export const Cancel = styled(Choice)`
  border-bottom: none;
  color: var(--ink-soft);
  font-weight: 600;
`;
