/*
 * Stores the settings of a menu widget as options and draws the menu from them as a tree. getCode
 * maps the names of the values to those of the options, and getValues maps them back, so a new
 * setting has to be added to both. _initUI passes the options on to NavigationTree, which loads
 * its entries itself unless it is given some. Importing the module registers the class.
 */
import { navigationMgr } from '../../../core/navigation/navigationMgr';
import { zarn } from '../../../core/registry/zarn';
import { ContentWidget } from '../ContentWidget';
import { writeStoredWidget } from '../storedWidget';
import type { WidgetValues } from '../WidgetConfig';
import { loadNavigationNodes } from './loadNavigationNodes';
import { NavigationTree } from './NavigationTree';

interface NavigationValues extends WidgetValues {
  /** The folder whose entries it shows; without it, the whole menu. */
  rootId?: string;
  /**
   * Text when it comes from getValues, which hands on the stored option unchanged; getCode accepts
   * booleans as well.
   */
  showIcons?: string | boolean;
  expandableFolders?: string | boolean;
  highlightCurrentPage?: string | boolean;
}

type Option = 'root-id' | 'show-icons' | 'expandable-folders' | 'highlight-current-page';

/** A part of the menu, as a tree of rows. */
export class Navigation extends ContentWidget<Option> {
  static readonly registryName = 'corvane.content.widgets.Navigation';
  protected readonly kind = 'navigation';

  static getCode(values: NavigationValues): string {
    // Whatever isn't an option of this widget stays in common and is written as the general
    // values.
    const { rootId, showIcons, expandableFolders, highlightCurrentPage, ...common } = values;
    return writeStoredWidget(Navigation.registryName, common, {
      'root-id': rootId,
      'show-icons': showIcons,
      'expandable-folders': expandableFolders,
      'highlight-current-page': highlightCurrentPage,
    });
  }

  protected override getValues(): NavigationValues {
    return {
      rootId: this.config['root-id'],
      showIcons: this.config['show-icons'],
      expandableFolders: this.config['expandable-folders'],
      highlightCurrentPage: this.config['highlight-current-page'],
    };
  }

  protected async _initUI(): Promise<void> {
    const { isEditor, 'root-id': rootId } = this.config;
    // Options are texts, and "false" would be truthy, so they are compared with "true"; a missing
    // option counts as off.
    const isOn = (option: Option) => this.config[option] === 'true';
    // In the editor the drawing waits for two levels of entries. An empty result still counts as
    // given, so the tree then shows an empty row and doesn't load again. Elsewhere undefined makes
    // the tree show its loader and fetch the entries.
    const staticNodes = isEditor ? await loadNavigationNodes(rootId) : undefined;
    this.draw(
      <NavigationTree
        isEditor={isEditor}
        rootNodeId={rootId}
        currentNodeId={navigationMgr.getPage()?.menuItemID}
        highlightCurrentPage={isOn('highlight-current-page')}
        expandableFolders={isOn('expandable-folders')}
        showIcons={isOn('show-icons')}
        staticNodes={staticNodes}
      />,
    );
  }
}

/**
 * The key has to repeat registryName letter for letter.
 */
declare module '../../../core/registry/modules' {
  interface RegistryModules {
    'corvane.content.widgets.Navigation': typeof Navigation;
  }
}
zarn.setModule(Navigation.registryName, Navigation);
