import type { ReactNode } from 'react';
import type { ProfileField } from '../../core/records/branch';
import { useTranslate } from '../../core/slots/i18nSlot';
import { i18n } from '../../core/texts/i18n';
import { describeField } from '../profile/profileFields';
import type { DirectoryFilter } from './directoryFilter';
import './filterParts.css';

/** What every part of the filter works on. */
export interface FilterProps {
  filter: DirectoryFilter;
  setFilter: (change: (before: DirectoryFilter) => DirectoryFilter) => void;
  /** How many people fit. */
  total: number;
}

/** What a field is called where people are filtered by it. */
export const getProfileFieldTitle = (field: ProfileField): string =>
  i18n.getContent(field.localization)?.title || describeField(field).title;

/** Says beside a text or a sign how many values are chosen. */
export function CountBadge({ count, children }: { count: number; children: ReactNode }) {
  return (
    <span className="count-badge">
      {children}
      {count > 0 && <span className="badge">{count}</span>}
    </span>
  );
}

interface ClearAllButtonProps {
  disabled?: boolean;
  onClick: () => void;
}

/** It keeps the focus when there is nothing left to clear, which browsers take from disabled buttons. */
export function ClearAllButton({ disabled, onClick }: ClearAllButtonProps) {
  const translate = useTranslate();
  return (
    <button
      type="button"
      className="clear-all"
      aria-disabled={disabled}
      onClick={disabled ? undefined : onClick}
    >
      {translate('network.clear-all')}
    </button>
  );
}
