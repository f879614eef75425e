/*
 * Fetches the Telegram channel's info and caches it under one fixed key, since it is requested
 * without an argument.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { telegramClient } from "./telegram.instance";
import type { TelegramInfo } from "./telegram.types";
import { TELEGRAM_API } from "./telegram-bots.keys";

export const telegramInfoQuery = createEntityQuery<TelegramInfo, void>({
  getKey: () => [TELEGRAM_API, "info"],
  fetch: () => unwrap(telegramClient().getInfo()),
  freshness: "minute",
});
