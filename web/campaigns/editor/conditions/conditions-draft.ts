import { partition } from "es-toolkit";
import type { Campaign } from "../../model/campaign.types";
import { type CampaignRule, isUrlRule } from "../../model/campaign-rule";
import type { CampaignEditorForm } from "../form/editor-form";
import type { Targeting } from "../form/rule-checks";

/** The targeting part of the editor's form. `type` is the frequency. */
export type ConditionsDraft = Targeting & Pick<Campaign, "type" | "triggerWhenOffline">;

export function toConditionsDraft(form: CampaignEditorForm): ConditionsDraft {
  const { visitorType, deviceTargeting, timeOnPage, rulesLogicOperator, rules, triggerWhenOffline } = form;
  const type = form.greetingApiType;
  return { type, visitorType, deviceTargeting, timeOnPage, rulesLogicOperator, rules, triggerWhenOffline };
}

/** The ids of the modal's sections. A rule's row has the rule's own id. */
export const ConditionsSection = {
  VISITOR_TYPE: "visitor-type",
  DEVICE_TARGETING: "device-targeting",
  FREQUENCY: "frequency",
  OFFLINE: "offline",
  TIME_ON_PAGE: "time-on-page",
  URL_RULE: "url-rules",
} as const;

export const getRowId = (rule: CampaignRule): string => (isUrlRule(rule) ? ConditionsSection.URL_RULE : rule.id);

export const getNextStamp = (rules: CampaignRule[]): number =>
  Math.max(-1, ...rules.map(({ addedAt = 0 }) => addedAt)) + 1;

/**
 * One rule for each row, in the order in which they were added. The first page URL rule represents all of them, and comes
 * last: it has to match in any case.
 */
export function getRuleRows(rules: CampaignRule[]): CampaignRule[] {
  const ordered = rules.toSorted((a, b) => (a.addedAt ?? 0) - (b.addedAt ?? 0));
  const [urlRules, others] = partition(ordered, isUrlRule);
  return [...others, ...urlRules.slice(0, 1)];
}

/** Replaces the page URL rules, which share one stamp. */
export function replaceUrlRules(rules: CampaignRule[], urlRules: CampaignRule[]): CampaignRule[] {
  const addedAt = getRuleRows(rules).find(isUrlRule)?.addedAt ?? getNextStamp(rules);
  return [...rules.filter((rule) => !isUrlRule(rule)), ...urlRules.map((rule) => ({ ...rule, addedAt }))];
}
