/*
 * Puts the route table together and searches it for the first rule whose path and condition both
 * fit. The table is built again for each search, because signing in or out swaps the chat,
 * personal and visitor rules.
 */
import { authMgr } from '../../core/session/authMgr';
import { chatRules } from './chatRules';
import { contentRules, pluginRule, routedContentRules } from './contentRules';
import { accessRule, gateRules, lockRule } from './gateRules';
import { newsRules } from './newsRules';
import { openRules } from './openRules';
import { ownRules } from './ownRules';
import { matchPath, type PathValues } from './pathPattern';
import type { RouteRequest, Rule } from './rule';
import { searchRules } from './searchRules';
import { settingsRules } from './settingsRules';
import { visitorRules } from './visitorRules';

/** The whole route table in order: the first rule that fits decides. */
function currentRules(): Rule[] {
  const own = authMgr.getUser() ? [...ownRules, ...settingsRules] : visitorRules;
  const chat = authMgr.getUser() ? chatRules : [];
  // Order matters: a '/' pattern fits every path with a leading slash, so gates rely on their
  // conditions, and pluginRule would take news and chat paths if it came earlier.
  return [
    accessRule,
    lockRule,
    ...openRules,
    ...gateRules,
    ...searchRules,
    ...routedContentRules,
    ...newsRules,
    ...contentRules,
    ...chat,
    pluginRule,
    ...own,
  ];
}

/** The rule that decides a navigation, with the named segments of its path. */
export async function findRule(
  request: RouteRequest,
): Promise<{ rule: Rule; values: PathValues } | undefined> {
  for (const rule of currentRules()) {
    const values = matchPath(rule.path, request.path);
    // Conditions are awaited one by one, so a slow one runs only when the rules before it have
    // failed.
    if (values && (!rule.when || (await rule.when(values, request)))) return { rule, values };
  }
  return undefined;
}
