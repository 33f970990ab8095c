import { navigationMgr } from '../../core/navigation/navigationMgr';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';

/** Knows whether somebody can see an element: the window may be hidden, or another page may lie above it. */
export class Presence {
  private readonly resumeKey = zarn.find('corvane.appResumeMgr')?.subscribe('presence', () => this.greet());
  private readonly stopListening = navigationMgr.on('onOverlayClosed', () => this.greet());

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

  private greet(): void {
    if (!this.isCovered()) this.onReturn();
  }
}
