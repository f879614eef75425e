/*
 * Describes the templates that campaigns are built from: the content in a definition, and around
 * it the targeting and timing. Optional fields matter by their absence, because the campaign
 * builder then fills in its own fallback.
 */
import type { GreetingButton, GreetingType } from "@/services/configuration/greetings/greetings.types";
import type { CampaignAddon, CampaignMessageType, CampaignVisitorType } from "../model/campaign.types";
import type { CampaignRule } from "../model/campaign-rule";

export type TemplateCategory = "welcome" | "sales" | "checkout" | "leads" | "support" | "announcements" | "blank";

export interface TemplateButton {
  /**
   * Each of these needs an entry in the builder's button type map.
   */
  type: "Moment" | "Message" | "Cancel" | "Phone" | "Url" | "Copy";
  text: string;
  /** The text, when absent. */
  value?: string;
  role: GreetingButton["role"];
  momentSize?: string;
}

export interface CampaignTemplateDefinition {
  messageType: GreetingType;
  /**
   * With `text`, only the title is used; image, subtitle and buttons are dropped.
   */
  templateType: CampaignMessageType;
  image?: { url: string; alternativeText: string };
  titlePlaceholder?: string;
  subtitlePlaceholder?: string;
  buttons: TemplateButton[];
}

export interface CampaignTemplate {
  id: string;
  name: string;
  shortDescription: string;
  /**
   * Decides the menu groups and tabs that list it.
   */
  category: TemplateCategory;
  isShopifyOnly?: 0 | 1;
  /**
   * Without it, the builder uses default content.
   */
  definition?: CampaignTemplateDefinition;
  rules?: CampaignRule[];
  /** In seconds. */
  timeOnPage?: number;
  /** The number of days that an announcement runs, today included. */
  duration?: number;
  visitorType?: CampaignVisitorType;
  /** Null leaves out the reply input. */
  addon?: CampaignAddon | null;
  /**
   * Counts only when the continuous widget is enabled, and is then 1 if absent.
   */
  triggerWhenOffline?: 0 | 1;
}
