import type { Campaign } from "../model/campaign.types";

/** A new campaign that doesn't start from a template. */
export const buildBlankCampaign = (groupId: string, isContinuousWidgetEnabled: boolean): Campaign => ({
  id: "",
  name: "New recurring campaign",
  groupId,
  message: "New greeting default message",
  isActive: false,
  visitorType: "all",
  timeOnPage: 13,
  rules: [],
  rulesLogicOperator: "and",
  richGreetingData: null,
  addon: "message_input",
  type: "normal",
  activeFrom: "",
  activeUntil: "",
  triggerWhenOffline: isContinuousWidgetEnabled ? 1 : 0,
  isShopifyOnly: 0,
  isAiCampaign: false,
});
