/*
 * Shapes campaigns into the payloads of analytics events, without sending them. Two helpers
 * describe a campaign's identity and its targeting; the payload functions spread one or both and
 * add what is particular to the event. For edits, two versions of a campaign are first brought to
 * the same form and then compared element by element.
 */
import { isEqual } from "es-toolkit";
import type { EventProperties } from "@/services/analytics/product/tracking-plan-client";
import type { Campaign, CampaignListLayout } from "./model/campaign.types";
import { getCampaignMessageType, getCampaignStatus } from "./model/campaign-status";

/** What campaign events name as their element, action or placement. */
export const CampaignAnalyticsElement = {
  Campaigns: "campaigns",
  AddCampaignButton: "add_campaign_button",
  AddCampaignPopover: "add_campaign_popover",
  ConditionsModal: "campaign_editor_conditions_modal",
  TemplateCard: "campaign_template_card",
  ListActionMenu: "campaigns_list_action_menu",
  Grid: "campaigns_grid",
  Table: "campaigns_table",
  SeeFullReport: "see_full_report",
  Edit: "edit",
  ChangeName: "change_name",
  Duplicate: "duplicate",
  Delete: "delete",
  Start: "start",
  Archive: "archive",
  Deactivate: "deactivate",
  AiAgentOffNotice: "ai_agent_off_notice",
  AiAgentOffDismissed: "ai_agent_off_dismissed",
  AiAgentOffSettingsClicked: "ai_agent_off_settings_clicked",
  Title: "title",
  Subtitle: "subtitle",
  Message: "message",
  Image: "image",
  Buttons: "buttons",
} as const;
/**
 * Has the same name as the constant and is the union of its values, such as "edit" or
 * "campaigns_grid", so one import gives both.
 */
export type CampaignAnalyticsElement = (typeof CampaignAnalyticsElement)[keyof typeof CampaignAnalyticsElement];

/**
 * Each entry has to be a key of what readMessageElements returns and also a value of
 * CampaignAnalyticsElement. Changed elements are reported in this order.
 */
const MESSAGE_ELEMENTS = ["message", "title", "subtitle", "image", "buttons"] as const;

/**
 * Fills gaps with empty values, so that a missing title equals an empty one and isn't reported as
 * a change. Of the rich greeting only the first element is read. The image is reduced to its url
 * and alternative text, so a change in its other fields doesn't count.
 */
function readMessageElements({ message, richGreetingData }: Campaign) {
  const { title, subtitle, image, buttons = [] } = richGreetingData?.elements[0] ?? {};
  return {
    message: message ?? "",
    title: title ?? "",
    subtitle: subtitle ?? "",
    image: [image?.url ?? "", image?.alternative_text ?? ""],
    buttons,
  };
}

export function changedCampaignElements(initial: Campaign, saved: Campaign): CampaignAnalyticsElement[] {
  const [before, after] = [readMessageElements(initial), readMessageElements(saved)];
  // The comparison has to go by content: the image is a new array on each read, and === would
  // report it every time. If only the title goes from "Hi" to "Hello", the result is ["title"].
  return MESSAGE_ELEMENTS.filter((element) => !isEqual(before[element], after[element]));
}

type Targeting = Pick<
  Campaign,
  "type" | "visitorType" | "deviceTargeting" | "timeOnPage" | "rulesLogicOperator" | "rules" | "triggerWhenOffline"
>;

/**
 * Rules are reduced to their types, so the values that they match stay out of the event. A missing
 * device targeting is reported as "all", and only the number 1 counts as true for
 * triggerWhenOffline.
 */
const describeTargeting = (targeting: Targeting): EventProperties => ({
  frequency: targeting.type,
  visitorType: targeting.visitorType,
  deviceTargeting: targeting.deviceTargeting ?? "all",
  timeOnPage: targeting.timeOnPage,
  triggerWhenOffline: targeting.triggerWhenOffline === 1,
  rulesLogicOperator: targeting.rulesLogicOperator,
  ruleTypes: targeting.rules.map(({ type }) => type),
});

const describeCampaign = (campaign: Campaign): EventProperties => ({
  campaignId: campaign.id,
  campaignStatus: getCampaignStatus(campaign),
  messageType: getCampaignMessageType(campaign),
  groupId: campaign.groupId,
  isAiCampaign: campaign.isAiCampaign,
  useCase: campaign.useCase,
});

interface AppliedFilters {
  group?: readonly { key: string }[] | null;
  search: string;
  status: string;
  layout: CampaignListLayout;
}

/** The payload of each campaign event: `track().campaignCreated(campaignPayloads.campaignCreated(campaign, id))`. */
export const campaignPayloads = {
  campaignsActionCompleted: (action: CampaignAnalyticsElement, campaign: Campaign, path: string) => ({
    ...describeCampaign(campaign),
    action,
    path,
  }),
  campaignsEditorOpened: (campaign: Campaign, element: CampaignAnalyticsElement) => ({
    ...describeCampaign(campaign),
    element,
  }),
  /** `sourceId` is the id of the template or of the stored campaign. */
  campaignsEditorElementChanged: (initial: Campaign, saved: Campaign, path: string, sourceId: string) => ({
    elements: changedCampaignElements(initial, saved),
    path,
    sourceId,
  }),
  campaignEditorConditionsChanged: (targeting: Targeting, path: string, element: CampaignAnalyticsElement) => ({
    ...describeTargeting(targeting),
    path,
    element,
  }),
  // An empty activeFrom means that no start is scheduled. A campaign made without a template gets
  // an empty templateId.
  campaignCreated: (campaign: Campaign, templateId = "") => ({
    ...describeCampaign(campaign),
    ...describeTargeting(campaign),
    isScheduled: campaign.activeFrom !== "",
    templateId,
  }),
  // Reports whether there is a search, not its text; a search of spaces alone counts as none. A
  // null or missing group filter becomes an empty list.
  campaignsFiltersApplied: ({ group, search, status, layout }: AppliedFilters, path: string) => ({
    groupIds: group?.map(({ key }) => key) ?? [],
    hasSearch: search.trim() !== "",
    status,
    layout,
    path,
  }),
  campaignsOpened: (layout: CampaignListLayout, view: string | undefined, path: string, referrer?: string) => ({
    layout,
    view,
    path,
    referrer,
  }),
};
