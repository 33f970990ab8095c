import type { Workbox, WorkboxLifecycleEvent } from 'workbox-window';
import { FeatureFlag } from '../../core/environment/FeatureFlag';
import { featureFlags } from '../../core/environment/featureFlags';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';

/** Earlier releases kept the files of the text editor in a cache of its own. */
const EDITOR_CACHE = 'rich-text-editor';

/** The client works without all this, so a failure is no matter for its user. */
function reportQuietly(error: unknown): void {
  console.warn('The service worker could not be looked after', error);
}

/** Looks after the service worker, which keeps the client's files so that it starts without a connection. */
export class ServiceWorkerMgr {
  readonly scope = authMgr.isAdminPanel() ? '/admin/' : '/';
  readonly file = `${this.scope}js/sw.js`;
  private registrar?: Workbox;
  private registration?: ServiceWorkerRegistration;
  /** The new version that the user has been told of. */
  private offered?: ServiceWorker;

  /** Whether the browser has service workers; the phone app needs none. */
  static get isAvailable(): boolean {
    return 'serviceWorker' in navigator && !vel.native;
  }

  static get isEnabled(): boolean {
    return featureFlags.has(FeatureFlag.SERVICE_WORKER) && !import.meta.env.DEV;
  }

  init(): Promise<void> {
    return (ServiceWorkerMgr.isEnabled ? this.register() : this.unregister()).catch(reportQuietly);
  }

  /** Looks for a new version, or follows a change of the feature flag. */
  async update(): Promise<void> {
    if (!ServiceWorkerMgr.isEnabled || !this.registration) return this.init();
    await this.registration.update().then(this.runMigrations, reportQuietly);
  }

  async register(): Promise<void> {
    if (!ServiceWorkerMgr.isAvailable) return;
    const { Workbox } = await import('workbox-window');
    this.registrar = new Workbox(this.file, { scope: this.scope });
    if (featureFlags.has(FeatureFlag.SERVICE_WORKER_UPDATE)) {
      this.registrar.addEventListener('installed', this.onUpdate);
      this.registrar.addEventListener('waiting', this.onWaitingUpdate);
    }
    this.registration = await this.registrar.register();
    if (!navigator.serviceWorker.controller) this.handOverFiles(this.registrar);
    await this.runMigrations();
  }

  async unregister(): Promise<void> {
    if (!ServiceWorkerMgr.isAvailable) return;
    this.registrar = this.registration = undefined;
    const registrations = await navigator.serviceWorker.getRegistrations();
    await Promise.all(registrations.map((registration) => registration.unregister()));
    await this.removeAllCaches();
  }

  /** Removes what earlier releases have left behind. */
  readonly runMigrations = async (): Promise<void> => {
    await this.removeCache(EDITOR_CACHE).catch(reportQuietly);
  };

  async removeCache(name: string): Promise<boolean> {
    return ServiceWorkerMgr.isAvailable && window.caches.delete(name);
  }

  async removeAllCaches(): Promise<boolean[]> {
    if (!ServiceWorkerMgr.isAvailable) return [];
    const names = await window.caches.keys();
    return Promise.all(names.map((name) => window.caches.delete(name)));
  }

  readonly onUpdate = ({ isUpdate, sw }: WorkboxLifecycleEvent): void => {
    if (isUpdate) void this.offer('ServiceWorker.update.installed', sw);
  };

  readonly onWaitingUpdate = (): void => {
    if (this.registration?.waiting) {
      void this.offer('ServiceWorker.update.waiting', this.registration.waiting);
    }
  };

  /** Tells the user of a new version, once, however many events announce it. */
  private async offer(key: string, worker?: ServiceWorker): Promise<void> {
    if (worker && worker === this.offered) return;
    this.offered = worker;
    const Growl = await zarn.load('vel.ui.widget.Growl');
    const toast = new Growl(i18n.get(key, [i18n.get('app.title')]), { type: 'success', sticky: true });
    toast.element?.addEventListener('click', this.startNewVersion);
  }

  /** Starts the client again once the new version serves it; before, the old one would come back. */
  private readonly startNewVersion = (): void => {
    if (this.registrar && this.registration?.waiting) {
      this.registrar.addEventListener('controlling', () => vel.reload());
      this.registrar.messageSkipWaiting();
    } else vel.reload();
  };

  /** The page came before the worker, which now gets the files that it has missed. */
  private handOverFiles(registrar: Workbox): void {
    const urlsToCache = performance.getEntriesByType('resource').map(({ name }) => name);
    void registrar.messageSW({ type: 'CACHE_URLS', payload: { urlsToCache } });
  }
}

export const serviceWorkerMgr = new ServiceWorkerMgr();
