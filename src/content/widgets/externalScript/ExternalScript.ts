import { domUtil } from '../../../core/dom/domUtil';
import { sanitizeURL } from '../../../core/dom/sanitize';
import { featureFlags } from '../../../core/environment/featureFlags';
import { zarn } from '../../../core/registry/zarn';
import { ContentWidget } from '../ContentWidget';

/** Markup that a script of the company's own brings to life. Only branches with its flag have it. */
export class ExternalScript extends ContentWidget<'script-src'> {
  static readonly registryName = 'corvane.content.widgets.ExternalScript';
  static readonly version = '1.0.0';
  protected readonly kind = 'external-script';

  protected _initUI(root: HTMLElement): void {
    root.innerHTML = this.config.innerHTML ?? '';
    const address = sanitizeURL(this.config['script-src']);
    if (!address || !featureFlags.has('preview_external_script_widget')) return;
    // Each page gets the script as it is now, not as the browser has kept it.
    const time = `${address.includes('?') ? '&' : '?'}v=${Date.now()}`;
    domUtil.createEl('script', null, null, { src: address + time }, root);
  }
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    'corvane.content.widgets.ExternalScript': typeof ExternalScript;
  }
}
zarn.setModule(ExternalScript.registryName, ExternalScript);
