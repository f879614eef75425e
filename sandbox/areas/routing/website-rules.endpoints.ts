/*
 * Serves the rules that send website visitors to a team or hide the widget from them. A rule's
 * priority is its place in the stored list, and the links between rules that clients see are
 * worked out from that order for each listing. Changing the order therefore means moving a rule in
 * the list, never editing links.
 */
import { z } from "zod";
import { type AutoAccessRule, HIDE_WIDGET_GROUP_ID } from "@/services/configuration/auto-access/auto-access.types";
import { relinkRules } from "@/services/configuration/auto-access/rule-order";
import { wire } from "../../core/endpoint";
import { newId } from "../../core/ids";
import { integers, nonBlank } from "../../core/schemas";
import { found, invalid } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { configurationAction, requireChatAdmin } from "../../services/quintaro";
import { requireTeam } from "./require-team";

const condition = <Value extends z.ZodType>(value: Value) => z.object({ values: z.array(value).min(1).max(20) });
const textCondition = condition(z.object({ value: nonBlank, exact_match: z.boolean() }));

/**
 * A rule names exactly one team and needs at least one condition. Unknown keys are stripped before
 * that check, so they can't stand in for a condition.
 */
const ruleFields = z.object({
  description: z.string().optional(),
  access: z.object({ groups: integers.length(1) }),
  conditions: z
    .object({ url: textCondition, domain: textCondition, geolocation: condition(z.object({ country_code: nonBlank })) })
    .partial()
    .refine((conditions) => Object.keys(conditions).length > 0, "must not be empty"),
});

const findRule = ({ websiteRules }: Workspace, id: string) =>
  found(
    websiteRules.find((rule) => rule.id === id),
    "Rule",
  );

/**
 * The id that hides the widget belongs to no team and is let through. A change without access has
 * nothing to check.
 */
function checkAccess(workspace: Workspace, access?: AutoAccessRule["access"]): void {
  for (const id of access?.groups ?? []) if (id !== HIDE_WIDGET_GROUP_ID) requireTeam(workspace, id);
}

export const endpoints = [
  configurationAction("list_auto_accesses", {
    response: wire<AutoAccessRule[]>(),
    // Only the links carry the priority, so the list itself is sorted by id.
    handle: ({ workspace: { websiteRules } }) =>
      relinkRules(
        websiteRules,
        websiteRules.map(({ id }) => id),
      ).sort((a, b) => a.id.localeCompare(b.id)),
  }),

  configurationAction("add_auto_access", {
    authorize: requireChatAdmin,
    body: ruleFields,
    response: wire<{ id: string }>(),
    handle({ workspace, body }) {
      checkAccess(workspace, body.access);
      const id = newId();
      // A new rule goes last, so every existing rule is tried before it.
      workspace.websiteRules.push({ id, ...body });
      return { id };
    },
  }),

  configurationAction("update_auto_access", {
    authorize: requireChatAdmin,
    body: ruleFields.partial().extend({ id: z.string(), next_id: z.string().optional() }),
    handle({ workspace, body: { id, next_id, ...changes } }) {
      const rule = findRule(workspace, id);
      // Looked up before anything changes, so an unknown id leaves the rule untouched.
      const next = next_id ? findRule(workspace, next_id) : undefined;
      if (next === rule) throw invalid("A rule can't follow itself");
      checkAccess(workspace, changes.access);
      Object.assign(rule, changes);
      // Without a next id the rule keeps its place. An empty one moves it to the end.
      if (next_id === undefined) return;
      const others = workspace.websiteRules.filter((other) => other !== rule);
      // The position is taken in the list without the rule: moving A before D in A, B, C, D finds
      // D at 2 and gives B, C, A, D. In the full list D is at 3, which would put A last.
      workspace.websiteRules = others.toSpliced(next ? others.indexOf(next) : others.length, 0, rule);
    },
  }),

  configurationAction("delete_auto_access", {
    authorize: requireChatAdmin,
    body: z.object({ id: z.string() }),
    handle({ workspace, body }) {
      const rule = findRule(workspace, body.id);
      // The rules after it move up one place, and the next listing links them anew.
      workspace.websiteRules = workspace.websiteRules.filter((other) => other !== rule);
    },
  }),
];
