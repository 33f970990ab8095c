/*
 * Shows the kinds of link that a post can have as radio buttons, and an address field below `url`
 * while that kind is chosen. Both the kind and the address live in `choices`, and each is changed
 * by itself through `choose`.
 */
import { useTranslate } from '../../core/slots/i18nSlot';
import { highlight } from '../../toolkit/ui/inputs';
import { canBeShared, getSharingKinds } from './publicationChoices';
import type { SettingsProps } from './SwitchRow';

/** Where a shared post leads. */
export function SharingKinds({ post, choices, choose }: SettingsProps) {
  const translate = useTranslate();
  // Picking another kind leaves the address alone, so it is there again when somebody returns to
  // `url`.
  const { sharingKind, sharingURL } = choices;
  // An unsuitable address is only highlighted when the field is left, and it stays among the
  // choices. The toolbar finds this field by its class `share-url` when it checks the required
  // inputs before a save.
  return (
    <div className="additional item" role="radiogroup" aria-label={translate('editor.toolbar.sharing.title')}>
      {getSharingKinds(post).map((kind) => (
        <div key={kind} className={`share-option type-${kind}`}>
          <label>
            <input
              type="radio"
              name="sharing-radio"
              data-type={kind}
              checked={sharingKind === kind}
              onChange={() => choose({ sharingKind: kind })}
            />
            {translate(`editor.toolbar.sharing.${kind}`)}
          </label>
          {kind === 'url' && sharingKind === 'url' && (
            <input
              type="url"
              className="light share-url"
              aria-label={translate('editor.toolbar.sharing.url')}
              placeholder={translate('editor.toolbar.sharing.url.placeholder')}
              value={sharingURL}
              onChange={({ target }) => choose({ sharingURL: target.value })}
              // While somebody types, the address is never complete.
              onBlur={({ target }) => sharingURL && !canBeShared(sharingURL) && highlight(target)}
            />
          )}
        </div>
      ))}
    </div>
  );
}
