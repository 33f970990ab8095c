import { appEnvironment } from '../../core/environment/appEnvironment';
import type { Post } from '../../core/records/post';
import { trim as removeBlanks } from '../../toolkit/text/plainText';

/** The classes by which branches style single posts, which they may know from where they imported them. */
export function getPostClasses({ id, externalID = '' }: Post): string[] {
  const names = [id, externalID];
  if (appEnvironment.getWhitelabelOption('quenlorAdjustments')) names.push(externalID.split('-')[0]);
  return names.map(removeBlanks).flatMap((name) => (name ? `post-${name}` : []));
}
