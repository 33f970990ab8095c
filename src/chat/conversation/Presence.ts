import { navigationMgr } from '../../core/navigation/navigationMgr';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';

/** Knows whether somebody can see an element: the window may be hidden, or something may lie above it. */
export class Presence {
  private readonly resumeKey = zarn
    .find('corvane.appResumeMgr')
    ?.subscribe('presence', () => this.noteReturn());
  private readonly stopListening = navigationMgr.on('onOverlayClosed', () => this.noteReturn());
  private readonly cover = new MutationObserver(() => this.noteReturn());

  constructor(
    private readonly element: HTMLElement,
    private readonly onReturn: () => void,
  ) {
    this.cover.observe(element, { attributeFilter: ['inert'] });
  }

  isSeen(): boolean {
    return vel.appState !== 'paused' && document.visibilityState === 'visible' && !this.isCovered();
  }

  dispose(): void {
    this.cover.disconnect();
    this.stopListening();
    zarn.find('corvane.appResumeMgr')?.unsubscribe(this.resumeKey);
  }

  private isCovered(): boolean {
    return this.element.closest('[inert]') !== null;
  }

  /** The window has come back, or what lay above has closed; something else may still lie there. */
  private noteReturn(): void {
    if (!this.isCovered()) this.onReturn();
  }
}
