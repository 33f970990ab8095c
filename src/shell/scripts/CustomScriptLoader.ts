import { domUtil } from '../../core/dom/domUtil';
import { authMgr } from '../../core/session/authMgr';

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.scriptMgr': CustomScriptLoader;
  }
}

/** Adds the branch's own scripts to the page. */
export class CustomScriptLoader {
  private cache = new Map<string, HTMLScriptElement>();

  constructor() {
    for (const address of authMgr.getBranchConfig()?.customJS ?? []) this.loadScript(address);
  }

  /** Adds the script of that address. */
  loadScript(address = ''): void {
    if (!address) return;
    const script = domUtil.createEl('script', null, null, { src: address, 'data-src': 'customJS' });
    document.body.append(script);
    this.cache.set(address, script);
  }

  /** The element that was added last for the address. */
  _getCachedScriptNode(address: string): HTMLScriptElement | undefined {
    return this.cache.get(address);
  }
}
