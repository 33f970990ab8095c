import { authMgr } from '../../core/session/authMgr';

/** Whether pages have the newer header. Tools take `authMgr.useHeaderRework` for a hook, so this is called instead. */
export const hasNewHeader = (): boolean => {
  const { useHeaderRework: isOn } = authMgr;
  return isOn();
};
