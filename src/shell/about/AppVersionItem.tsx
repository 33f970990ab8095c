import { useEffect, useRef, useState } from 'react';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { featureFlags } from '../../core/environment/featureFlags';
import { authMgr } from '../../core/session/authMgr';
import { getGrowlAdapter } from '../../core/slots/growlSlot';
import { useTranslate } from '../../core/slots/i18nSlot';
import { buildFeedbackMailBody } from './buildFeedbackMailBody';
import { CopyToClipboardButton } from './CopyToClipboardButton';
import { getDiagnostics } from './Diagnostics';
import './appVersionItem.css';

/** So many taps show what only the support needs. */
const TAPS = 5;

/** Which build of the client and the backend this is. */
function getAdvancedVersion(): string {
  const backend = authMgr.getSessionInfo().versions?.backend ?? 'unavailable';
  return `(${appEnvironment.commitHash}; Backend ${backend})`;
}

/** All that helps the support to find a fault. */
function getDetails(): string {
  const mail = buildFeedbackMailBody(getDiagnostics());
  const flags = [...featureFlags.currentFlags].join(', ');
  return `${appEnvironment.version} ${getAdvancedVersion()} ${mail}\n----------\nFlags:\n${flags}`;
}

/** The app's version; the fifth tap on it reveals more. */
export function AppVersionItem() {
  const translate = useTranslate();
  const [taps, setTaps] = useState(0);
  const item = useRef<HTMLDivElement>(null);
  const isRevealed = taps === TAPS;
  useEffect(() => {
    // The entry is no button any more, so the focus moves on to the one inside it.
    if (isRevealed) item.current?.querySelector('button')?.focus();
  }, [isRevealed]);
  const confirmCopy = () =>
    getGrowlAdapter().show(translate('version.copied-to-clipboard'), { type: 'success' });
  const className = 'item with-details app-version';
  const title = <span className="title">{translate('about.version')}</span>;
  if (!isRevealed)
    return (
      <button type="button" className={className} onClick={() => setTaps(taps + 1)}>
        {title}
        <span className="details">{appEnvironment.version}</span>
      </button>
    );
  return (
    <div ref={item} className={className}>
      {title}
      <span className="details">
        <CopyToClipboardButton text={getDetails()} onSuccess={confirmCopy} />
        {appEnvironment.version}
        <span className="advanced-version">{getAdvancedVersion()}</span>
      </span>
    </div>
  );
}
