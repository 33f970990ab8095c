import { useEffect, useState } from 'react';
import { MenuNodeType } from '../../../navigation/menu/MenuNodeType';
import { Loader } from '../../../toolkit/loader/Loader';
import { loadNavigationNodes, type NavigationNode } from './loadNavigationNodes';
import { NavigationRow } from './NavigationRow';
import './navigation.css';

interface NavigationTreeProps {
  isEditor?: boolean;
  rootNodeId?: string;
  /** The menu entry of the page that the tree stands on. */
  currentNodeId?: string;
  highlightCurrentPage: boolean;
  /** Folders open in place; otherwise they lead to their pages. */
  expandableFolders: boolean;
  showIcons: boolean;
  /** All that is shown, for the editor, where nothing can be loaded later. */
  staticNodes?: NavigationNode[];
}

/** Entries of the menu in rows, with what folders hold below them. */
export function NavigationTree({ rootNodeId, staticNodes, ...look }: NavigationTreeProps) {
  const [nodes, setNodes] = useState(staticNodes);
  useEffect(() => {
    if (!staticNodes) void loadNavigationNodes(rootNodeId).then(setNodes);
  }, [rootNodeId, staticNodes]);

  /** Loads what the folders in an opened folder hold, before they open; what failed before gets another try. */
  const loadAhead = async (folder: NavigationNode) => {
    const missing = [folder, ...folder.childNodes].filter(
      ({ hasChildren, childNodes }) => hasChildren && childNodes.length === 0,
    );
    await Promise.all(
      missing.map(async (node) => {
        node.childNodes = await loadNavigationNodes(node.id);
      }),
    );
    if (missing.length > 0) setNodes((current) => current && [...current]);
  };

  if (!nodes) return <Loader asRelative />;
  if (nodes.length === 0) return <div className="navigation-row" />;
  return <Level nodes={nodes} level={1} isShown onOpen={loadAhead} {...look} />;
}

interface LevelProps extends Omit<NavigationTreeProps, 'rootNodeId' | 'staticNodes'> {
  level: number;
  /** The folder around it is open. */
  isShown: boolean;
  onOpen: (folder: NavigationNode) => void;
}

function Level({ nodes, ...props }: LevelProps & { nodes: NavigationNode[] }) {
  return (
    <ul className="navigation-level">
      {nodes.map((node) => (
        <Entry key={node.id} node={node} {...props} />
      ))}
    </ul>
  );
}

function Entry({ node, ...props }: LevelProps & { node: NavigationNode }) {
  const [isOpen, setOpen] = useState(false);
  // A folder closes with the one around it.
  if (isOpen && !props.isShown) setOpen(false);
  const { expandableFolders, level } = props;
  const opensInPlace = expandableFolders && node.nodeType === MenuNodeType.FOLDER;
  const toggle = () => {
    setOpen(!isOpen);
    props.onOpen(node);
  };
  return (
    <li>
      <NavigationRow
        node={node}
        indent={30 * (level - 1)}
        isEditor={props.isEditor}
        isCurrent={props.highlightCurrentPage && node.id === props.currentNodeId}
        showIcon={props.showIcons}
        showExpander={expandableFolders && node.hasChildren}
        isOpen={isOpen}
        onToggle={opensInPlace ? toggle : undefined}
      />
      {opensInPlace && node.childNodes.length > 0 && (
        <div className="navigation-children" inert={!isOpen}>
          <Level {...props} nodes={node.childNodes} level={level + 1} isShown={isOpen} />
        </div>
      )}
    </li>
  );
}
