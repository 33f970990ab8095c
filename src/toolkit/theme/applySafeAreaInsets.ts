import { bridge } from '../../core/bridge/bridge';
import { findHostElement } from '../../core/dom/findHostElement';

/** Tells style sheets how much of each side of the screen is taken. */
export function applySafeAreaInsets(): void {
  const element = findHostElement('safe-area-styles');
  const declarations = ['top', 'bottom', 'left', 'right'].map((side) => {
    const fallback = bridge.isSecondShell ? `env(safe-area-inset-${side}, 0px)` : '0px';
    return `--custom-safe-area-inset-${side}: var(--safe-area-inset-${side}, ${fallback});`;
  });
  if (element) element.textContent = `:root {\n${declarations.join('\n')}\n}`;
}
