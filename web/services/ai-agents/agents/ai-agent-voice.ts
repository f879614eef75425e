/** How an AI agent talks. */
export const ToneOfVoice = {
  Friendly: "friendly",
  Neutral: "neutral",
  Direct: "direct",
  Humorous: "humorous",
  Professional: "professional",
  /** The agent adapts to the customer. */
  AiDetected: "ai_detected",
} as const;
export type ToneOfVoice = (typeof ToneOfVoice)[keyof typeof ToneOfVoice];

/** How long an AI agent's replies are. */
export const AnswerLength = { Short: "short", Standard: "standard", Long: "long" } as const;
export type AnswerLength = (typeof AnswerLength)[keyof typeof AnswerLength];
