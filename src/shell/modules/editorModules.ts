import type { ModuleLoaders } from '../../core/registry/zarn';

export const editorModules: ModuleLoaders = {
  'corvane.ui.editor': () => import('../../editor/overlay/Editor').then(({ editor }) => editor),
  'corvane.editor.Form': () => import('../../editor/form/Form').then(({ Form }) => Form),
  'corvane.editor.Toolbar': () => import('../../editor/toolbar/Toolbar').then(({ Toolbar }) => Toolbar),
  'corvane.editor.util': () =>
    import('../../editor/administration/bulkActions').then(({ editorUtil }) => editorUtil),
  'corvane.spaceMgr': () => import('../../editor/spaces/SpaceMgr').then(({ spaceMgr }) => spaceMgr),
  'corvane.util.tasks': () => import('../../editor/spaces/tasks').then(({ tasks }) => tasks),
  'vel.ui.widget.Calendar': () =>
    import('../../editor/administration/Calendar').then(({ Calendar }) => Calendar),
  'vel.ui.widget.UserCSVGenerator': () =>
    import('../../editor/administration/UserCSVGenerator').then(({ UserCSVGenerator }) => UserCSVGenerator),
  NewsImport: () => import('../../editor/administration/NewsImport').then(({ NewsImport }) => NewsImport),
};
