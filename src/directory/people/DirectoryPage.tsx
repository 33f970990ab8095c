import type { ReactNode } from 'react';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { MenuItemComponentPage } from '../../toolkit/pages/MenuItemComponentPage';

/** The page of a menu entry that leads to the company's people. */
export abstract class DirectoryPage extends MenuItemComponentPage {
  constructor() {
    super('network');
  }

  override renderError(): ReactNode {
    return <ErrorBlankSlate onReloadClick={() => void this.loadMenuItem()} />;
  }
}
