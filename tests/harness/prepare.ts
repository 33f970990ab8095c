import { buildClient, compressClient } from '../../backend/build';
import { findChromium } from './findChromium';

/** Runs once before all browser tests; whatever is missing is made here, where no time limit runs. */
export default async function prepare(): Promise<void> {
  process.env.CHROMIUM_PATH = findChromium();
  await buildClient();
  compressClient();
}
