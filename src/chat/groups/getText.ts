import { i18n } from '../../core/texts/i18n';

/** A text of the group settings. */
export const getText = (key: string): string => i18n.get(`widget.chat.group-settings.${key}`);
