export const AccessScopeLevel = { NoAccess: "no_access", View: "view", Create: "create", Modify: "modify" } as const;
export type AccessScopeLevel = (typeof AccessScopeLevel)[keyof typeof AccessScopeLevel];

/** The levels that a row can grant, from the least to the most. */
export const SELECTABLE_LEVELS = [AccessScopeLevel.View, AccessScopeLevel.Create, AccessScopeLevel.Modify] as const;
export type SelectableLevel = (typeof SELECTABLE_LEVELS)[number];

export const ACCESS_SCOPE_LABELS: Record<AccessScopeLevel, string> = {
  no_access: "No access",
  view: "View",
  create: "Create",
  modify: "Manage",
};

/** One kind of data, with the scope that each level stands for. */
export interface ScopeRow {
  /** Unique over all groups. */
  id: string;
  name: string;
  description?: string;
  scopes: Partial<Record<SelectableLevel, string>>;
}

export interface ScopeSubsection {
  /** Unique within its group. */
  id: string;
  name?: string;
  rows: ScopeRow[];
}

export interface ScopeGroup {
  id: string;
  name: string;
  description: string;
  subsections: ScopeSubsection[];
}

/** How the service's scopes are arranged for people. */
export interface ScopeMapping {
  groups: ScopeGroup[];
}

/** The chosen level by row id. A row without an entry has no access. */
export type AccessScopeSelection = Record<string, SelectableLevel>;

export interface AccessScopesModel extends ScopeMapping {
  /** Scopes that the service lists and the mapping doesn't place. */
  unmappedScopes: string[];
}
