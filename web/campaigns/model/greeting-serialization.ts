/*
 * Converts a greeting from the service into the campaign that the screens edit, and back into a
 * request body. `toCampaign` leaves the targeting rules to `readTargeting` and adds exit intent,
 * which is stored among the properties, as one more rule. It also keeps the stored rules beside
 * the editable ones, so `writeRules` has both when `toGreetingPayload` runs. Flags and numbers
 * among the properties travel as strings.
 */
import type { Greeting, GreetingProperties } from "@/services/configuration/greetings/greetings.types";
import type { Campaign, GreetingPayload } from "./campaign.types";
import { type CampaignRule, newRuleId } from "./campaign-rule";
import { readTargeting, writeRules } from "./stored-targeting";

/** The service's form of a date: UTC, with six digits for the fraction of a second. */
export const formatGreetingDate = (date: string): string => new Date(date).toISOString().replace("Z", "000Z");

function readExitIntent({ is_exit_intent: stored }: GreetingProperties): CampaignRule[] {
  // An empty string is a stored choice, a rule with the value false, while a missing property or
  // "false" gives no rule.
  return stored === "1" || stored === "" ? [{ id: newRuleId(), type: "exit-intent", value: stored === "1" }] : [];
}

/**
 * The inverse of `readExitIntent`: no rule gives "false", a true value "1" and a false one an
 * empty string.
 */
function writeExitIntent(rules: CampaignRule[]): GreetingProperties["is_exit_intent"] {
  const rule = rules.find(({ type }) => type === "exit-intent");
  if (!rule) return "false";
  return rule.value ? "1" : "";
}

/**
 * Absent fields get defaults here, so the screens see null, empty strings or 0 instead of gaps.
 */
export function toCampaign(greeting: Greeting): Campaign {
  const { properties } = greeting;
  const { settings, rules, rulesLogicOperator } = readTargeting(greeting.rules);
  return {
    id: String(greeting.id),
    name: greeting.name,
    groupId: String(greeting.group),
    message: properties["greeting-message_text"],
    isActive: Boolean(greeting.active),
    ...settings,
    rules: [...rules, ...readExitIntent(properties)],
    storedRules: greeting.rules,
    rulesLogicOperator,
    richGreetingData: greeting.rich_message ?? null,
    addon: properties.addon ?? null,
    type: greeting.type ?? "normal",
    activeFrom: greeting.active_from ?? "",
    activeUntil: greeting.active_until ?? "",
    triggerWhenOffline: Number(properties.trigger_when_offline ?? 0),
    isShopifyOnly: Number(properties.is_for_shopify_only ?? 0),
    isAiCampaign: properties.is_ai_campaign === "1",
    useCase: properties.use_case || properties.ai_campaign_use_case || undefined,
    createdVia: properties.created_via,
  };
}

/** The request body that stores the campaign. It always activates it; a caller that doesn't want that overrides `active`. */
export function toGreetingPayload(campaign: Campaign, isCreate: boolean): GreetingPayload {
  const { activeFrom, activeUntil, addon, message, useCase, createdVia, richGreetingData } = campaign;
  // An update keeps the fields that it leaves out, so it must send the empty ones to clear them.
  const isUpdate = !isCreate;
  // Spreading a false or empty condition adds no key, which is how a create omits fields. An empty
  // date is passed on as it is, because formatting it would throw a RangeError.
  return {
    ...(isUpdate && { id: Number(campaign.id) }),
    name: campaign.name,
    group: Number(campaign.groupId),
    active: true,
    type: campaign.type,
    rules: writeRules(campaign),
    ...(richGreetingData && { rich_message: richGreetingData }),
    ...((activeFrom || isUpdate) && { active_from: activeFrom && formatGreetingDate(activeFrom) }),
    ...((activeUntil || isUpdate) && { active_until: activeUntil && formatGreetingDate(activeUntil) }),
    properties: {
      ...((addon || isUpdate) && { addon }),
      ...(message !== undefined && { "greeting-message_text": message }),
      trigger_when_offline: String(campaign.triggerWhenOffline),
      is_for_shopify_only: String(campaign.isShopifyOnly),
      is_ai_campaign: campaign.isAiCampaign ? "1" : "0",
      ...(useCase && { use_case: useCase }),
      ...(createdVia && { created_via: createdVia }),
      is_exit_intent: writeExitIntent(campaign.rules),
    },
  };
}
