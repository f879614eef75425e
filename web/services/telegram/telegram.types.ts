export const TelegramBotStatus = { Connected: "connected", Disconnected: "disconnected" } as const;
export type TelegramBotStatus = (typeof TelegramBotStatus)[keyof typeof TelegramBotStatus];

/** The values of a bot's `error`. */
export const TelegramErrorCode = { WebhookSetupFailed: "webhook_setup_failed" } as const;

export interface TelegramBot {
  bot_id: number;
  display_name: string;
  /** With or without a leading at sign. */
  username: string;
  status: TelegramBotStatus;
  /** Empty when the bot works, or was disconnected on purpose. */
  error: string;
}

export interface TelegramInfo {
  onboarded: boolean;
  connected: boolean;
  /** The business came from the legacy products and has to connect the channel once more. */
  setup_required?: boolean;
}

export type TelegramDisconnection = Pick<TelegramBot, "bot_id" | "status"> & { error?: string };

export interface TelegramBannedUsers {
  users: string[];
}

export interface TelegramBanTarget {
  botId: number;
  telegramUserId: string;
}
