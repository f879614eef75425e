import type { AutoAccessRule } from "./auto-access.types";

/** Puts the rules in priority order. Those that a broken chain doesn't reach follow in the order given. */
export function orderRulesByNextId(rules: AutoAccessRule[]): AutoAccessRule[] {
  const byId = new Map(rules.map((rule) => [rule.id, rule]));
  const followers = new Set(rules.map((rule) => rule.next_id));
  const chain = new Set<AutoAccessRule>();
  let rule = rules.find(({ id }) => !followers.has(id));
  while (rule && !chain.has(rule)) {
    chain.add(rule);
    rule = byId.get(rule.next_id ?? "");
  }
  return [...chain, ...rules.filter((other) => !chain.has(other))];
}

/** Returns the rules with these ids, in this order and linked to match it. */
export function relinkRules(rules: AutoAccessRule[], orderedIds: string[]): AutoAccessRule[] {
  const byId = new Map(rules.map((rule) => [rule.id, rule]));
  return orderedIds.flatMap((id, index) => {
    const rule = byId.get(id);
    return rule ? { ...rule, next_id: orderedIds[index + 1] } : [];
  });
}
