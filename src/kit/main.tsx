/** The page `/kit` of the development server: every piece of the toolkit in its states. The build leaves it out. */
import { createRoot } from 'react-dom/client';
import '../toolkit/styles/index.css';
import { ThemeProvider } from '../toolkit/theme/ThemeProvider';
import { KitPage } from './KitPage';
import { prepareKit } from './prepareKit';

// Without a backend, there is still much to see.
await prepareKit().catch(console.error);
createRoot(document.getElementById('kit') as HTMLElement).render(
  <ThemeProvider>
    <KitPage />
  </ThemeProvider>,
);
