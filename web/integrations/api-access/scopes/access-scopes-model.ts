/*
 * Turns a mapping of scopes into the groups, subsections and rows that a form can offer, and
 * converts between a level per row and a flat list of scopes. buildAccessScopesModel comes first;
 * search, count and both conversions work on groups of the shape it returns. A selection has one
 * level per row id, and a row without access has no entry at all: setRowLevel keeps that rule and
 * the count relies on it. None of the functions changes its arguments.
 */
import {
  AccessScopeLevel,
  type AccessScopeSelection,
  type AccessScopesModel,
  type ScopeGroup,
  type ScopeMapping,
  type ScopeRow,
  type ScopeSubsection,
  SELECTABLE_LEVELS,
  type SelectableLevel,
} from "@/services/accounts/scopes/access-scopes.types";

/** Arranges the scopes that can be granted. Of a scope that the mapping places twice, only the first place counts. */
export function buildAccessScopesModel(
  scopes: readonly { scope: string }[],
  { groups }: ScopeMapping,
  excludedScopes: readonly string[] = [],
): AccessScopesModel {
  const available = new Set(scopes.map(({ scope }) => scope));
  const placed = new Set<string>();

  // Reads and fills the shared placed set, so the rows have to be visited once and in the order of
  // the mapping. If two rows name agents:create, the earlier one claims it and the later one loses
  // that level.
  function keepLevels(row: ScopeRow): ScopeRow {
    const kept: ScopeRow["scopes"] = {};
    for (const level of SELECTABLE_LEVELS) {
      const scope = row.scopes[level];
      if (scope === undefined || placed.has(scope)) continue;
      placed.add(scope);
      if (available.has(scope) && !excludedScopes.includes(scope)) kept[level] = scope;
    }
    return { ...row, scopes: kept };
  }

  const keepRows = (subsection: ScopeSubsection): ScopeSubsection => ({
    ...subsection,
    rows: subsection.rows.map(keepLevels).filter((row) => Object.keys(row.scopes).length > 0),
  });
  // Prunes from the inside out: rows without levels, then subsections without rows, then groups
  // without subsections. What remains has at least one scope to choose.
  const pruned = groups
    .map((group) => ({
      ...group,
      subsections: group.subsections.map(keepRows).filter(({ rows }) => rows.length > 0),
    }))
    .filter(({ subsections }) => subsections.length > 0);
  // The placed set is complete only after the groups have been walked. Working out the unmapped
  // scopes earlier would report mapped ones as well.
  return {
    groups: pruned,
    unmappedScopes: [...available].filter((scope) => !placed.has(scope) && !excludedScopes.includes(scope)),
  };
}

export const normalizeScopeQuery = (query: string): string => query.trim().toLowerCase();

/** `nestedMatchGroupIds` names the groups with a match below their own name. */
export function filterAccessScopesModel(
  model: AccessScopesModel,
  query: string,
): { filteredModel: AccessScopesModel; nestedMatchGroupIds: ReadonlySet<string> } {
  const text = normalizeScopeQuery(query);
  const nestedMatchGroupIds = new Set<string>();
  // A blank query returns the same model object and no nested matches. Every string includes the
  // empty text, so without this exit each group with rows would count as a nested match.
  if (!text) return { filteredModel: model, nestedMatchGroupIds };
  const matches = (...texts: (string | undefined)[]) => texts.some((part) => part?.toLowerCase().includes(text));

  const groups = model.groups.flatMap((group): ScopeGroup[] => {
    const subsections = group.subsections.flatMap((subsection): ScopeSubsection[] => {
      // A match on the subsection's name keeps all its rows, even those that don't match
      // themselves.
      if (matches(subsection.name)) return [subsection];
      const rows = subsection.rows.filter(({ name, description }) => matches(name, description));
      return rows.length > 0 ? [{ ...subsection, rows }] : [];
    });
    // Recorded before the group's own name is tested, so a group that matches both by name and
    // inside is returned whole and still reported as a nested match.
    if (subsections.length > 0) nestedMatchGroupIds.add(group.id);
    if (matches(group.name)) return [group];
    return subsections.length > 0 ? [{ ...group, subsections }] : [];
  });
  return { filteredModel: { ...model, groups }, nestedMatchGroupIds };
}

export const listGroupRows = ({ subsections }: Pick<ScopeGroup, "subsections">): ScopeRow[] =>
  subsections.flatMap(({ rows }) => rows);

export const listScopeRows = ({ groups }: Pick<ScopeMapping, "groups">): ScopeRow[] => groups.flatMap(listGroupRows);

