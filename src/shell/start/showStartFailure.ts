import { hideStartupSpinner } from '../../core/dom/startupSpinner';
import { describeFailure } from '../../core/errors/describeFailure';
import german from '../../resources/de_DE/start.json';
import english from '../../resources/en_US/start.json';
import '../notice/notice.css';

/** Says that the client can't start; words and elements are its own, since nothing else may have been loaded. */
export function showStartFailure(error: unknown): void {
  console.error('The client could not start', describeFailure(error));
  const texts = navigator.language.startsWith('de') ? german : english;
  const notice = document.createElement('div');
  notice.className = 'notice scroller';
  const headline = document.createElement('h1');
  headline.textContent = texts['start.failed.headline'];
  const text = document.createElement('p');
  text.textContent = texts['start.failed.text'];
  const button = document.createElement('button');
  button.className = 'button';
  button.textContent = texts['start.failed.button'];
  button.addEventListener('click', () => window.location.reload());
  notice.append(headline, text, button);
  hideStartupSpinner();
  document.getElementById('wrapper')?.replaceChildren(notice);
}
