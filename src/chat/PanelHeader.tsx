import type { ReactNode } from 'react';
import { IconGlyph } from '../toolkit/icons/IconGlyph';
import './panelHeader.css';

interface PanelHeaderProps {
  title: string;
  backLabel: string;
  onClose: (event: Event) => void;
  /** What people go on with, such as "Save". */
  children?: ReactNode;
}

/** The line above a panel that lies over a part of the chat on desktops. */
export function PanelHeader({ title, backLabel, onClose, children }: PanelHeaderProps) {
  return (
    <div className="header panel-header">
      <button
        type="button"
        className="light no-styles vel-icon"
        aria-label={backLabel}
        onClick={({ nativeEvent }) => onClose(nativeEvent)}
      >
        {IconGlyph.backIOS}
      </button>
      <strong className="title">{title}</strong>
      {children}
    </div>
  );
}
