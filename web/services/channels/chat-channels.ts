/** The integrated chat channels, by `ClientType`, in the order in which screens list them. */
export const CHAT_CHANNELS = ["whatsapp", "messenger", "twilio", "instagram", "telegram", "sms"] as const;
export type ChatChannel = (typeof CHAT_CHANNELS)[number];
