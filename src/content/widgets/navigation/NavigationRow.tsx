import { Icon } from '../../../toolkit/icons/Icon';
import type { NavigationNode } from './loadNavigationNodes';

interface NavigationRowProps {
  node: NavigationNode;
  /** How far it stands in, in pixels. */
  indent: number;
  isEditor?: boolean;
  isCurrent: boolean;
  showIcon: boolean;
  showExpander: boolean;
  isOpen: boolean;
  /** For folders that open in place; all others are links. */
  onToggle?: () => void;
}

/** One entry of the menu: icon, title, and an arrow if there is more below it. */
export function NavigationRow({ node, indent, isEditor, onToggle, ...state }: NavigationRowProps) {
  const row = { className: 'navigation-row', style: { paddingLeft: indent } };
  const content = (
    <>
      {state.showIcon && (
        <span className="navigation-icon">
          {node.iconImageUrl ? <img src={node.iconImageUrl} alt="" /> : <Icon char={node.iconChar} />}
        </span>
      )}
      <span className={state.isCurrent ? 'navigation-title current' : 'navigation-title'}>{node.title}</span>
      {state.showExpander && (
        <span className="navigation-expander">
          <Icon name="down" />
        </span>
      )}
    </>
  );
  if (isEditor) return <div {...row}>{content}</div>;
  if (onToggle) {
    return (
      <button type="button" {...row} aria-expanded={state.isOpen} onClick={onToggle}>
        {content}
      </button>
    );
  }
  return (
    <a
      {...row}
      {...node.linkAttrs}
      target="_blank"
      rel="noopener noreferrer"
      aria-current={state.isCurrent ? 'page' : undefined}
    >
      {content}
    </a>
  );
}
