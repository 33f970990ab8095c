/*
 * Turns the location in a stored text into a finished widget. The location is reduced to a
 * registry name, the name is checked before the registry loads its class, and version and editing
 * support are checked before an instance exists. A failure at any step rejects the promise of
 * `load`.
 */
import { featureFlags } from '../../core/environment/featureFlags';
import type { ModuleName } from '../../core/registry/modules';
import { zarn } from '../../core/registry/zarn';
import type { ContentWidget, WidgetClass } from './ContentWidget';
import type { WidgetConfig } from './WidgetConfig';

const folder = 'corvane/content/widgets/';
/** Texts come from outside, so they may name nothing but widgets. */
const widgetName = /^corvane\.content\.(?:widgets|video)\.[A-Z]\w*$/;

/**
 * A bare name passes unchanged, and a path keeps what follows its last slash:
 * "corvane/content/widgets/corvane.content.widgets.Button" gives "corvane.content.widgets.Button".
 * `loadClass` still has to check the result.
 */
function toRegistryName(location: string): string {
  if (!location.includes('/')) return location;
  if (!location.includes(folder)) throw new Error(`A widget can't be loaded from ${location}`);
  return location.slice(location.lastIndexOf('/') + 1);
}

async function loadClass(name: string): Promise<WidgetClass> {
  const isOff =
    name === 'corvane.content.widgets.ExternalScript' && !featureFlags.has('preview_external_script_widget');
  // This check has to come before the load, since the registry holds other modules too:
  // "corvane.content.loader.internal", registered below, doesn't match the pattern.
  if (isOff || !widgetName.test(name)) throw new Error(`Unsupported widget type: ${name}`);
  return (await zarn.load(name as ModuleName)) as unknown as WidgetClass;
}

/**
 * Compares only what precedes the first dot, as text. A missing or blank version counts as 1.0.0,
 * so "1.4.0" fits a class without a version, while "2.0.0" throws.
 */
function checkVersion(...versions: (string | undefined)[]): void {
  const [wanted, got] = versions.map((version) => version?.trim() || '1.0.0');
  const [wantedMajor, gotMajor] = [wanted, got].map((version) => version.split('.')[0]);
  if (wantedMajor === gotMajor) return;
  throw new Error(`Major version mismatch. Wanted "${wanted}", got "${got}"`);
}

async function make(Widget: WidgetClass, config: WidgetConfig): Promise<ContentWidget> {
  try {
    const widget = new Widget(config);
    // Waiting here builds the element before the caller gets the widget, and brings a failed build
    // into the same catch as a failed constructor.
    await widget.getWidget();
    return widget;
  } catch (error) {
    const reason = error instanceof Error ? error.message : String(error);
    throw new Error(`Failed to instantiate target: ${reason}`, { cause: error });
  }
}

/** Makes the widgets that stored texts ask for. */
export const widgetLoader = {
  /** The widget of that registry name, with its element built; rejects when it can't be had. */
  async load(
    location: string,
    { version, config = {} }: { version?: string; config?: WidgetConfig },
  ): Promise<ContentWidget> {
    const name = toRegistryName(location);
    const Widget = await loadClass(name);
    checkVersion(version, Widget.version);
    if (config.isEditor && !Widget.getCode) throw new Error(`${name} can't be edited`);
    return make(Widget, config);
  },
};

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.content.loader.internal': typeof widgetLoader;
  }
}
zarn.setModule('corvane.content.loader.internal', widgetLoader);
