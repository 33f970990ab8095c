/*
 * Shows a plugin as an element whose tag name comes from its configuration, while an effect loads
 * the script for it. The element gets the installation's id and the address of its API as
 * attributes, and the header takes the localized title or a plain word in its place.
 */
import { createElement, useEffect } from 'react';
import { loadMicroFrontend } from '../../core/microFrontends/loadMicroFrontend';
import type { Installation, WebComponentConfig } from '../../core/records/installation';
import { i18n } from '../../core/texts/i18n';
import { RoutedHeader } from '../../shell/routed/RoutedHeader';
import { PageContent } from '../../toolkit/frame/PageContent';

interface WebComponentPluginProps {
  config: WebComponentConfig;
  installation: Installation;
}

async function loadBundle(pluginID: string, bundle: string): Promise<void> {
  try {
    await loadMicroFrontend(bundle);
  } catch (error) {
    // Nothing catches this error: the page stays, and the plugin's makers find it in the browser's console.
    throw new Error(
      `Loading the bundle of the plugin with pluginID ${pluginID} failed. Bundle: "${bundle}"\nError:${error}`,
      { cause: error },
    );
  }
}

/** A plugin that brings an element of its own. */
export function WebComponentPlugin({ config, installation }: WebComponentPluginProps) {
  const { bundleScript, tags, apiURL } = config;
  const { id, pluginID } = installation;
  // Rendering does not wait for the bundle: a custom element already in the page is upgraded once
  // its tag is defined. `void` keeps the promise from being returned, for React would take it for
  // a cleanup function.
  useEffect(() => void loadBundle(pluginID, bundleScript), [pluginID, bundleScript]);
  return (
    <>
      <RoutedHeader title={i18n.getContent(installation.config?.localization)?.title ?? 'Plugin'} />
      <PageContent trackRenderTime pluginId={pluginID}>
        {createElement(tags.client, { 'installation-id': id, 'api-url': apiURL })}
      </PageContent>
    </>
  );
}
