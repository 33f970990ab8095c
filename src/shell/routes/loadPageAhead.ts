import { findRule } from './findRule';
import { loadPageModule } from './loadPageModule';

/** Loads the code of the page that a path shows, before the navigation asks for it and deals with what goes wrong. */
export async function loadPageAhead(path: string): Promise<void> {
  const found = await findRule({ path, askedPath: path, data: null });
  if (found && 'page' in found.rule) await loadPageModule(found.rule.page).catch(() => {});
}
