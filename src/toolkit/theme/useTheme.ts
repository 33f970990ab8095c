import { useContext, useMemo } from 'react';
import { ThemeContext } from 'styled-components';
import { useClient } from '../../core/slots/clientSlot';
import { useObservableValue } from '../../core/slots/ObservableValue';
import { type Theme, themeSlot } from '../../core/slots/themeSlot';

declare module 'styled-components' {
  // Outside a provider the theme is empty, so styles name their own defaults.
  export interface DefaultTheme extends Partial<Theme> {}
}

/** The window's theme, overlaid with that of the nearest provider. */
export function useTheme(): Theme {
  const [theme] = useObservableValue(themeSlot);
  const surrounding = useContext(ThemeContext);
  const client = useClient();
  return useMemo(() => ({ client, ...theme, ...surrounding }), [client, theme, surrounding]);
}
