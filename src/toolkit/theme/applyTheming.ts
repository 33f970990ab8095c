import type { Branch } from '../../core/records/branch';
import { getThemeInfo } from './getThemeInfo';

/** Gives the page the colours of the branch. */
export async function applyTheming(branch: Branch, _early = false): Promise<void> {
  const { bgColor, textColor, bgColorDarkened2 } = getThemeInfo(branch);
  const colours = { '--accent': bgColor, '--accent-strong': bgColorDarkened2, '--on-accent': textColor };
  const rules = Object.entries(colours).filter(([, colour]) => colour && CSS.supports('color', colour));
  const element = document.getElementById('theme-styles');
  if (element) element.textContent = `:root{${rules.map(([name, colour]) => `${name}:${colour}`).join(';')}}`;
}
