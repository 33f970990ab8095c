/*
 * Describes a confirm dialog to ComponentDialog: the constructor gives it the frame and the button
 * texts, the two members the component to show and its props.
 */
import { i18n } from '../../core/texts/i18n';
import { AddLanguageDialogContent, type AddLanguageProps } from './AddLanguageDialogContent';
import { ComponentDialog } from './ComponentDialog';

/** Asks which language to add, and what to begin with. */
export class AddLanguageDialog extends ComponentDialog<AddLanguageProps> {
  protected readonly element = AddLanguageDialogContent;

  /**
   * Both members are set only after super returns, so the base constructor can't use them yet.
   */
  constructor(protected readonly props: AddLanguageProps) {
    super({
      type: 'confirm',
      cssClass: 'add-new-language',
      headline: i18n.get('TranslationSwitcher.add.headline'),
      okButtonText: i18n.get('TranslationSwitcher.add.okay'),
      cancelButtonText: i18n.get('TranslationSwitcher.add.cancel'),
      nativeUI: false,
      autoHide: false,
    });
  }
}
