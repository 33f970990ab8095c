/**
 * Puts a message in a fixed box near the bottom of the page for three seconds; messages shown
 * meanwhile overlap it.
 */
const style =
  'position: fixed; left: 50%; bottom: 80px; translate: -50%; z-index: 9999; padding: 12px 20px; border-radius: 24px; font: 15px system-ui; color: #fff; background: #333d';

/** Shows a short message as Android does. */
export function showToast(text: string): void {
  const toast = document.createElement('output');
  toast.style.cssText = style;
  toast.textContent = text;
  document.body.append(toast);
  setTimeout(() => toast.remove(), 3000);
}
