import styled from 'styled-components';
import type { MenuOrientation } from '../../content/widgets/editor/addOverlayMenu';
import { i18n } from '../../core/texts/i18n';
import { SvgIcons } from '../../toolkit/icons/svg/SvgIcons';

const stem = 'ui-commons__widget-overlay-menu';

/*
 * The menu lies over the right edge of its widget. What holds it shows it while it is pointed at or selected; sections and
 * texts, in which people write, only while they are selected.
 */
const Menu = styled.div<{ $isRow: boolean }>`
  position: absolute;
  z-index: 10;
  top: 0;
  right: 0;
  display: flex;
  flex-direction: ${({ $isRow }) => ($isRow ? 'row' : 'column')};
  gap: 5px;
  opacity: 0;
  visibility: hidden;
  transition:
    opacity 0.5s,
    visibility 0s 0.5s;

  .content-widget:has(> &) {
    position: relative;
  }

  &:hover {
    z-index: 11;
  }

  .widget-overlay-menu-container:hover > :not(.section-widget, .static-content-widget) > &,
  .widget-overlay-menu-container[data-mce-selected] > .content-widget > & {
    opacity: 1;
    visibility: visible;
    transition: opacity 0.2s;
  }
`;

const Group = styled.div`
  display: flex;
  flex-direction: inherit;
  background: #333333;
  color: #ffffff;

  &.signs {
    background: #666666;
  }

  > * {
    position: relative;
    display: grid;
    place-items: center;
    box-sizing: border-box;
    width: 31px;
    height: 31px;
    margin: 0;
    padding: 0;
    border: none;
    background: none;
    color: inherit;
  }

  > button {
    cursor: pointer;
  }

  > button:hover {
    background: #555555;
  }

  svg {
    width: 18px;
    height: 18px;
    pointer-events: none;
  }
`;

const Badge = styled.span`
  position: absolute;
  right: 0;
  bottom: 0;
  min-width: 14px;
  border-radius: 7px;
  background: #000000;
  font: 600 9px / 14px var(--font);
  text-align: center;
  pointer-events: none;
`;

/** A count of groups, negative for those that don't see the widget. */
const formatCount = (count: number) => (count > 9 ? '9+' : String(Math.max(count, -9)));

const getName = (item: string) => i18n.get(`widgets.editor.menu.${item}`);

interface WidgetOverlayMenuProps {
  widgetId: string;
  orientation: MenuOrientation;
  onCard?: boolean;
  /** As it is stored. */
  deviceVisibility?: string;
  groupCount: number;
}

/** The menu of a widget on a page that is being written. The editor answers to its buttons, by their attributes. */
export function WidgetOverlayMenu(props: WidgetOverlayMenuProps) {
  const { widgetId, orientation, onCard, deviceVisibility = '', groupCount } = props;
  const operations = {
    edit: <SvgIcons.Edit aria-hidden />,
    'toggle-card': <SvgIcons.Card on={onCard} aria-hidden />,
    delete: <SvgIcons.Delete aria-hidden />,
  };
  const signs = {
    ...(['desktop', 'none'].includes(deviceVisibility) && {
      'not-on-mobile': <SvgIcons.NotOnMobile aria-hidden />,
    }),
    ...(['mobile', 'none'].includes(deviceVisibility) && {
      'not-on-desktop': <SvgIcons.NotOnDesktop aria-hidden />,
    }),
    ...(groupCount !== 0 && {
      groups: (
        <>
          <SvgIcons.Groups aria-hidden />
          <Badge className={`${stem}__badge`}>{formatCount(groupCount)}</Badge>
        </>
      ),
    }),
  };
  return (
    <Menu className={stem} $isRow={orientation === 'horizontal'}>
      <Group>
        {Object.entries(operations).map(([operation, icon]) => (
          <button
            key={operation}
            type="button"
            className={`${stem}__button`}
            title={getName(operation)}
            data-target-widget-id={widgetId}
            data-operation-type={operation}
          >
            {icon}
          </button>
        ))}
      </Group>
      {Object.keys(signs).length > 0 && (
        <Group className="signs">
          {Object.entries(signs).map(([sign, icon]) => (
            <span key={sign} className={`${stem}__indicator`} title={getName(sign)}>
              {icon}
            </span>
          ))}
        </Group>
      )}
    </Menu>
  );
}
