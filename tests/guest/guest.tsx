/** What a plug-in's bundle is made of: the client's slots and a component, with a React of its own. */
import { createRoot } from 'react-dom/client';
import { setClient } from '../../src/core/slots/clientSlot';
import { setFeatureFlagsAdapter } from '../../src/core/slots/featureFlagsSlot';
import { setGrowlAdapter } from '../../src/core/slots/growlSlot';
import { setI18nAdapter, useTranslate } from '../../src/core/slots/i18nSlot';
import { setMediaAdapter } from '../../src/core/slots/mediaSlot';
import { setNavigationAdapter } from '../../src/core/slots/navigationSlot';
import { setRequestBuilder } from '../../src/core/slots/requestBuilderSlot';
import { setRuntime } from '../../src/core/slots/runtimeSlot';
import { setTheme } from '../../src/core/slots/themeSlot';
import { useTheme } from '../../src/toolkit/theme/useTheme';

/** The function that fills each slot, by the slot's name. */
export const setters = {
  client: setClient,
  corvaneApiRequestBuilder: setRequestBuilder,
  featureFlags: setFeatureFlagsAdapter,
  growl: setGrowlAdapter,
  i18n: setI18nAdapter,
  media: setMediaAdapter,
  navigation: setNavigationAdapter,
  runtime: setRuntime,
  theme: setTheme,
};

function Guest() {
  const translate = useTranslate();
  const { bgColor } = useTheme();
  return <output id="guest">{`${translate('cancel')} ${bgColor}`}</output>;
}

export function showGuest(): void {
  createRoot(document.body.appendChild(document.createElement('div'))).render(<Guest />);
}
