import { appEnvironment } from '../../core/environment/appEnvironment';
import type { User } from '../../core/records/user';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import type { VisibilityCondition, WidgetVisibility } from './WidgetConfig';

interface WidgetVisibilityRequest {
  opts: WidgetVisibility;
  /** Whom the group conditions are about; nobody in the public area. */
  variables: { user?: Pick<User, 'groupIDs'> | null };
  isEditor?: boolean;
  /** The stored device visibility, which counts unless the widget has an environment condition of its own. */
  deviceVisibility?: string;
}

const environments: Record<string, () => boolean> = {
  android: () => appEnvironment.isAndroid,
  ios: () => appEnvironment.isIOS,
  web: () => appEnvironment.isWeb,
  compact: () => vel.compact,
  wide: () => !vel.compact,
  mobile: () => vel.mobile,
  native: () => Boolean(vel.native),
  production: () => appEnvironment.isProduction,
};

/** Environments by device visibility; "none" shows a widget while it is edited only. */
const devices: Record<string, string> = { desktop: 'web', mobile: 'mobile', none: 'never' };

function isMet({ onlyif, unless }: VisibilityCondition, holds: (condition: string) => boolean): boolean {
  const [wanted, unwanted] = [onlyif, unless].map((condition) => condition?.trim().toLowerCase());
  return (!wanted || holds(wanted)) && !(unwanted && holds(unwanted));
}

/** Whether something with these conditions shows here and to this person. */
export function isShownTo(
  user: WidgetVisibilityRequest['variables']['user'],
  { environment, groups }: WidgetVisibility,
  deviceVisibility = '',
): boolean {
  const hasOwn = environment.onlyif || environment.unless;
  const groupIDs = user?.groupIDs?.map((id) => id.toLowerCase()) ?? [];
  return (
    isMet(
      hasOwn ? environment : { onlyif: devices[deviceVisibility] },
      (keyword) => environments[keyword]?.() ?? false,
    ) && isMet(groups, (list) => list.split(',').some((id) => groupIDs.includes(id)))
  );
}

/** Rejects unless the widget may show here and to this person. While a page is edited, all of its widgets show. */
export async function checkWidgetVisibility(request: WidgetVisibilityRequest): Promise<void> {
  const { opts, variables, isEditor, deviceVisibility } = request;
  if (isEditor || isShownTo(variables.user, opts, deviceVisibility)) return;
  throw new Error('visibility conditions not matched');
}

const util = { checkWidgetVisibility };

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.content.loader.util': typeof util;
  }
}
zarn.setModule('corvane.content.loader.util', util);
