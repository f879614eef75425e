/*
 * Defines the requests to the Telegram service and the error class for its failures. One
 * configured service client is shared by the methods, which return its answers as they are, for
 * callers to unwrap.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import type { ApiErrorDetails } from "@/foundation/http/api-error";
import { ServiceError } from "@/foundation/http/service-error";
import { createServiceClient } from "../auth/create-service-client";
import type { TelegramBannedUsers, TelegramBot, TelegramDisconnection, TelegramInfo } from "./telegram.types";

export class TelegramApiError extends ServiceError {
  override name = "TelegramApiError";
  /**
   * Initialized after super has run, so it can read the base class's status.
   */
  readonly errorStatus = this.status;

  constructor(message: string, details?: ApiErrorDetails) {
    super(message, details, "");
  }
}

const telegramService = singleton(() =>
  createServiceClient({ baseURL: getConfig().api.telegram, ErrorClass: TelegramApiError }),
);

/**
 * Passed with each request that changes something; the reads leave it out.
 */
const once = { dontRetry: true };
/**
 * The user id is a string and must stay one path segment: "a/b" becomes "a%2Fb".
 */
const banPath = (botId: number, userId: string) => `tg/bots/${botId}/ban/${encodeURIComponent(userId)}`;

export const telegramClient = singleton(() => {
  const api = telegramService();
  return {
    getInfo: () => api.get<TelegramInfo>("info"),
    connectBot: (json: { token: string }) => api.post<TelegramBot>("tg/connect", { json, ...once }),
    reconnectBot: (json: { bot_id: number; token: string }) => api.post<TelegramBot>("tg/reconnect", { json, ...once }),
    disconnectBot: (json: { bot_id: number }) => api.post<TelegramDisconnection>("tg/disconnect", { json, ...once }),
    listBots: () => api.get<{ bots: TelegramBot[] }>("tg/bots"),
    getBot: (botId: number) => api.get<TelegramBot>(`tg/bots/${botId}`),
    listBannedUsers: (botId: number) => api.get<TelegramBannedUsers>(`tg/bots/${botId}/ban`),
    // Bans and unbans share one path; the HTTP method tells them apart.
    banUser: (botId: number, userId: string) => api.post(banPath(botId, userId), once),
    unbanUser: (botId: number, userId: string) => api.delete(banPath(botId, userId), once),
  };
});
