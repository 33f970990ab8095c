import type { Workbox, WorkboxLifecycleEvent } from 'workbox-window';
import { featureFlags } from '../../core/environment/featureFlags';
import { isOutdated, restartHere, restartWithCare } from '../../core/navigation/renewClient';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import type { Growl } from '../../toolkit/toast/Growl';

/** Earlier releases kept the files of the text editor in a cache of its own. */
const EDITOR_CACHE = 'rich-text-editor';

/** People get the offer again whenever they come back to the client. */
const OFFER_MS = 10_000;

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
  /** The newest offer of a new version. */
  private offered: Promise<Growl | undefined> = Promise.resolve(undefined);

  /** Whether the browser has service workers; the phone app needs none. */
  static get isAvailable(): boolean {
    return 'serviceWorker' in navigator && !vel.native;
  }

  static get isEnabled(): boolean {
    return featureFlags.has('ostrelan_service_worker') && !import.meta.env.DEV;
  }

  init(): Promise<void> {
    return (ServiceWorkerMgr.isEnabled ? this.register() : this.unregister()).catch(reportQuietly);
  }

  /** Looks for a new version, or follows a change of the feature flag. */
  async update(): Promise<void> {
    const { registration } = this;
    // When another window has started anew with a new version, it has registered the worker again.
    const isCurrent =
      registration && registration === (await navigator.serviceWorker.getRegistration(this.scope));
    if (!ServiceWorkerMgr.isEnabled || !isCurrent) return this.init();
    await registration.update().then(this.runMigrations, reportQuietly);
    this.onWaitingUpdate();
  }

  async register(): Promise<void> {
    if (!ServiceWorkerMgr.isAvailable) return;
    const { Workbox } = await import('workbox-window');
    this.registrar = new Workbox(this.file, { scope: this.scope });
    this.registrar.addEventListener('installed', this.onUpdate);
    this.registrar.addEventListener('waiting', this.onWaitingUpdate);
    this.registration = await this.registrar.register();
    // The event for a version that waits since an earlier visit has come too soon.
    this.onWaitingUpdate();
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

  readonly onUpdate = ({ isUpdate }: WorkboxLifecycleEvent): void => {
    if (isUpdate) this.offer('ServiceWorker.update.installed');
  };

  readonly onWaitingUpdate = (): void => {
    if (this.registration?.waiting) this.offer('ServiceWorker.update.waiting');
  };

  /** Each event looks at what the one before it has shown. */
  private offer(key: string): void {
    this.offered = this.offered
      .then((offered) => this.showOffer(key, offered))
      .catch((error) => void reportQuietly(error));
  }

  /** Tells the user of a new version, unless that is still on the screen: other messages take its place. */
  private async showOffer(key: string, offered?: Growl): Promise<Growl | undefined> {
    if (offered?.element?.isConnected) return offered;
    if (!(await isOutdated().catch(() => true))) {
      // The client has come from the server itself, while another window still used the former worker.
      this.registrar?.messageSkipWaiting();
      return undefined;
    }
    if (!featureFlags.has('ostrelan_service_worker_update')) return undefined;
    const Growl = await zarn.load('vel.ui.widget.Growl');
    const text = i18n.get(key, [i18n.get('app.title')]);
    // Whoever aims at the header must not start the client anew.
    const toast = new Growl(text, { type: 'success below-header', duration: OFFER_MS });
    toast.element?.addEventListener('click', () => restartWithCare(this.startNewVersion));
    return toast;
  }

  /** Starts the client again once the new version serves it; before, the old one would come back. */
  private readonly startNewVersion = (): void => {
    if (this.registrar && this.registration?.waiting) {
      this.registrar.addEventListener('controlling', () => restartHere());
      this.registrar.messageSkipWaiting();
    } else restartHere();
  };

  /** The page came before the worker, which now gets the files that it has missed. */
  private handOverFiles(registrar: Workbox): void {
    const urlsToCache = performance.getEntriesByType('resource').map(({ name }) => name);
    void registrar.messageSW({ type: 'CACHE_URLS', payload: { urlsToCache } });
  }
}

export const serviceWorkerMgr = new ServiceWorkerMgr();

declare module '../../core/registry/modules' {
  interface RegistryModules {
    serviceWorkerMgr: ServiceWorkerMgr;
  }
}
zarn.setModule('serviceWorkerMgr', serviceWorkerMgr);
