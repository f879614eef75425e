/*
 * Defines the list's filters and translates them from and to the URL. Reading gives a complete set
 * in which a missing or invalid value becomes the empty one, while writing takes a partial set and
 * touches only the parameters of the filters in it. The allowed values are declared once, and
 * their types follow from them.
 */
import type { SearchParamChanges } from "@/routing/search-params/use-search-params-writer";

/** The tabs of the playbook. */
export const PlaybookKindTab = { All: "all", AiAgents: "ai-agents", Workspace: "workspace", Drafts: "drafts" } as const;
export type PlaybookKindTab = (typeof PlaybookKindTab)[keyof typeof PlaybookKindTab];

export const KIND_LABELS: Record<PlaybookKindTab, string> = {
  all: "All skills",
  "ai-agents": "AI Agents",
  workspace: "Workspace",
  drafts: "Drafts",
};
/**
 * The order of the labels is the order of the tabs, and reading accepts only these keys as a kind.
 */
export const KINDS = Object.keys(KIND_LABELS) as PlaybookKindTab[];

export const PlaybookStatusFilter = { Active: "Active", Inactive: "Inactive" } as const;
export type PlaybookStatusFilter = (typeof PlaybookStatusFilter)[keyof typeof PlaybookStatusFilter];

/** Whether a skill is published. */
export const PlaybookPublishedFilter = { False: "false", True: "true" } as const;
export type PlaybookPublishedFilter = (typeof PlaybookPublishedFilter)[keyof typeof PlaybookPublishedFilter];

/** Calendar days, such as "2026-03-01". */
export interface DayRange {
  from: string | null;
  to: string | null;
}

export interface PlaybookFilters {
  search: string;
  createdOn: DayRange;
  /** Account IDs. */
  createdBy: string[];
  status: PlaybookStatusFilter | null;
  published: PlaybookPublishedFilter | null;
  kind: PlaybookKindTab;
}

/**
 * Also decides whether a filter is in use, and is what removing one restores.
 */
export const NO_FILTERS: PlaybookFilters = {
  search: "",
  createdOn: { from: null, to: null },
  createdBy: [],
  status: null,
  published: null,
  kind: PlaybookKindTab.All,
};

const readOneOf = <Value extends string>(values: readonly Value[], text: string | null): Value | null =>
  values.find((value) => value === text) ?? null;

function readDay(text: string | null): string | null {
  // UTC on both sides keeps the day the same when it is turned back into text. The NaN check must
  // come before toISOString, which throws for an invalid date such as "2026-13-01".
  const date = /^\d{4}-\d\d-\d\d$/.test(text ?? "") ? new Date(`${text}T00:00:00Z`) : null;
  // The 31st of February would otherwise become a day in March.
  return date && !Number.isNaN(date.getTime()) && date.toISOString().startsWith(text ?? "") ? text : null;
}

export function readPlaybookFilters(params: URLSearchParams): PlaybookFilters {
  return {
    search: params.get("search") ?? "",
    createdOn: { from: readDay(params.get("created_on_from")), to: readDay(params.get("created_on_to")) },
    createdBy: (params.get("created_by") ?? "").split(",").filter(Boolean),
    status: readOneOf(Object.values(PlaybookStatusFilter), params.get("status")),
    published: readOneOf(Object.values(PlaybookPublishedFilter), params.get("published")),
    kind: readOneOf(KINDS, params.get("kind")) ?? PlaybookKindTab.All,
  };
}

/** The changes of the URL that apply the given filters. */
export function toFilterParams({ createdOn, createdBy, kind, ...texts }: Partial<PlaybookFilters>): SearchParamChanges {
  // A filter that is not given adds no parameter, while null is passed on as a change. The first
  // tab also becomes null, so { kind: "all" } gives { kind: null }.
  return {
    ...texts,
    ...(createdOn && { created_on_from: createdOn.from, created_on_to: createdOn.to }),
    ...(createdBy && { created_by: createdBy.join(",") }),
    ...(kind && { kind: kind === PlaybookKindTab.All ? null : kind }),
  };
}
