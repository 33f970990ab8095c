/** An identity provider as its sign-on button needs it. */
export interface SSOFormConfig {
  /** What the button calls the provider. */
  name?: string;
  /** Where the sign-on starts; without it the address follows from type and id. */
  baseURL?: string;
  type?: string;
  id?: string;
  /** The provider may ask for name and password in a dialog of the phone app's tab. */
  basicAuth?: boolean;
}
