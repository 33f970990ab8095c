/*
 * Shows a panel with a grid of buttons, one for each item in the order given, and a cancel button
 * below. It holds no state and doesn't close itself: a click only calls the item's onClick or
 * onCancel, and the caller decides what becomes of the panel.
 */
import styled from 'styled-components';
import { useTranslate } from '../../../core/slots/i18nSlot';
import { SvgIcons } from '../../../toolkit/icons/svg/SvgIcons';
import { pictureButton } from './barLook';

const stem = 'ui-commons__widget-menu__';

export interface WidgetMenuItem {
  /** Decides on the picture. */
  type: keyof typeof SvgIcons.widgets;
  /**
   * Is also the React key of the item, so two items of one menu can't have the same label.
   */
  label: string;
  /**
   * Read out in place of the label, which steps in only when this is undefined.
   */
  ariaLabel?: string;
  /** The picture of another maker's widget. */
  iconUrl?: string;
  onClick: () => void;
}

/**
 * The child selector for .button reaches only the cancel button; those of the items lie deeper, in
 * the grid, and get their look there.
 */
const Panel = styled.div`
  box-sizing: border-box;
  width: 752px;
  max-width: 100%;
  padding: 40px;
  border-radius: var(--radius-m);
  background: var(--surface);
  box-shadow: var(--shadow-3);
  outline: var(--edge);

  h2 {
    margin: 0 0 25px;
    font-size: var(--text-l);
    text-align: center;
  }

  > .button {
    width: 100%;
    margin-top: 25px;
  }

  @media (width < 600px) {
    padding: var(--space-5) var(--space-4);
  }
`;

const Grid = styled.div`
  display: grid;
  grid-template-columns: repeat(auto-fill, minmax(120px, 1fr));
  gap: var(--space-3);

  button {
    ${pictureButton}
    min-height: 96px;
    padding: var(--space-3) var(--space-2);
    border-radius: var(--radius-s);
    font-size: 0.875rem;
    line-height: 1.3;
  }
`;

interface WidgetMenuProps {
  items: WidgetMenuItem[];
  onCancel: () => void;
}

/** All that can be added to a text. */
export function WidgetMenu({ items, onCancel }: WidgetMenuProps) {
  const translate = useTranslate();
  return (
    <Panel className={`${stem}wrapper`}>
      <h2>{translate('editor.toolbar.widgets.menu.add-widget')}</h2>
      <Grid>
        {items.map(({ type, label, ariaLabel = label, iconUrl, onClick }) => {
          const Icon = SvgIcons.widgets[type];
          return (
            <button
              key={label}
              type="button"
              className={`${stem}button`}
              aria-label={ariaLabel}
              onClick={onClick}
            >
              <Icon href={iconUrl} width={28} height={28} aria-hidden />
              <span aria-hidden>{label}</span>
            </button>
          );
        })}
      </Grid>
      <button type="button" className="button neutral light" onClick={onCancel}>
        {translate('editor.toolbar.widgets.menu.cancel')}
      </button>
    </Panel>
  );
}
