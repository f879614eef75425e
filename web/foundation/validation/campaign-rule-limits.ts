/** The limits of campaign rules and messages, with their validation messages. */
export const CampaignLimits = {
  MESSAGE_LENGTH: 1000,
  FIELD_LENGTH: 255,
  /** The length of a partial URL, for substring operators. */
  URL_PART_LENGTH: 255,
  URL_LENGTH: 2048,
  BROWSING_TIME: { min: 0, max: 900 },
  PAGE_VIEWS: { min: 1, max: 99 },
} as const;

export const CampaignRuleTexts = {
  EMPTY_VALUE: "Value cannot be empty",
  EMPTY_MESSAGE: "Message cannot be empty",
  INVALID_URL: "Enter a full URL including https://",
  NOT_A_NUMBER: "Enter a number",
  TOO_LONG: "Field value is too long",
} as const;
