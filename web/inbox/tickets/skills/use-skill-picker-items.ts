/*
 * Builds the list of skills to pick from on a ticket and handles default skills, which have to be
 * created before they can be run or opened. The stored skills, the defaults created on this page,
 * the permission and the default being started all go into one pure function, which decides what
 * is listed. Running and opening both set `starting` for the time of the creation, so that the
 * entry can show it.
 */
import { useQuery } from "@tanstack/react-query";
import { useState } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { getWorkflowsPageOptions } from "@/services/workflows/workflows.list";
import { DEFAULT_TEMPLATE_SOURCE, type Workflow } from "@/services/workflows/workflows-api.types";
import {
  type CreatedSkill,
  createDefaultSkills,
  DEFAULT_SKILLS,
  type DefaultSkill,
  useCreatedDefaultSkills,
} from "./default-skills";
import { reportFailedRunStart, requestTicketSkillRun } from "./skill-runs";
import { TICKET_SKILLS_FILTER, useTicketSkillList } from "./use-ticket-skill-list";

/**
 * `key` identifies the entry in the list and isn't always the skill's ID: a default that has been
 * created keeps its own key and carries the new ID in `skillId`.
 */
export type SkillPickerItem = { key: string; label: string } & (
  | { kind: "skill"; skillId: string }
  | { kind: "default"; skill: DefaultSkill; isStarting: boolean }
);

interface SkillPickerSources {
  skills: readonly Pick<Workflow, "id" | "name">[];
  createdSkills: Record<string, CreatedSkill>;
  createdSkillIds: string[];
  startingKey?: string;
  hasCreatedDefaultSkills: boolean;
  canCreateDefaultSkills: boolean;
}

/** Default skills that this page has created keep their keys and places, so that an open submenu stays open. */
export function buildSkillPickerItems(sources: SkillPickerSources): SkillPickerItem[] {
  const { skills, createdSkills, createdSkillIds, startingKey } = sources;
  const items = skills.map(({ id, name }): SkillPickerItem => ({ kind: "skill", key: id, skillId: id, label: name }));
  if (!sources.canCreateDefaultSkills) return items;
  // Created defaults are taken out here because they are added again below under their default
  // key. Otherwise they would be listed twice.
  const others = items.filter(({ key }) => !createdSkillIds.includes(key));
  const isUsingDefaults = startingKey !== undefined || createdSkillIds.length > 0;
  // With one other skill and nothing starting or created here, just that skill is listed. With no
  // skills and none created before, the defaults appear. Once this page has started or created
  // one, both groups stay.
  if ((others.length > 0 || sources.hasCreatedDefaultSkills) && !isUsingDefaults) return others;
  const defaults = DEFAULT_SKILLS.map((skill): SkillPickerItem => {
    const { key, name: label } = skill;
    const created = createdSkills[key];
    const isStarting = key === startingKey;
    // While it is starting, an entry stays a default one even if its ID is already known, so that
    // it doesn't lose its `isStarting` mark halfway.
    return created && !isStarting
      ? { kind: "skill", key, label, skillId: created.id }
      : { kind: "default", key, label, skill, isStarting };
  });
  return [...others, ...defaults];
}

/**
 * Just the total is used, so one record is enough. There is no filter on `active`, so a default
 * that was switched off still counts as created.
 */
const existingDefaultsOptions = getWorkflowsPageOptions({
  filter: [...TICKET_SKILLS_FILTER, { field: "source.type", operator: "eq", value: DEFAULT_TEMPLATE_SOURCE }],
  size: 1,
});

/** What the header's picker and the composer's action picker list. Loads nothing until it is enabled. */
export function useSkillPickerItems(ticketID: string, enabled: boolean, onError?: () => void) {
  const { skills, shouldShowSkeleton, isError, refetchSkills } = useTicketSkillList(enabled, onError);
  const canCreateDefaultSkills = usePermission(Permission.CreateDefaultTicketSkills);
  const existingDefaults = useQuery({ ...existingDefaultsOptions, enabled: enabled && canCreateDefaultSkills });
  const { created, createdIds } = useCreatedDefaultSkills();
  const [starting, setStarting] = useState<{ key: string; action: "run" | "open" }>();
  const startingKey = starting?.key;
  // A disabled query without data stays pending, so the permission is checked first. Without that,
  // an agent who may not create defaults would see the list load forever.
  const isLoading = shouldShowSkeleton || (canCreateDefaultSkills && existingDefaults.isPending);

  /** Resolves to the created skill's ID, or to nothing after a failure that the agent has been told about. */
  async function runDefaultSkill({ key }: DefaultSkill): Promise<string | undefined> {
    setStarting({ key, action: "run" });
    try {
      const { id, workflowRevision } = await createDefaultSkills(key);
      // Not awaited, so the ID is returned once the skill exists. The request reports its own
      // failure, which leaves the `catch` to failures of the creation.
      void requestTicketSkillRun(id, ticketID, workflowRevision);
      return id;
    } catch (error) {
      reportFailedRunStart(error);
      return undefined;
    } finally {
      setStarting(undefined);
    }
  }

  async function openDefaultSkill({ key }: DefaultSkill, open: (skillId: string) => void): Promise<void> {
    setStarting({ key, action: "open" });
    try {
      open((await createDefaultSkills(key)).id);
    } catch (error) {
      logError("Failed to create a default skill:", error);
      showToast({ kind: "error", content: "Couldn't open skill." });
    } finally {
      setStarting(undefined);
    }
  }

  // If the count fails to load, the total is undefined and not 0, so the defaults count as already
  // created.
  const items = buildSkillPickerItems({
    skills,
    createdSkills: created,
    createdSkillIds: Object.values(createdIds),
    startingKey,
    canCreateDefaultSkills,
    // While that isn't known, offering the defaults could create them twice.
    hasCreatedDefaultSkills: isLoading || existingDefaults.data?.pagination.total !== 0,
  });
  return { items, isLoading, isError, refetchSkills, runDefaultSkill, openDefaultSkill, starting };
}
