import type { Installation } from '../records/installation';
import { replaceObject } from '../util/common';

const installations = new Map<string, Installation>();

/** The installation with that id, if the menu has brought it. */
export function getInstallation(id: string): Installation | undefined {
  return installations.get(id);
}

/** Keeps an installation and returns the object that everybody shares. */
export function keepInstallation(installation: Installation): Installation {
  const held = installations.get(installation.id);
  if (held) return replaceObject(held, installation);
  installations.set(installation.id, installation);
  return installation;
}

export function removeInstallation(id: string): void {
  installations.delete(id);
}

export function resetInstallations(): void {
  installations.clear();
}
