import { vel } from '../root/vel';

/** Address of a file that ships with the client; the phone app serves its files in a folder of their own. */
export function localFilePath(path: string): string {
  return (vel.native ? '/src/' : '/') + path.replace(/^\//, '');
}
