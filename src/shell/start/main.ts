import '../../toolkit/styles/index.css';
import '../../toolkit/styles/pages.css';
import '../../core/environment/missingFunctions';
import { showStartupSpinner } from '../../core/dom/startupSpinner';
import { detectPlatform } from '../../core/environment/detectPlatform';
import { showStartFailure } from './showStartFailure';
import { startCore } from './startCore';

// The branch's look comes after every style sheet of the client, also those that pages add to the head, so that it wins.
document.body.append(...document.querySelectorAll('#theme-styles, #inline-styles, #safe-area-styles'));

if (detectPlatform()) {
  document.addEventListener('DOMContentLoaded', () => {
    showStartupSpinner();
    startCore().catch(showStartFailure);
  });
}
