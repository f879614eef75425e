/*
 * Builds the data of a chip from a catalogue item and settles how an application looks in the
 * composer. `toSkillChip` copies the item's names and fixes the colour by provider, while the icon
 * is looked up separately with `getItemIcon`. Whether an application is built in decides where
 * that icon comes from, and the menu uses the same check to split its groups.
 */
import { PromptTagColor } from "@/design-system/prompt-tag/PromptTag";
import type { IconComponent } from "@/icons/icon-component";
import { AlertSpam } from "@/icons/lib/AlertSpam";
import { Automation } from "@/icons/lib/Automation";
import { Chats } from "@/icons/lib/Chats";
import { Send } from "@/icons/lib/Send";
import { Tag } from "@/icons/lib/Tag";
import { Tickets } from "@/icons/lib/Tickets";
import { Time } from "@/icons/lib/Time";
import { UserAssign } from "@/icons/lib/UserAssign";
import { type SpecificationItem, WorkflowApp } from "@/services/workflows/workflows-api.types";
import { getWorkflowAppLook } from "../apps/workflow-app-looks";

/** A trigger or an action that a prompt names. */
export interface SkillChip {
  itemKey: string;
  name: string;
  /**
   * The text that is shown, whereas `name` is what the icon patterns are tested against.
   */
  label: string;
  provider: string;
  kind: string;
  color: string;
}

/**
 * Partial, so that a lookup may be undefined: an application without an entry, such as
 * `WorkflowApp.Accounts`, gets the neutral colour.
 */
const COLORS: Partial<Record<string, PromptTagColor>> = {
  [WorkflowApp.Fernholt]: PromptTagColor.Purple,
  [WorkflowApp.Quintaro]: PromptTagColor.Blue,
  [WorkflowApp.Ruxo]: PromptTagColor.Orange,
  [WorkflowApp.Shopify]: PromptTagColor.Shopify,
  [WorkflowApp.HubSpot]: PromptTagColor.Hubspot,
  [WorkflowApp.Slack]: PromptTagColor.Slack,
  [WorkflowApp.Salesforce]: PromptTagColor.Salesforce,
  [WorkflowApp.Mailchimp]: PromptTagColor.Yellow,
  [WorkflowApp.Neon]: PromptTagColor.Green,
  [WorkflowApp.Netlify]: PromptTagColor.Blue,
};

export const getProviderColor = (provider: string): PromptTagColor => COLORS[provider] ?? PromptTagColor.Neutral;

/** Our own applications: what they offer needs no connection. */
const BUILT_IN_APPS: readonly string[] = [
  WorkflowApp.Quintaro,
  WorkflowApp.Fernholt,
  WorkflowApp.Ruxo,
  WorkflowApp.Accounts,
];

export const isBuiltIn = (provider: string): boolean => BUILT_IN_APPS.includes(provider);

/** By a word of the item's name, the first that fits. */
const ICONS: [RegExp, IconComponent][] = [
  [/spam/i, AlertSpam],
  [/tag/i, Tag],
  [/assign|transfer|follower/i, UserAssign],
  [/send|message/i, Send],
  [/schedule|time/i, Time],
  [/ticket/i, Tickets],
  [/chat/i, Chats],
];

/** Another service's items have its logo. */
export function getItemIcon({ name, provider }: Pick<SkillChip, "name" | "provider" | "kind">): IconComponent {
  if (!isBuiltIn(provider)) return getWorkflowAppLook(provider as WorkflowApp)?.icon ?? Automation;
  // The order of the patterns matters, and each may match anywhere in the name. A name like
  // "tag_ticket" gets the tag icon, because that pattern is listed before the ticket one.
  return ICONS.find(([pattern]) => pattern.test(name))?.[1] ?? Automation;
}

export function toSkillChip(itemKey: string, { name, kind, customization }: SpecificationItem): SkillChip {
  const { displayName, provider } = customization;
  return { itemKey, name, label: displayName, provider, kind, color: getProviderColor(provider) };
}
