/**
 * Builds the Telegram query keys; those of bots share one prefix.
 */
export const TELEGRAM_API = "telegram-api";

const all = [TELEGRAM_API, "telegram-bots"];

export const telegramBotsKeys = {
  all,
  list: [...all, "list"],
  get: (botId: number | null) => [...all, "detail", botId],
  bannedUsers: (botId: number) => [...all, "banned-users", botId],
};
