import { navigationMgr } from '../../core/navigation/navigationMgr';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';

/** Knows whether somebody can see an element: the window may be hidden, or another page may lie above it. */
export class Presence {
  private readonly resumeKey = zarn
    .find('corvane.appResumeMgr')
    ?.subscribe('presence', () => this.noteReturn());
  private readonly stopListening = navigationMgr.on('onOverlayClosed', () => this.noteReturn());

  constructor(
    private readonly element: HTMLElement,
    private readonly onReturn: () => void,
  ) {}

  isSeen(): boolean {
    return vel.appState !== 'paused' && document.visibilityState === 'visible' && !this.isCovered();
  }

  dispose(): void {
    this.stopListening();
    zarn.find('corvane.appResumeMgr')?.unsubscribe(this.resumeKey);
  }

  private isCovered(): boolean {
    return this.element.closest('[inert]') !== null;
  }

  /** The window has come back, or the page above has closed; another page may still lie there. */
  private noteReturn(): void {
    if (!this.isCovered()) this.onReturn();
  }
}
