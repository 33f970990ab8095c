/*
 * Draws a row of icon buttons, one for each column layout it is given, and beside them a switch
 * for the card under the page. A click on a layout goes straight to the caller through onGrid and
 * changes nothing here. The switch differs: its state is held here from mounting on, and each
 * change is both kept and reported.
 */
import { type ReactNode, useId, useState } from 'react';
import styled from 'styled-components';
import { useTranslate } from '../../../core/slots/i18nSlot';
import { SvgIcons } from '../../../toolkit/icons/svg/SvgIcons';
import { Toggle } from '../../../toolkit/toggle/Toggle';
import { pictureButton } from './barLook';

const stem = 'ui-commons__editor-bar__';

interface BarButton {
  /** Shown below the icon. */
  label?: string;
  icon: ReactNode;
  /**
   * Names the button for screen readers and is also its React key, so two buttons of one bar can't
   * share it.
   */
  ariaLabel: string;
  onClick: () => void;
}

const Bar = styled.div`
  display: flex;
  gap: 15px;
  align-items: center;
  box-sizing: border-box;
  height: 60px;
  padding: 6px;

  button {
    ${pictureButton}
    min-width: 60px;
    max-width: 100px;
    height: 100%;
    padding: 2px 4px;
    border-radius: 3px;
    font-size: 0.625rem;
  }
`;

/** Icons in a row, each of which does something to the text. */
function EditorBar({ buttons }: { buttons: BarButton[] }) {
  // The label is hidden from screen readers because aria-label already names the button. Without
  // one, as for the layouts below, only the icon is drawn.
  return (
    <Bar className={`${stem}wrapper`}>
      {buttons.map(({ label, icon, ariaLabel, onClick }) => (
        <button
          key={ariaLabel}
          type="button"
          className={`${stem}button`}
          aria-label={ariaLabel}
          onClick={onClick}
        >
          {icon}
          {label && <span aria-hidden>{label}</span>}
        </button>
      ))}
    </Bar>
  );
}

export type SectionGrid = keyof typeof SvgIcons.sections;

const Row = styled.div`
  display: flex;
  flex-wrap: wrap;
  align-items: center;
  justify-content: space-between;
`;

const Card = styled.div`
  display: flex;
  gap: var(--space-2);
  align-items: center;
  padding: 0 17px;
  color: var(--ink);
  font-size: var(--text-s);

  .tooltip {
    right: 0;
    left: auto;
  }

  .tooltip svg {
    float: left;
    margin-right: 10px;
  }
`;

interface SectionsEditorBarProps {
  grids: SectionGrid[];
  onGrid: (grid: SectionGrid) => void;
  /** Whether the page stands on a card when the bar opens. */
  pageAsCardInitValue: boolean;
  onPageAsCardChange: (isCard: boolean) => void;
  /**
   * Left out, it counts as false and the switch is shown.
   */
  hidePageAsCardToggle?: boolean;
}

/** The layouts in columns that a page can have, and whether it stands on a card. */
export function SectionsEditorBar({ grids, onGrid, ...card }: SectionsEditorBarProps) {
  const translate = useTranslate();
  // Read on the first render only: a later pageAsCardInitValue has no effect until the bar is
  // mounted anew.
  const [isCard, setIsCard] = useState(card.pageAsCardInitValue);
  const id = useId();
  // A grid such as '66-33' picks both its icon and the text key that ends in section-66-33, so a
  // new layout needs both.
  const buttons = grids.map((grid) => {
    const Icon = SvgIcons.sections[grid];
    return {
      icon: <Icon aria-hidden />,
      ariaLabel: translate(`editor.toolbar.sections.section-${grid}`),
      onClick: () => onGrid(grid),
    };
  });
  // The parent passes no current value back, so the state has to change here as well as being
  // reported.
  const change = (value: boolean) => {
    setIsCard(value);
    card.onPageAsCardChange(value);
  };
  return (
    <Row className="ui-commons___sections-editor-bar__wrapper">
      <EditorBar buttons={buttons} />
      {!card.hidePageAsCardToggle && (
        <Card>
          <label htmlFor={id}>{translate('editor.toolbar.sections.show-as-card')}</label>
          <Toggle id={id} status={isCard} updateViaProps onToggle={change} />
          <span className="tooltip-parent">
            <button type="button" aria-label={translate('editor.toolbar.sections.show-as-card.aria-label')}>
              <SvgIcons.Hint aria-hidden />
            </button>
            <span className="tooltip" aria-hidden>
              <SvgIcons.Card on width={18} height={28} />
              {translate('editor.toolbar.sections.show-as-card.label')}
            </span>
          </span>
        </Card>
      )}
    </Row>
  );
}
