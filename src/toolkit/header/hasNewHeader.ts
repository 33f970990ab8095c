import { authMgr } from '../../core/session/authMgr';

/** Whether pages have the newer header. Its name in the session manager looks like that of a hook, which it isn't. */
export const hasNewHeader = (): boolean => {
  const { useHeaderRework: isOn } = authMgr;
  return isOn();
};