const isSelected = (selection: AccessScopeSelection) => (row: ScopeRow) => selection[row.id] !== undefined;

export const countSelectedScopes = (selection: AccessScopeSelection, model: Pick<ScopeMapping, "groups">): number =>
  listScopeRows(model).filter(isSelected(selection)).length;

/**
 * The result keeps the order of SELECTABLE_LEVELS, so its last entry is the most that the row
 * offers. Other functions here depend on that.
 */
const getLevels = (row: ScopeRow): SelectableLevel[] => SELECTABLE_LEVELS.filter((level) => row.scopes[level]);

/** A level grants the levels below it too: who may change something may see it. */
export function selectionToScopes(selection: AccessScopeSelection, model: Pick<ScopeMapping, "groups">): string[] {
  return listScopeRows(model).flatMap((row) => {
    const chosen = selection[row.id];
    if (!chosen) return [];
    // Position in SELECTABLE_LEVELS serves as rank, so the list has to run from the lowest level
    // to the highest. For modify on a row with view and modify, the slice reaches both, and the
    // create that the row lacks adds nothing.
    const highest = SELECTABLE_LEVELS.indexOf(chosen);
    return SELECTABLE_LEVELS.slice(0, highest + 1).flatMap((level) => row.scopes[level] ?? []);
  });
}

/** The selection that grants at least what the scopes do. Scopes outside the model are left out. */
export function scopesToSelection(
  scopes: readonly string[],
  model: Pick<ScopeMapping, "groups">,
): AccessScopeSelection {
  // The highest level whose scope is present wins, whether or not the lower ones are there. From
  // agents:modify alone the row becomes modify, and converting back also yields agents:view.
  const rows = listScopeRows(model).map((row) => [
    row.id,
    getLevels(row).findLast((level) => scopes.includes(row.scopes[level] ?? "")),
  ]);
  // Rows without a matching scope are dropped rather than stored as undefined, which keeps the
  // rule that no access means no entry.
  return Object.fromEntries(rows.filter(([, level]) => level));
}

export function setRowLevel(selection: AccessScopeSelection, rowId: string, level: AccessScopeLevel) {
  // The old entry is taken out first, so choosing NoAccess simply returns the rest.
  const { [rowId]: _, ...others } = selection;
  return level === AccessScopeLevel.NoAccess ? others : { ...others, [rowId]: level };
}

/** The bulk choices of a group. "Manage" means the most that a row offers. */
export type GroupLevel = Exclude<AccessScopeLevel, "create">;

/**
 * Translates a bulk choice into what one row can take. Modify falls back to the row's highest
 * level, so a row with view alone gets view. View has no fallback: a row without it gets NoAccess
 * rather than something stronger.
 */
function getLevelInGroup(row: ScopeRow, level: GroupLevel): AccessScopeLevel {
  const levels = getLevels(row);
  if (level === AccessScopeLevel.Modify) return levels.at(-1) ?? AccessScopeLevel.NoAccess;
  return level === AccessScopeLevel.View && levels.includes(level) ? level : AccessScopeLevel.NoAccess;
}

/**
 * Passes the selection from row to row, so entries of other groups come through unchanged.
 */
export const setGroupLevel = (selection: AccessScopeSelection, group: ScopeGroup, level: GroupLevel) =>
  listGroupRows(group).reduce((result, row) => setRowLevel(result, row.id, getLevelInGroup(row, level)), selection);

/**
 * Offers only choices that would change something: View needs a row with view, and Modify needs a
 * row with create or modify.
 */
export function listGroupLevels(group: ScopeGroup): GroupLevel[] {
  const levels = listGroupRows(group).flatMap(getLevels);
  const canView = levels.includes(AccessScopeLevel.View);
  const canManage = levels.some((level) => level !== AccessScopeLevel.View);
  return [
    AccessScopeLevel.NoAccess,
    ...(canView ? [AccessScopeLevel.View] : []),
    ...(canManage ? [AccessScopeLevel.Modify] : []),
  ];
}

/** The bulk choice that the rows' levels amount to; undefined for a mix of their own. */
export function getGroupLevel(selection: AccessScopeSelection, group: ScopeGroup): GroupLevel | undefined {
  // Compares each row with what the bulk choice would give it, not with the choice itself, so
  // agents at modify and a view-only row at view still read as Modify. A group without rows yields
  // NoAccess, since every() holds for an empty list.
  return listGroupLevels(group).find((level) =>
    listGroupRows(group).every(
      (row) => (selection[row.id] ?? AccessScopeLevel.NoAccess) === getLevelInGroup(row, level),
    ),
  );
}
