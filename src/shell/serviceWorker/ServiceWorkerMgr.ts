import { vel } from '../../core/root/vel';

/** Looks after the service worker that keeps the client's files. */
export class ServiceWorkerMgr {
  /** Whether the browser has service workers; the phone app needs none. */
  static get isAvailable(): boolean {
    return 'serviceWorker' in navigator && !vel.native;
  }

  /** This build brings no service worker: one of an earlier release would go on serving its old files. */
  async init(): Promise<void> {
    await this.unregister();
  }

  async update(): Promise<void> {
    await this.unregister();
  }

  private async unregister(): Promise<void> {
    if (!ServiceWorkerMgr.isAvailable) return;
    const registrations = await navigator.serviceWorker.getRegistrations();
    await Promise.all(registrations.map((registration) => registration.unregister()));
    const caches = await window.caches.keys();
    await Promise.all(caches.map((name) => window.caches.delete(name)));
  }
}

export const serviceWorkerMgr = new ServiceWorkerMgr();
