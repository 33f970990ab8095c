/*
 * Translates a plugin widget between its stored values and the form, and supplies its texts and
 * rules. The stored flags say what is disabled, while the form says what is enabled, so both
 * directions turn them round. Only the installation is stored, not the plugin it belongs to:
 * toForm leaves an option without a value in its place, and fromForm drops it.
 */
import { boolean, mixed, number } from 'yup';
import type { Plugin } from '../../../content/widgets/plugin/Plugin';
import { isOn, keepStored } from '../../frame/keepStored';
import type { ValuesOf, WidgetDialog } from '../../frame/WidgetDialog';
import { UNNAMED } from '../../kit/useStoredNames';
import { hints, type PluginForm, PluginWidgetConfig } from './PluginWidgetConfig';
import type { PluginOption } from './pluginOptions';

/** Sets up the front end of another service in a page. */
export const pluginDialog: WidgetDialog<PluginForm, ValuesOf<typeof Plugin>> = {
  heading: 'Plugin widget',
  messages: {
    'Plugin widget': 'widgets.config.plugin.heading',
    Settings: 'widgets.config.plugin.settings-heading',
    Plugin: 'widgets.config.plugin.plugin.label',
    'Select Plugin': 'widgets.config.plugin.select-plugin.placeholder',
    'Plugin ID': 'widgets.config.plugin.installation-id.label',
    'Select a <0/>': 'widgets.config.plugin.select-value.placeholder',
    'Height on Desktop': 'widgets.config.plugin.height.label',
    'Height on Mobile': 'widgets.config.plugin.height-mobile.label',
    'Enable Scrolling': 'widgets.config.plugin.enable-scrolling.label',
    [hints.scrolling.content]: 'widgets.config.plugin.enable-scrolling.hint',
    [hints.scrolling.ariaLabel]: 'widgets.config.plugin.enable-scrolling.hint.aria-label',
    'Enable Interaction': 'widgets.config.plugin.enable-interaction.label',
    [hints.interaction.content]: 'widgets.config.plugin.enable-interaction.hint',
    [hints.interaction.ariaLabel]: 'widgets.config.plugin.enable-interaction.hint.aria-label',
  },

  // The heights build on each other: with none stored both are 400, and a stored height of 250
  // alone gives 250 for mobile too. A new widget has no values, hence the empty object as default.
  toForm({ installationId, height = 400, heightMobile = height, ...values } = {}) {
    // Without interaction the form shows scrolling as off too, whatever is stored for it.
    const isStill = isOn(values.disableInteraction);
    return {
      // Which plugin it belongs to isn't stored.
      pluginType: installationId ? { value: '', label: UNNAMED } : null,
      installationId: installationId ? { value: installationId, label: UNNAMED } : null,
      height,
      heightMobile,
      enableInteraction: !isStill,
      enableScrolling: !isStill && !isOn(values.disableScrolling),
    };
  },

  fromForm(form, values) {
    const keep = keepStored(values);
    // Turning interaction off disables scrolling as well: with enableInteraction false and
    // enableScrolling still true, both flags are stored as disabled.
    const isStill = !form.enableInteraction;
    // The heights are stored as the form has them, so saving a widget that had none writes the 400
    // it was shown with. An emptied height is left out and reads as the default next time.
    return {
      installationId: form.installationId?.value,
      // Fields without a number hold an empty text.
      height: form.height || undefined,
      heightMobile: form.heightMobile || undefined,
      disableInteraction: keep('disableInteraction', isStill, isOn),
      disableScrolling: keep('disableScrolling', isStill || !form.enableScrolling, isOn),
    };
  },

  // The installation is required only once a plugin is chosen, and its error then carries the
  // plugin's name. Before that it may be null, so that just the missing plugin is reported. A
  // height of 0 fails, as it has to be positive.
  getRules: (translate) => ({
    pluginType: mixed().required().label(translate('Plugin')),
    installationId: mixed().when('pluginType', ([type], installation) =>
      type ? installation.required().label((type as PluginOption).label) : installation.nullable(),
    ),
    height: number().positive().label(translate('Height on Desktop')),
    heightMobile: number().positive().label(translate('Height on Mobile')),
    enableScrolling: boolean(),
    enableInteraction: boolean(),
  }),

  Fields: PluginWidgetConfig,
};
