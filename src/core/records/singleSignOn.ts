/** An identity provider through which the branch's people sign in. */
export interface SSOConfig {
  type: string;
  id: string;
  name: string;
  /** The provider may ask for name and password in a dialog of the browser. */
  basicAuth?: boolean;
  /** Testers of the app stores may sign in with a password. */
  alternativeReviewerLogin?: boolean;
  /** The provider is the only way in. */
  forced?: boolean;
}
