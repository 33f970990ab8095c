import { vel } from '../root/vel';
import { setClient } from '../slots/clientSlot';
import { fetchWithRetry } from '../util/fetchWithRetry';
import { type AppConfig, defaultAppConfig, type WhitelabelOptions } from './appConfig';
import { localFilePath } from './localFilePath';
import { Platform } from './Platform';

/** The phone's model and the version of its system. */
export interface DeviceInfo {
  osVersion: string;
  model: string;
}

class AppEnvironment {
  private config: AppConfig = withOrigin(defaultAppConfig);
  private publicAreaDisabled = false;
  /** Known in the phone app once start-up has asked for it. */
  deviceInfo?: DeviceInfo;

  /** Reads the app configuration; rejects when it can't be read. */
  async initialize(): Promise<void> {
    const address = localFilePath('app.json');
    const answer = await fetchWithRetry(address);
    if (!answer.ok) throw new Error(`The app configuration ${address} answered ${answer.status}`);
    this.config = withOrigin({ ...defaultAppConfig, ...((await answer.json()) as Partial<AppConfig>) });
  }

  get platform(): Platform {
    return vel.platform ?? Platform.web;
  }
  get isNative(): boolean {
    return Boolean(vel.native);
  }
  get isWeb(): boolean {
    return !vel.native;
  }
  get isIOS(): boolean {
    return vel.os === 'ios';
  }
  get isAndroid(): boolean {
    return vel.os === 'android';
  }
  get isMobile(): boolean {
    return Boolean(vel.mobile);
  }
  get isCompact(): boolean {
    return Boolean(vel.compact);
  }
  get isTouchDevice(): boolean {
    return Boolean(vel.touch);
  }
  get os(): string {
    return vel.os ?? '';
  }
  get browser(): string {
    return vel.browser ?? '';
  }

  get isInSimulationMode(): boolean {
    return Boolean(vel.simulated);
  }
  get isInPublicSimulationMode(): boolean {
    return Boolean(vel.simulated?.includes('_public'));
  }

  get isPublic(): boolean {
    return Boolean(vel.isPublic);
  }
  get hasPublicArea(): boolean {
    return Boolean(this.publicAreaToken) && !this.publicAreaDisabled;
  }
  get publicAreaToken(): string {
    return this.config.publicArea?.apiToken ?? '';
  }
  get publicAreaRestrictedPlatforms(): Platform[] | undefined {
    return this.config.publicArea?.restrictedPlatforms;
  }
  /** Switches the public area off for the rest of this run. */
  disablePublicArea(): void {
    this.publicAreaDisabled = true;
  }

  get isDevEnvironment(): boolean {
    return import.meta.env.DEV;
  }
  get isProduction(): boolean {
    return this.config.system.type === 'live';
  }
  get isWhitelabelApp(): boolean {
    return Boolean(this.branchSlug);
  }

  get autoLoginEnabled(): boolean {
    return Boolean(this.autoLoginData);
  }
  get autoLoginData(): AppConfig['autoLogin'] {
    return this.config.autoLogin;
  }
  get onboarding(): AppConfig['onboarding'] {
    return this.config.onboarding;
  }
  get ssoConfig(): NonNullable<AppConfig['ssoConfig']> {
    return this.config.ssoConfig ?? {};
  }

  /** Where single sign-on ends in the phone app. */
  get nativeSSOReturnURL(): string {
    const { baseURL, nativeSSOReturnURL } = this.config.system;
    return nativeSSOReturnURL ?? `${baseURL}/auth/finished`;
  }

  get sessionRecording(): AppConfig['sessionRecording'] {
    return this.config.sessionRecording;
  }

  get branchSlug(): string {
    return this.config.branchSlug ?? '';
  }
  get branchSnapshot(): AppConfig['branchSnapshot'] {
    return this.config.branchSnapshot;
  }
  get system(): AppConfig['system'] {
    return this.config.system;
  }
  get distConfig(): AppConfig['distConfig'] {
    return this.config.distConfig;
  }
  get title(): AppConfig['appTitle'] {
    return this.config.appTitle;
  }
  get version(): string {
    return vel.version;
  }
  get commitHash(): string {
    return vel.commitHash;
  }

  /** The value of an option of this edition; nothing when it isn't set. */
  getWhitelabelOption<Name extends keyof WhitelabelOptions>(name: Name): WhitelabelOptions[Name] {
    return this.config.options?.[name];
  }
}

/** The configuration with a full backend address, so that it can be compared and sent on. */
function withOrigin(config: AppConfig): AppConfig {
  const baseURL = new URL(config.system.baseURL || '/', window.location.origin).href.replace(/\/+$/, '');
  return { ...config, system: { ...defaultAppConfig.system, ...config.system, baseURL } };
}

/** What the client knows of its device, its deployment and its edition. */
export const appEnvironment = new AppEnvironment();
setClient(appEnvironment);
