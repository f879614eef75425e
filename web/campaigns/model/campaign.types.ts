import type {
  CampaignUseCase,
  Greeting,
  GreetingRichMessage,
  GreetingRule,
  GreetingType,
} from "@/services/configuration/greetings/greetings.types";
import type { CampaignRule } from "./campaign-rule";

export const CampaignVisitorType = { All: "all", FirstTime: "first-time", Returning: "returning" } as const;
export type CampaignVisitorType = (typeof CampaignVisitorType)[keyof typeof CampaignVisitorType];

export const CampaignDeviceTargeting = { All: "all", Desktop: "desktop", Mobile: "mobile" } as const;
export type CampaignDeviceTargeting = (typeof CampaignDeviceTargeting)[keyof typeof CampaignDeviceTargeting];

/** `and` matches all of the conditions, `or` any of them. */
export type GreetingRuleCondition = GreetingRule["condition"];

export const CampaignStatus = { Ongoing: "Ongoing", Scheduled: "Scheduled", Inactive: "Inactive" } as const;
export type CampaignStatus = (typeof CampaignStatus)[keyof typeof CampaignStatus];

export const CampaignListView = {
  All: "all",
  Ongoing: "ongoing",
  Scheduled: "scheduled",
  Inactive: "inactive",
} as const;
export type CampaignListView = (typeof CampaignListView)[keyof typeof CampaignListView];

export const CampaignListLayout = { Grid: "grid", List: "list" } as const;
export type CampaignListLayout = (typeof CampaignListLayout)[keyof typeof CampaignListLayout];

export const CampaignMessageType = { Card: "card", QuickReplies: "quick_replies", Text: "text" } as const;
export type CampaignMessageType = (typeof CampaignMessageType)[keyof typeof CampaignMessageType];

export const CampaignAddon = { MessageInput: "message_input" } as const;
export type CampaignAddon = (typeof CampaignAddon)[keyof typeof CampaignAddon];

/** The `createdVia` of campaigns that were launched from a shopping opportunity. */
export const CREATED_VIA_OPPORTUNITIES = "opportunities";

/** A stored greeting as the screens list and edit it. */
export interface Campaign {
  /** Empty, or the template's id, until the campaign is stored. */
  id: string;
  name: string;
  groupId: string;
  message?: string;
  isActive: boolean;
  visitorType: CampaignVisitorType;
  /** Unset counts as `all`. */
  deviceTargeting?: CampaignDeviceTargeting;
  /** In seconds. */
  timeOnPage: number;
  rules: CampaignRule[];
  /** The rules as they were read. They can say more than the editor shows, and saving keeps what wasn't edited. */
  storedRules?: GreetingRule[];
  rulesLogicOperator: GreetingRuleCondition;
  richGreetingData: GreetingRichMessage | null;
  addon: CampaignAddon | "" | null;
  type: GreetingType;
  /** An ISO date-time, or empty. */
  activeFrom: string;
  activeUntil: string;
  /** 1 also shows the campaign while no agent is online. */
  triggerWhenOffline: number;
  isShopifyOnly: number;
  isAiCampaign: boolean;
  useCase?: CampaignUseCase;
  createdVia?: string;
}

/** The body of a create or update request. Only an update has an `id`. */
export type GreetingPayload = Omit<Greeting, "id"> & { id?: number };
