/*
 * Connects and disconnects Telegram bots and brings the cached records, list and channel info in
 * line afterwards. Both changes can fall back on looking the bot up in the service's list, where
 * its status tells whether the change took effect.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createOnce } from "@/foundation/http/create-once";
import { orFind } from "@/foundation/http/or-find";
import { createMutationHook } from "@/foundation/query/resource";
import { telegramInfoQuery } from "./info.get";
import { telegramClient } from "./telegram.instance";
import { type TelegramBot, TelegramBotStatus, type TelegramDisconnection } from "./telegram.types";
import { telegramBotQuery, telegramBotsQuery } from "./telegram-bots.list";

export const refreshTelegram = () => Promise.all([telegramBotsQuery.invalidate(), telegramInfoQuery.invalidate()]);

interface BotConnection {
  /** Reconnects this bot. */
  botId?: number;
  token: string;
}

/**
 * Asks the service, not the cache, as the cached list may predate the change.
 */
const findBot = async (isWanted: (bot: TelegramBot) => boolean): Promise<TelegramBot | undefined> =>
  (await unwrap(telegramClient().listBots())).bots.find(isWanted);

const connectOnce = createOnce({
  create: ({ botId, token }: BotConnection) =>
    unwrap(
      botId === undefined
        ? telegramClient().connectBot({ token })
        : telegramClient().reconnectBot({ bot_id: botId, token }),
    ),
  // The colon ends the id: bot 12 doesn't match the token "123:abc", bot 123 does.
  find: ({ token }) =>
    findBot(({ bot_id, status }) => token.startsWith(`${bot_id}:`) && status === TelegramBotStatus.Connected),
  // Another token is tried for itself.
  update: async () => undefined,
});

export const useConnectTelegramBot = createMutationHook({
  hasSecret: true,
  mutationFn: connectOnce,
  async onSuccess(bot) {
    // The record goes first, so that it is there when the list gets its id.
    telegramBotQuery.set(bot.bot_id, bot);
    await telegramBotsQuery.addId(bot.bot_id);
    telegramInfoQuery.update(undefined, () => ({ onboarded: true, connected: true, setup_required: false }));
  },
});

export const useDisconnectTelegramBot = createMutationHook({
  mutationFn: (body: { bot_id: number }): Promise<TelegramDisconnection> =>
    unwrap(telegramClient().disconnectBot(body)).catch(
      orFind(() =>
        findBot(({ bot_id, status }) => bot_id === body.bot_id && status === TelegramBotStatus.Disconnected),
      ),
    ),
  onSuccess({ bot_id, status, error = "" }) {
    telegramBotQuery.update(bot_id, (bot) => ({ ...bot, status, error }));
    // The bot's own record is already updated here. A listed bot without a cached record counts as
    // not disconnected, so the info then stays as it is.
    if (telegramBotsQuery.read()?.every((id) => telegramBotQuery.read(id)?.status === TelegramBotStatus.Disconnected)) {
      telegramInfoQuery.update(undefined, (info) => ({ ...info, connected: false }));
    }
    return refreshTelegram();
  },
});
