import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

/** What the client says about an open-source package that it is made of. */
export interface Dependency {
  name: string;
  type: 'npm';
  source: string;
  licenseText: string;
  version: string;
  license: string;
  homepage: string;
  description: string;
}

/** Describes the package in a folder, with the text of its licence if it brings one. */
export function readPackage(folder: string): Dependency {
  const about = JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8'));
  const licence = readdirSync(folder).find((name) => /^(licen[cs]e|copying)/i.test(name));
  return {
    name: about.name,
    type: 'npm',
    source: about.repository?.url ?? about.repository ?? '',
    licenseText: licence ? readFileSync(join(folder, licence), 'utf8') : '',
    version: about.version,
    license: about.license ?? '',
    homepage: about.homepage ?? '',
    description: about.description ?? '',
  };
}
