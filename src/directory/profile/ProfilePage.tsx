import { api } from '../../core/api/api';
import type { PendingCall } from '../../core/api/PendingCall';
import { cacheMgr } from '../../core/cache/cacheMgr';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { type ApiError, isAborted } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { User } from '../../core/records/user';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { scrollToTop } from '../../toolkit/links/pageScrolling';
import { Loader } from '../../toolkit/loader/Loader';
import { name } from '../../toolkit/names/names';
import { ComponentPage, type PageData } from '../../toolkit/pages/ComponentPage';
import { goHome } from '../../toolkit/pages/goHome';
import { defaultOnError } from '../../toolkit/ui/failures';
import { Profile } from './Profile';
import { toLine } from './profileFields';
import type { Control } from './saveProfile';

interface ProfileData extends PageData {
  /** The signed-in user unless given. */
  userID?: string;
}

/** Lets the page below take its place first. */
const PAUSE_MS = 10;

const isHome = () => vel.getHomeLink().startsWith('/profile/');
const getToolbar = () => zarn.find('corvane.ui.nav.toolbar');

/** The profile of a colleague, or one's own, which can be changed. */
export class ProfilePage extends ComponentPage {
  private static managesToolbar = false;
  private userID = '';
  /** The person shown, once the record is there. */
  private user?: User | null;
  private hasFailed = false;
  private call?: PendingCall<unknown>;
  private stopListening?: () => void;

  constructor() {
    super('profile');
  }

  /** The chat has taken the phone's toolbar away: profiles that open above it bring it back meanwhile. */
  static enableToolbarManaging(): void {
    ProfilePage.managesToolbar = true;
  }

  static disableToolbarManaging(): void {
    ProfilePage.managesToolbar = false;
  }

  get url(): string {
    return `/profile/${this.userID}`;
  }

  override async show(data?: ProfileData | null): Promise<void> {
    if (!data) return goHome();
    const userID = data.userID ?? authMgr.getUserId() ?? '';
    const isOther = userID !== this.userID;
    if (!this.widget) {
      this.isOverlay = this.getIsOverlay(data);
      this.initUI();
      this.followHome();
    } else if (vel.mobile && navigationMgr.getPage() !== this) {
      navigationMgr.hideAllOverlays(this, { skipTransition: 'allExceptLast' });
    }
    if (isOther) {
      this.userID = userID;
      void this.load();
    }
    await navigationMgr.show(this);
    if (isOther) scrollToTop(vel.mobile ? this.content : window);
  }

  protected override getIsOverlay({ asPage, forceOverlay }: ProfileData): boolean {
    return vel.mobile && Boolean(forceOverlay || navigationMgr.hasSearchOverlay() || !(asPage || isHome()));
  }

  /** Whether something stands in the fields that isn't saved. */
  override hasChanged = (): boolean =>
    [...(this.widget?.querySelectorAll<Control>('.information :is(input, textarea)') ?? [])].some(
      ({ value, defaultValue }) => toLine(value) !== toLine(defaultValue),
    );

  override render() {
    if (this.hasFailed)
      return <ErrorBlankSlate errorMessage={i18n.get('profile.error')} onReloadClick={this.load} />;
    return this.user ? <Profile key={this.user.id} user={this.user} /> : <Loader />;
  }

  afterClose(): void {
    if (ProfilePage.managesToolbar) getToolbar()?.hide();
  }

  override dispose(): void {
    this.call = api.abortCall(this.call);
    this.stopListening?.();
    super.dispose();
  }

  private readonly load = async (): Promise<void> => {
    this.call = api.abortCall(this.call);
    const { userID } = this;
    const isMyself = userID === authMgr.getUserId();
    this.user = undefined;
    this.hasFailed = false;
    this.draw(isMyself ? null : cacheMgr.getUser(userID));
    try {
      const user = isMyself ? authMgr.getUser() : await this.follow(api.getUser(userID));
      await this.refreshFields();
      if (!this.widget || userID !== this.userID) return;
      this.user = user;
      // The cache gets a copy, for it takes over what lists tell of the person, which is less.
      cacheMgr.saveUser(user && { ...user });
      this.draw(isMyself ? null : user);
      if (ProfilePage.managesToolbar) getToolbar()?.show();
    } catch (error) {
      if (isAborted(error)) return;
      this.hasFailed = true;
      this.renderTree();
      defaultOnError(error as ApiError);
    }
  };

  /** Draws the page under the name of the person, or under its own if it is the reader's. */
  private draw(user: User | null): void {
    this.title = user ? name(user) : i18n.get('profile.title');
    this.updateHeader();
    this.renderTree();
  }

  /** A session that was stored by an older version doesn't say which fields are shown. */
  private async refreshFields(): Promise<void> {
    const [first] = authMgr.getSortedBranchProfileFields();
    if (!first || first.visible !== undefined) return;
    await this.follow(api.discover()).catch((error: ApiError) => {
      // Without an answer, the known fields do.
      if (isAborted(error)) throw error;
    });
  }

  private follow<Answer>(call: PendingCall<Answer>): PendingCall<Answer> {
    this.call = call;
    return call;
  }

  /** On Android, a profile that was the home page makes way when the branch gets a menu, and lies above it then. */
  private followHome(): void {
    if (!appEnvironment.isAndroid || !isHome()) return;
    this.stopListening = authMgr.on('menuChanged', () => {
      if (isHome() || navigationMgr.page !== this) return;
      const { url } = this;
      navigationMgr.hideAllOverlays(null, { skipTransition: true });
      navigationMgr.goTo(vel.getHomeLink());
      setTimeout(() => navigationMgr.goTo(url), PAUSE_MS);
    });
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    ProfilePage: typeof ProfilePage;
  }
}
zarn.setModule('ProfilePage', ProfilePage);
