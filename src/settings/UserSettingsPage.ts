import { ComponentPage } from '../toolkit/pages/ComponentPage';
import '../toolkit/styles/settingsGroup.css';
import './settings.css';

/** The base of the settings and of the pages that they lead to. */
export abstract class UserSettingsPage extends ComponentPage {
  override get classNames() {
    return 'settings user-settings';
  }
}
