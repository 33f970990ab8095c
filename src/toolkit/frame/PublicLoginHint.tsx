import type { SyntheticEvent } from 'react';
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { onClickPublicAreaLoginHint } from '../ui/publicLogin';

interface PublicLoginButtonProps {
  text: string;
  buttonClass?: string;
}

/** Takes visitors of the public area to the sign-in. */
export function PublicLoginButton({ text, buttonClass = 'positive' }: PublicLoginButtonProps) {
  const signIn = (event: SyntheticEvent) => {
    if (!a11yUtil.isTriggerEvent(event)) return;
    // A key press would click as well.
    event.preventDefault();
    void onClickPublicAreaLoginHint(event.nativeEvent);
  };
  return (
    <button type="button" className={`button ${buttonClass}`} onClick={signIn} onKeyDown={signIn}>
      {text}
    </button>
  );
}

/** Invites visitors of the public area to sign in, on phones. */
export function PublicLoginHint({ buttonClass }: Pick<PublicLoginButtonProps, 'buttonClass'>) {
  const translate = useTranslate();
  if (!vel.mobile || !vel.isPublic) return null;
  return (
    <div className="public-login-hint">
      <p className="description">{translate('feed.public.login', translate('app.title'))}</p>
      <PublicLoginButton text={translate('feed.public.login.button')} buttonClass={buttonClass} />
    </div>
  );
}
