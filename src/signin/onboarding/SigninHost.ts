import type { ApiError } from '../../core/errors/ApiError';
import type { SignInPage } from '../../core/navigation/signInPages';
import type { OnboardingLink, OnboardingView } from '../../core/records/onboarding';
import type { SSOForm } from '../sso/SSOForm';
import type { FloatingLabelField } from './FloatingLabelField';
import type { FieldValues } from './planFields';

/** A view on its way through the page. */
export interface ShownView extends OnboardingView {
  /** Where its back link leads. */
  previousViews?: ShownView[];
  /** A ready form. */
  form?: HTMLElement;
  /** The server wants an answer before it lets the user go on. */
  isDemand?: boolean;
}

/** The onboarding page as its parts use it. */
export interface SigninHost extends SignInPage {
  /** What is known of the fields' values already, by view. */
  params: { [viewID: string]: FieldValues | undefined };
  readonly viewsByID: Map<string, ShownView>;
  readonly fieldsByViewID: Map<string, Map<string, FloatingLabelField>>;
  readonly buttonsByViewID: Map<string, Map<string, HTMLElement>>;
  _renderViews(config: { views: ShownView[] }): void;
  _refreshViews(): void;
  _renderViewFromException(error: ApiError): void;
  _onError(error: ApiError, ...fields: FloatingLabelField[]): false;
  _getSSOForm(view: OnboardingView, link: OnboardingLink): SSOForm;
  _onSubmitView(view: ShownView, action: string, form?: HTMLFormElement): Promise<void>;
  /** Leaves the page where it lies over the running app. */
  leave(event?: Event): Promise<void>;
}
