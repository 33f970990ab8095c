import { element } from '../../core/dom/element';
import { featureFlags } from '../../core/environment/featureFlags';
import { getI18nAdapter } from '../../core/slots/i18nSlot';

/** The administration area goes by two names; a branch's flag chooses. */
export const AdminPrefix = {
  /** The area's name as it stands, in lower case, in the keys of its texts. */
  getPrefix(): 'Loomdeck' | 'Admin' {
    return featureFlags.has('localisation_experience_loomdeck') ? 'Loomdeck' : 'Admin';
  },

  /** Appends a button for the full editor, and its explanation. */
  appendOpenInPanelBtn(parent: HTMLElement): void {
    const i18n = getI18nAdapter();
    const key = `post.${AdminPrefix.getPrefix().toLowerCase()}-link.switch-to-full`;
    parent.append(
      element('button', '', [i18n.get(`${key}.btn`)], { type: 'button' }),
      element('p', 'tooltip left', [i18n.get(key)]),
    );
  },
};
