import { storageMgr } from '../../core/storage/storageMgr';

/** What a submitted form carried, and the view that it stood in. */
export interface Submission {
  view: string;
  [parameter: string]: unknown;
}

const names = ['identifier', 'emails/primary', 'emails.primary', 'userName'];

type Remembered = { [name: string]: string };

/** Remembers under which names somebody signs in, never the password. */
export function _storeSigninCredentials({ view, ...values }: Submission): void {
  if (view !== 'signin' && view !== 'InputRequiredException') return;
  const remembered = view === 'signin' ? {} : getRememberedNames();
  for (const name of names) if (values[name]) remembered[name] = String(values[name]);
  storageMgr.setItem('signin_credentials', remembered);
}

export const getRememberedNames = (): Remembered =>
  storageMgr.getItem<Remembered>('signin_credentials') ?? {};
