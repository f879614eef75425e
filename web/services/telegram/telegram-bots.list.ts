import { unwrap } from "@/foundation/http/api-client";
import { useCachedEntities } from "@/foundation/query/hooks";
import { createEntityQuery, createListQuery } from "@/foundation/query/resource";
import { telegramInfoQuery } from "./info.get";
import { telegramClient } from "./telegram.instance";
import { type TelegramBot, TelegramBotStatus } from "./telegram.types";
import { telegramBotsKeys } from "./telegram-bots.keys";

export const telegramBotQuery = createEntityQuery<TelegramBot, number>({
  getKey: telegramBotsKeys.get,
  fetch: (botId) => unwrap(telegramClient().getBot(botId)),
  freshness: "listed",
});

export const telegramBotsQuery = createListQuery<TelegramBot, number>({
  key: telegramBotsKeys.list,
  fetch: async () => (await unwrap(telegramClient().listBots())).bots,
  getId: ({ bot_id }) => bot_id,
  setEntity: telegramBotQuery.set,
  freshness: "minute",
});

const hasFailed = ({ status, error }: TelegramBot) => status === TelegramBotStatus.Disconnected && Boolean(error);

/** The service also remembers the bots that were disconnected on purpose; no screen shows those. */
export const isListedTelegramBot = (bot: TelegramBot): boolean =>
  bot.status === TelegramBotStatus.Connected || hasFailed(bot);

/** The cached records of the list's ids. */
export const useCachedTelegramBots = (ids: number[] | undefined) =>
  useCachedEntities<TelegramBot, number>(ids, telegramBotsKeys.get);

/** Suspends until the info and the list are there. */
export function useHasTelegramBots(): boolean {
  const { data: info } = telegramInfoQuery.useSuspenseQuery();
  const bots = useCachedTelegramBots(telegramBotsQuery.useSuspenseQuery().data);
  return info.connected || bots.some(hasFailed);
}
