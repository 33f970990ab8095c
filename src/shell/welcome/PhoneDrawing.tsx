/*
 * Draws a small phone from plain elements, its header filled with the theme's logo and the title
 * that navigation gives for the welcome text, above two empty cards. It is mere decoration, so
 * `aria-hidden` keeps it from screen readers.
 */
import { localFilePath } from '../../core/environment/localFilePath';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import { useTheme } from '../../toolkit/theme/useTheme';

/** A phone with the app on it, where the branch has no picture for the first page. */
export function PhoneDrawing() {
  const { logoURL } = useTheme();
  const title = useTranslate()('welcome.firstPage.title');
  const { headerTitle } = navigationMgr.getPageTitles(null, null, title, true);
  // With `||`, an empty logo address counts as none too; the local icon then goes without
  // `custom-logo`.
  const logo = logoURL || localFilePath('img/icon_transparent_small.png');
  return (
    <div className="header-image no-img" aria-hidden>
      <div className="phone mobile">
        <div className="screen">
          <div className="header">
            <img className={logoURL ? 'logo custom-logo' : 'logo'} src={logo} alt="" />
            <span className="title">{headerTitle}</span>
            <Icon className="menu-btn" name="menu" />
          </div>
          <div className="card" />
          <div className="card" />
        </div>
      </div>
    </div>
  );
}
