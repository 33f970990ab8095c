import { zarn } from '../../core/registry/zarn';
import { chatModules } from './chatModules';
import { contentModules } from './contentModules';
import { coreModules } from './coreModules';
import { directoryModules } from './directoryModules';
import { editorModules } from './editorModules';
import { navigationModules } from './navigationModules';
import { newsModules } from './newsModules';
import { settingsModules } from './settingsModules';
import { shellModules } from './shellModules';
import { signinModules } from './signinModules';
import { toolkitModules } from './toolkitModules';
import { widgetConfigModules } from './widgetConfigModules';

/**
 * Where each module lives that is loaded on first use, by the name under which others ask for it: its dotted
 * registry name, or the name of its export when it has none. Each folder of pages has a table of its own.
 */
for (const modules of [
  coreModules,
  toolkitModules,
  shellModules,
  signinModules,
  settingsModules,
  navigationModules,
  newsModules,
  contentModules,
  chatModules,
  directoryModules,
  editorModules,
  widgetConfigModules,
]) {
  zarn.provide(modules);
}
