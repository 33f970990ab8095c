import { createRoot } from 'react-dom/client';
import type { ActionChoice } from '../../core/runtime/Runtime';
import { ThemeProvider } from '../theme/ThemeProvider';
import { ActionSheet } from './ActionSheet';

/** Shows an action sheet over the page: the chosen action's result, or null when the user cancels. */
export function showActions<Result>(choice: ActionChoice<Result>): Promise<Result | null> {
  const container = document.createElement('div');
  document.body.append(container);
  const root = createRoot(container);
  return new Promise((resolve, reject) => {
    const close = () => {
      root.unmount();
      container.remove();
    };
    root.render(
      <ThemeProvider>
        <ActionSheet {...choice} onClose={close} onFinish={resolve} onFail={reject} />
      </ThemeProvider>,
    );
  });
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    showActions: typeof showActions;
  }
}
