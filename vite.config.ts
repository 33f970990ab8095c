import { availableParallelism } from 'node:os';
import react from '@vitejs/plugin-react';
import { defineConfig } from 'vitest/config';
import { compileAhead } from './build/bundles/compileAhead.ts';
import { patientImports } from './build/bundles/patientImports.ts';
import { preloadClient } from './build/bundles/preloadClient.ts';
import { replaceWhenDone } from './build/bundles/replaceWhenDone.ts';
import { stylesOnDemand } from './build/bundles/stylesOnDemand.ts';
import { dependencyList } from './build/dependencies/dependencyList.ts';
import { hostPage } from './build/hostPage/hostPage.ts';
import { iconFont } from './build/icons/iconFont.ts';
import { serviceWorker } from './build/serviceWorker/serviceWorker.ts';
import { spareStoredTexts } from './build/styles/spareStoredTexts.ts';
import { textBundles } from './build/texts/textBundles.ts';

/** A busy machine may be late once; what is broken fails twice. */
const retry = process.env.CI ? 1 : 0;

export default defineConfig({
  plugins: [
    react(),
    hostPage(),
    textBundles(),
    stylesOnDemand('chat', 'directory', 'editor', 'settings', 'signin'),
    iconFont(),
    patientImports({ except: ['firstLook', 'client'] }),
    compileAhead('index', 'firstLook', 'framework', 'client'),
    preloadClient('firstLook', 'framework', 'client'),
    dependencyList(),
    serviceWorker(),
    replaceWhenDone(),
  ],
  css: { postcss: { plugins: [spareStoredTexts] } },
  // A build that runs beside the live server must not load its pages again.
  server: { watch: { ignored: '**/dist/{client-*,icons}/**' } },
  build: {
    target: 'es2022',
    outDir: 'dist/client',
    emptyOutDir: true,
    // One style sheet: a page's script is asked for again when it gets lost on the way, a sheet of its own wouldn't be.
    cssCodeSplit: false,
    // The largest files are the engines of the text editor and of documents, which come whole.
    chunkSizeWarningLimit: 1250,
    rolldownOptions: {
      // The table of modules also names some that other files import.
      checks: { ineffectiveDynamicImport: false },
      // Every start loads four files: what asks the backend, what shows the first post, the framework, and the client
      // itself with the news, with which most people begin.
      output: {
        codeSplitting: {
          groups: [
            { name: 'start', test: /index\.html/ },
            // `componentRoots` starts the framework.
            { name: 'framework', test: /node_modules\/(react-dom|scheduler)\/|core\/dom\/componentRoots/ },
            { name: 'firstLook', test: /firstLook\/showFirstLook/ },
            { name: 'client', test: /shell\/start\/mainStartup\.ts|feed\/FeedPage\.ts/ },
            // What every start loads after the first post shares many small files, which make two. Files that are also
            // imported on demand stay out: when one gets lost on the way, it comes from another address and runs there.
            {
              name: 'helpers',
              test: /toolkit\/(admin\/(expectEditor|getAdminLink|selectChannel)|dialog\/(createDialogElement|DialogCounter|openDialogs)|theme\/applySafeAreaInsets)|start\/followSignInAction|widgets\/storedWidget/,
            },
            {
              name: 'menuHelpers',
              test: /navigation\/(header\/getUserMenuInfo|menu\/getMenuLink|sidebar\/keepFocus)|toolkit\/(admin\/AdminPrefix|icons\/IconButton|search\/SearchInput)/,
            },
          ],
        },
      },
    },
  },
  test: {
    projects: [
      {
        extends: true,
        test: {
          name: 'unit',
          // Each file gets a page of its own, but what makes these pages is loaded only once.
          pool: 'vmThreads',
          // A single worker, as on two cores, would run them all in the same page.
          maxWorkers: Math.max(2, availableParallelism() - 1),
          environment: './tests/harness/lastingPage.ts',
          setupFiles: 'tests/harness/clearViews.ts',
          // Hooks run in the order of their files: views go before a test undoes what they rely on.
          sequence: { hooks: 'list' },
          include: ['src/**/*.test.{ts,tsx}', 'backend/**/*.test.ts', 'build/**/*.test.ts'],
          // The first test of a file may wait for large modules, such as the editor's.
          testTimeout: 30_000,
          retry,
        },
      },
      {
        test: {
          name: 'browser',
          expect: { poll: { timeout: 30_000 } },
          include: ['tests/**/*.test.ts'],
          globalSetup: 'tests/harness/prepare.ts',
          testTimeout: 150_000,
          hookTimeout: 120_000,
          maxWorkers: '50%',
          sequence: { groupOrder: 1 },
          retry,
        },
      },
    ],
  },
});
