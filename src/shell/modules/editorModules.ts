import type { ModuleLoaders } from '../../core/registry/zarn';

export const editorModules: ModuleLoaders = {
  'corvane.ui.editor': () => import('../../editor/overlay/Editor').then(({ editor }) => editor),
  'corvane.editor.Form': () => import('../../editor/form/Form').then(({ Form }) => Form),
  'corvane.editor.Toolbar': () => import('../../editor/toolbar/Toolbar').then(({ Toolbar }) => Toolbar),
};
