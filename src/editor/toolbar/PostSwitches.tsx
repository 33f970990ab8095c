/*
 * Lists the switches for those options that the post allows. Each entry of `postSwitches` links
 * two fields: `allowed` is read from the post and decides whether the row is there, while
 * `enabled` is read from the choices and written back through `choose`. Sharing opens further
 * choices below its row while it is on.
 */
import { Fragment } from 'react';
import { useTranslate } from '../../core/slots/i18nSlot';
import { postSwitches } from './publicationChoices';
import { SharingKinds } from './SharingKinds';
import { type SettingsProps, SwitchRow } from './SwitchRow';

/** What readers can do with a post, and how it stands out. */
export function PostSwitches({ post, choices, choose, withHelp }: SettingsProps) {
  const translate = useTranslate();
  // With help the heading ranks beside the administration's other widgets, which have `h3` too.
  const Heading = withHelp ? 'h3' : 'h4';
  return (
    <div className="toolbar-widget active options">
      <Heading>{translate('editor.toolbar.options.title')}</Heading>
      {postSwitches.map(
        ({ name, allowed, enabled }) =>
          post[allowed] && (
            <Fragment key={name}>
              <SwitchRow
                className={name}
                label={translate(`editor.toolbar.${name}.title`)}
                description={translate(`editor.toolbar.${name}.description`)}
                isOn={choices[enabled]}
                withHelp={withHelp}
                onToggle={(isOn) => choose({ [enabled]: isOn })}
              />
              {name === 'sharing' && choices.sharingEnabled && (
                <SharingKinds {...{ post, choices, choose }} />
              )}
            </Fragment>
          ),
      )}
    </div>
  );
}
