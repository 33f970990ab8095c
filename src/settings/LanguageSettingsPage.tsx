/*
 * Shows a select with the languages, saves each choice and then asks whether to restart the client
 * in the new language. A choice enters through `choose`, which updates the select at once and
 * appends `save` to a promise chain, so that requests go out one after another in the order of
 * choosing. The ref `latest` holds the newest choice; `save` and `offerReload` compare their own
 * key with it and drop work that a later choice has overtaken. When a save fails, the select
 * returns to the language in the user's config.
 */
import { useRef, useState } from 'react';
import { followLostChange } from '../core/api/followLostChange';
import { appEnvironment } from '../core/environment/appEnvironment';
import { featureFlags } from '../core/environment/featureFlags';
import type { ApiError } from '../core/errors/ApiError';
import { zarn } from '../core/registry/zarn';
import { vel } from '../core/root/vel';
import { authMgr } from '../core/session/authMgr';
import { restartClient } from '../core/session/keepOverRestart';
import { useTranslate } from '../core/slots/i18nSlot';
import { i18n } from '../core/texts/i18n';
import type { LanguageRecord } from '../core/texts/languages';
import type { Dialog } from '../toolkit/dialog/Dialog';
import { defaultOnError } from '../toolkit/ui/failures';
import { UserSettingsPage } from './UserSettingsPage';
import './languageSettings.css';

function LanguageOption({ language, hidden }: { language: LanguageRecord; hidden?: boolean }) {
  const { key, name, localizedName = name } = language;
  return (
    <option value={key} hidden={hidden}>
      {localizedName === name ? name : `${name} - ${localizedName}`}
    </option>
  );
}

/** The languages to choose from: those that the branch offers and, unless they are hidden, all others. */
function LanguageOptions({ chosen }: { chosen?: string }) {
  const translate = useTranslate();
  const languages = i18n.getLocales().map((locale) => i18n.getLanguage(locale) as LanguageRecord);
  const branchLanguages = i18n.getBranchLanguages();
  // The same test runs twice: `true` keeps the languages whose key the branch's record has as its
  // own property, `false` keeps the rest. With de, en and fr, and a record that holds de and en,
  // `offered` is [de, en] and `others` is [fr].
  const [offered, others] = [true, false].map((isWanted) =>
    languages.filter(({ key }) => Object.hasOwn(branchLanguages, key) === isWanted),
  );
  const hidesOthers =
    appEnvironment.getWhitelabelOption('hideDisabledLanguages') ||
    featureFlags.has('hide_disabled_languages');
  if (hidesOthers) {
    // A select can only display a value that has an option. If the user's language is no longer
    // among the offered ones, it therefore still gets an option, hidden from the open list. For an
    // offered language nothing is found and nothing is added.
    const former = others.find(({ key }) => key === chosen);
    return (
      <>
        {former && <LanguageOption language={former} hidden />}
        {offered.map((language) => (
          <LanguageOption key={language.key} language={language} />
        ))}
      </>
    );
  }
  // The names `branch` and `misc` become the last part of the label's text key, and their order
  // here puts the branch's languages first. An empty group yields `false`, which React leaves out.
  return Object.entries({ branch: offered, misc: others }).map(
    ([name, group]) =>
      group.length > 0 && (
        <optgroup key={name} label={translate(`settings.language.${name}`)}>
          {group.map((language) => (
            <LanguageOption key={language.key} language={language} />
          ))}
        </optgroup>
      ),
  );
}

/** Asks whether to start anew in the chosen language, unless people have chosen another one meanwhile. */
async function offerReload(isStillChosen: () => boolean): Promise<Dialog | undefined> {
  const Dialog = await zarn.load('vel.ui.widget.Dialog');
  // Another language may have been chosen while the dialog's code was loading. The question would
  // then be outdated, so no dialog is built and the caller stores undefined.
  if (!isStillChosen()) return undefined;
  const text = (part: string) => i18n.get(`settings.language.confirm.${part}`);
  return new Dialog(
    { type: 'confirm', content: text('text'), okButtonText: text('ok'), cancelButtonText: text('cancel') },
    restartClient,
  );
}

/** Lets the user choose the language of posts and pages; the interface follows the browser's. */
function LanguageChooser() {
  const translate = useTranslate();
  const [chosen, setChosen] = useState(i18n.getLanguage()?.key);
  // A save that waits in the chain keeps the `chosen` of the render it was created in. The ref
  // gives it the current value instead, so `choose` has to update both.
  const latest = useRef(chosen);
  // The end of the chain of saves, already resolved at first so that the first choice starts
  // without waiting.
  const lastSave = useRef(Promise.resolve());
  const question = useRef<Dialog>(undefined);

  const save = async (key: string) => {
    // While de is being saved, the user picks en and then fr: `latest` is fr, so the save for en
    // returns without a request and the one for fr goes out next.
    const isStillChosen = () => latest.current === key;
    // Another choice has followed before this one was sent.
    if (!isStillChosen()) return;
    // Failures are handled inside `save` because a rejected promise in `lastSave` would make
    // `then` skip the saves that are chained to it afterwards.
    try {
      await i18n.updateLanguage(key);
      question.current = await offerReload(isStillChosen);
    } catch (error) {
      defaultOnError(error as ApiError);
      await followLostChange(error);
      // The config is read only after `followLostChange` has finished. If the user has picked
      // another language during that wait, the select keeps it, and its own save decides what
      // follows.
      if (isStillChosen()) setChosen(i18n.getLanguage(authMgr.getUserConfig().locale)?.key);
    }
  };
  const choose = (key: string) => {
    setChosen(key);
    latest.current = key;
    // The next answer brings it again.
    question.current?.hide();
    // Chaining instead of calling `save` directly keeps two updates from overlapping, so an older
    // choice cannot reach the server after a newer one.
    lastSave.current = lastSave.current.then(() => save(key));
  };

  return (
    <div className="ma-list settings-group">
      <h2>{translate('settings.language')}</h2>
      <div className={vel.mobile ? 'item with-arrow' : 'item'}>
        <span id="languageTitle" aria-hidden={vel.mobile}>
          {translate('settings.language.change')}
        </span>
        {vel.mobile && <span className="details">{i18n.getLanguage(chosen)?.name}</span>}
        <select
          id="languageChooser"
          name="language"
          aria-labelledby="languageTitle"
          aria-describedby="languageDescription"
          value={chosen}
          onChange={({ target }) => choose(target.value)}
        >
          <LanguageOptions chosen={chosen} />
        </select>
      </div>
      <p className="description">
        <label id="languageDescription" htmlFor="languageChooser">
          {translate('settings.language.descr')}
          {translate(`settings.language.reload-warning.${vel.mobile ? 'mobile' : 'desktop'}`)}
        </label>
      </p>
    </div>
  );
}

export class LanguageSettingsPage extends UserSettingsPage {
  protected override readonly titleKey = 'settings.language.title';

  constructor() {
    super('settings-language');
  }

  override render() {
    return <LanguageChooser />;
  }
}

declare module '../core/registry/modules' {
  interface RegistryModules {
    LanguageSettingsPage: typeof LanguageSettingsPage;
  }
}
