/*
 * Turns the playbook's summary, a skill, a visit or a change of the list into the plain values
 * that analytics events carry. Nothing here sends an event or keeps state: callers such as the row
 * and the list's analytics hook merge the results into their own events.
 */
import type { WorkflowsSummary } from "@/services/workflows/workflows-api.types";
import type { PlaybookFilters } from "../list/filters/playbook-filters";
import { type PlaybookSkill, PlaybookSkillKind } from "../playbook-skill";

const MAX_LENGTH = 100;
const truncate = (text: string) => text.slice(0, MAX_LENGTH);

const NAVIGATION_SOURCES = ["setup_checklist", "global_search", "onboarding_checklist"];

/** What every event of the playbook says about it. */
export const getStateProperties = ({ published, drafts }: WorkflowsSummary) => ({
  playbook_state: published === 0 ? "starter_pack" : "filled",
  skills_count: published + drafts,
});

export const getIdentityProperties = ({ id, kind, aiAgentId = "" }: PlaybookSkill) => ({
  skill_id: id,
  custom_skill_id: "",
  ai_agent_id: aiAgentId,
  skill_type: kind === PlaybookSkillKind.CustomSkill ? "ai_agent" : "workspace",
});

/**
 * The draft check comes first, so a published skill that is active but has a pending edit counts
 * as "draft".
 */
export const getSkillStatus = ({ isDraft, isActive }: PlaybookSkill) =>
  isDraft ? "draft" : isActive ? "active" : "inactive";

export function getNavigationSource(sourceParam: string | null, previousPathname: string | null): string {
  // Other values of the parameter are ignored rather than passed on to analytics.
  if (sourceParam && NAVIGATION_SOURCES.includes(sourceParam)) return sourceParam;
  if (!previousPathname) return "deep_link";
  // Needs at least one character after the slash: "/playbook/abc" matches, whereas "/playbook" and
  // "/playbook/" count as "sidebar".
  return /^\/playbook\/./.test(previousPathname) ? "post_builder_exit" : "sidebar";
}

export interface ListSnapshot extends PlaybookFilters {
  sortKind?: string;
}

export type ListChange = { type: "search" | "segment" | "sort" | "filter"; value: string };

/** What the user has changed in the list: the first that applies. Clearing the search alone counts as nothing. */
export function detectListChange(before: ListSnapshot, after: ListSnapshot): ListChange | null {
  // Gives the range as text, so that two objects with equal dates compare as equal. From
  // 2026-03-01 with no end becomes "2026-03-01..".
  const describeDays = ({ createdOn: { from, to } }: ListSnapshot) => `${from ?? ""}..${to ?? ""}`;
  // Joined for the same reason. The order counts: a,b and b,a are different.
  const createdBy = after.createdBy.join(",");
  // A cleared search falls through, so another change made along with it is still reported.
  if (before.search !== after.search && after.search) return { type: "search", value: truncate(after.search) };
  if (before.kind !== after.kind) return { type: "segment", value: after.kind };
  if (before.sortKind !== after.sortKind) return { type: "sort", value: after.sortKind ?? "none" };
  if (before.status !== after.status) return { type: "filter", value: after.status ?? "all" };
  if (before.published !== after.published) return { type: "filter", value: after.published ?? "all" };
  // Needs || rather than ??, because an empty list joins to an empty string, not to null.
  if (before.createdBy.join(",") !== createdBy) return { type: "filter", value: truncate(createdBy) || "none" };
  if (describeDays(before) !== describeDays(after)) return { type: "filter", value: describeDays(after) };
  return null;
}
