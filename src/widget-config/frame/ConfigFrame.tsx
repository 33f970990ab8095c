import { type ReactNode, useState } from 'react';
import { MessageCatalogueContext } from '../../toolkit/text/MessageCatalogueContext';
import { getEnhancedTheme } from '../../toolkit/theme/getEnhancedTheme';
import { ThemeProvider } from '../../toolkit/theme/ThemeProvider';
import { BaseConfigTitle, BaseConfigWrapper } from '../kit/ConfigLayout';
import type { createCatalogue } from './dialogTexts';

interface ConfigFrameProps {
  /** The texts of all that stands in the dialog. */
  catalogue: ReturnType<typeof createCatalogue>;
  heading?: string;
  /** In pixels, where the usual one is too narrow. */
  width?: number;
  children: ReactNode;
}

/** The surface of a dialog with its heading. What stands on it has its theme and its texts. */
export function ConfigFrame({ catalogue, heading, width, children }: ConfigFrameProps) {
  const [theme] = useState(() => getEnhancedTheme());
  return (
    <ThemeProvider theme={theme}>
      <MessageCatalogueContext value={catalogue}>
        <BaseConfigWrapper style={{ width }}>
          {heading && <BaseConfigTitle>{heading}</BaseConfigTitle>}
          {children}
        </BaseConfigWrapper>
      </MessageCatalogueContext>
    </ThemeProvider>
  );
}
