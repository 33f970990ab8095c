import '../../toolkit/styles/index.css';
import '../../toolkit/styles/pages.css';
import { showStartupSpinner } from '../../core/dom/startupSpinner';
import { detectPlatform } from '../../core/environment/detectPlatform';
import { showStartFailure } from './showStartFailure';
import { startCore } from './startCore';

if (detectPlatform()) {
  showStartupSpinner();
  startCore().catch(showStartFailure);
}
