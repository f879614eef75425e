/*
 * Ranks options for a typed query. Matches are gathered from the root options and their submenus,
 * grouped by section, then sorted within each section and between sections by the same score,
 * where lower is better.
 */
import { sortBy } from "es-toolkit";
import { type ActionPickerOption, isExpandable } from "./action-picker-option";

/**
 * Scores are 0 for a label that starts with the query, 1 for a match elsewhere in the label or in
 * a keyword, and this for none.
 */
const NO_MATCH = 2;

function getScore({ label, keywords }: ActionPickerOption, query: string): number {
  if (label.toLowerCase().startsWith(query)) return 0;
  return [label, ...keywords].some((text) => text.toLowerCase().includes(query)) ? 1 : NO_MATCH;
}

/**
 * A category whose own label matches brings all its entries, even those that don't match. It
 * stands for itself when it is loading, scoped or empty, as it then has no rows to offer.
 */
function getCandidates(option: ActionPickerOption, query: string): ActionPickerOption[] {
  const entries = [...(option.children ?? [option]), ...option.searchOnlyChildren];
  if (isExpandable(option) && option.label.toLowerCase().includes(query)) {
    return option.emptyState || option.isLoadingChildren || option.scopeOptions ? [option] : entries;
  }
  return entries.filter((entry) => getScore(entry, query) < NO_MATCH);
}

/** Searches the options and their submenus. Sections stay together, the one with the best match first. */
export function rankActionPickerOptions(options: ActionPickerOption[], typedQuery: string): ActionPickerOption[] {
  const query = typedQuery.trim().toLowerCase();
  if (!query) return options;
  const candidates = options.flatMap((option) => getCandidates(option, query));
  // A matching search-only child hides a plain root option with the same label, so that the action
  // isn't listed twice.
  const searchOnlyLabels = options
    .flatMap((option) => option.searchOnlyChildren)
    .filter((child) => candidates.includes(child))
    .map((child) => child.label.toLowerCase());
  const isReplaced = (option: ActionPickerOption) =>
    options.includes(option) && !isExpandable(option) && searchOnlyLabels.includes(option.label.toLowerCase());

  const sections = new Map<string, ActionPickerOption[]>();
  for (const option of candidates) {
    if (!isReplaced(option)) sections.set(option.section, [...(sections.get(option.section) ?? []), option]);
  }
  const score = (option: ActionPickerOption) => getScore(option, query);
  // Ties keep their order. Sections whose rows score 1, 2 and 0, 1 have best scores of 1 and 0, so
  // the second goes first.
  const ranked = [...sections.values()].map((rows) => sortBy(rows, [score]));
  return sortBy(ranked, [(rows) => Math.min(...rows.map(score))]).flat();
}
