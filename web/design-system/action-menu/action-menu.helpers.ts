/*
 * Assembles a menu's options from groups, where an absent optional item becomes an empty group.
 */
import type { ActionMenuOption } from "./action-menu.types";

export function optionalMenuItem(item: ActionMenuOption | false | null | undefined): ActionMenuOption[] {
  return item ? [item] : [];
}

/**
 * The last item is copied, so the caller's option stays unchanged.
 */
export function markMenuGroupEnd(group: readonly ActionMenuOption[]): ActionMenuOption[] {
  return group.map((item, at) => (at === group.length - 1 ? { ...item, withDivider: true } : item));
}

/** One list of options, with a divider between the groups that aren't empty. */
export function joinMenuGroups(groups: readonly (readonly ActionMenuOption[])[]): ActionMenuOption[] {
  // Filtering comes first, so that [[a], []] leaves a as the last group, without a divider.
  const filled = groups.filter((group) => group.length > 0);
  return filled.flatMap((group, at) => (at < filled.length - 1 ? markMenuGroupEnd(group) : group));
}
