import { bringFiles } from '../../core/registry/importBundle';
import type { ModuleLoaders } from '../../core/registry/zarn';
import { loadEditorTexts } from '../../core/texts/editorTexts';

/** What speaks to people comes with its texts; the editor itself shows something before these are there. */
async function withTexts<Module>(module: Promise<Module>): Promise<Module> {
  await loadEditorTexts();
  return module;
}

export const editorModules: ModuleLoaders = {
  'corvane.ui.editor': () => {
    // The editor waits for them, and says so when they don't come.
    loadEditorTexts().catch(() => {});
    // By far the largest file, which the editor asks for once it runs.
    bringFiles(() => import('../../editor/richText/engine/loadEngine'));
    return import('../../editor/overlay/Editor').then(({ editor }) => editor);
  },
  'corvane.editor.Form': () => withTexts(import('../../editor/form/Form')).then(({ Form }) => Form),
  'corvane.editor.Toolbar': () =>
    withTexts(import('../../editor/toolbar/Toolbar')).then(({ Toolbar }) => Toolbar),
  'corvane.editor.util': () =>
    withTexts(import('../../editor/editorUtil')).then(({ editorUtil }) => editorUtil),
  'corvane.spaceMgr': () => import('../../editor/spaces/SpaceMgr').then(({ spaceMgr }) => spaceMgr),
  'corvane.util.tasks': () => import('../../editor/spaces/tasks').then(({ tasks }) => tasks),
  'vel.ui.widget.Calendar': () =>
    withTexts(import('../../editor/administration/Calendar')).then(({ Calendar }) => Calendar),
  'vel.ui.widget.UserCSVGenerator': () =>
    withTexts(import('../../editor/administration/UserCSVGenerator')).then(
      ({ UserCSVGenerator }) => UserCSVGenerator,
    ),
  NewsImport: () =>
    withTexts(import('../../editor/administration/NewsImport')).then(({ NewsImport }) => NewsImport),
};
