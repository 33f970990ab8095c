import { ComponentPage } from '../../toolkit/pages/ComponentPage';
import './settings.css';

/** The base of the pages that the settings lead to. */
export abstract class UserSettingsPage extends ComponentPage {
  override get classNames() {
    return 'settings user-settings';
  }
}
