import { domUtil } from '../../core/dom/domUtil';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { renderThemed } from '../../toolkit/theme/renderThemed';
import { EmptyFeedNote } from '../feed/EmptyFeedNote';

/** Stands in a feed without posts. */
export function createBlankSlate(): HTMLElement {
  const slate = domUtil.createEl('div');
  renderThemed(slate, <EmptyFeedNote />);
  return slate;
}

/** Stands in a feed that could not be loaded. */
export function createErrorSlate(onReload?: () => void): HTMLElement {
  const slate = domUtil.createEl('div');
  renderThemed(slate, <ErrorBlankSlate onReloadClick={onReload} />);
  return slate;
}
