/*
 * Keeps the message limits and error texts of the editor form in one place, from which the schema
 * reads them.
 */
import { CampaignRuleTexts } from "@/foundation/validation/campaign-rule-limits";

/**
 * The first three are lengths in characters.
 */
export const MessageLimits = { TITLE: 80, SUBTITLE: 220, BUTTON_TEXT: 20, BUTTONS: 5 } as const;

/**
 * The schema test repeats several of these texts literally, so rewording one means updating its
 * row there too.
 */
export const campaignEditorMessages = {
  missingText: "Missing the greeting text",
  missingQuickReplyTitle: "Missing the quick reply title",
  missingQuickReplyButton: "At least one quick reply button is required",
  tooFewCardElements: "At least two element types are required for a card",
  missingCardTitle: "Missing the card title",
  missingCardSubtitle: "Missing the card subtitle",
  tooLong: CampaignRuleTexts.TOO_LONG,
  invalidImageUrl: "Paste the full URL including https://",
  missingButtonTitle: "Missing the button title",
  missingButtonValue: "Missing the button value",
  invalidUrl: "Not a valid URL",
  invalidPhone: "Not a valid phone number",
  incorrectButton: "Incorrect data",
  emptyField: "Cannot be empty",
  emptyButton: "Empty",
} as const;
