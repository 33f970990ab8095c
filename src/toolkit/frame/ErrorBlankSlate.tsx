/*
 * Shows a centred message in place of content that failed to load. Each further part depends on
 * its condition: the reload button on a handler from the caller, the login part on vel.isPublic.
 */
import styled from 'styled-components';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Button } from '../buttons/Button';
import { PublicLoginButton } from './PublicLoginHint';

const Centred = styled.div`
  display: grid;
  justify-items: center;
  gap: var(--space-3);
  max-width: 32rem;
  margin: 0 auto;
  padding: var(--space-7) var(--space-4);
  text-align: center;

  p {
    margin: 0;
  }
`;

interface ErrorBlankSlateProps {
  /**
   * Replaces the general text. An empty string counts as a message, since ?? falls back only on
   * null or undefined.
   */
  errorMessage?: string;
  /**
   * Without it, no reload button is drawn.
   */
  onReloadClick?: () => void;
}

/** Stands where content could not be loaded: people can try again, and visitors also sign in, for it may not be public. */
export function ErrorBlankSlate({ errorMessage, onReloadClick }: ErrorBlankSlateProps) {
  const translate = useTranslate();
  return (
    <Centred className="blank-slate">
      <p>{errorMessage ?? translate('feed.error')}</p>
      {onReloadClick && (
        <Button type="button" text={translate('feed.error.reload')} onClick={onReloadClick} />
      )}
      {vel.isPublic && (
        <>
          <p>{translate('feed.error.public')}</p>
          <PublicLoginButton text={translate('feed.public.login.button')} />
        </>
      )}
    </Centred>
  );
}
