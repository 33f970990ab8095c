import { renderInto } from '../../core/dom/componentRoots';
import { hideStartupSpinner } from '../../core/dom/startupSpinner';
import { describeFailure } from '../../core/errors/describeFailure';
import german from '../../resources/de_DE/start.json';
import english from '../../resources/en_US/start.json';
import { Notice } from '../notice/Notice';

/** Says that the client can't start; its texts are part of the code, since no others can be loaded. */
export function showStartFailure(error: unknown): void {
  console.error('The client could not start', describeFailure(error));
  const texts = navigator.language.startsWith('de') ? german : english;
  hideStartupSpinner();
  renderInto(
    document.getElementById('wrapper') as HTMLElement,
    <Notice headline={texts['start.failed.headline']}>
      <p>{texts['start.failed.text']}</p>
      <button type="button" className="button" onClick={() => window.location.reload()}>
        {texts['start.failed.button']}
      </button>
    </Notice>,
  );
}
