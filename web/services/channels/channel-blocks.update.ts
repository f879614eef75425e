/*
 * Provides the hooks that block or unblock a customer on a WhatsApp number or a Telegram bot. Each
 * hook turns its variables into a block target and passes it to sendBlock together with a request
 * that is already under way. The cached list of blocked users is edited after a success, and a
 * fresh look at it settles a request that failed.
 */
import { union, without } from "es-toolkit";
import { type ApiResult, unwrap } from "@/foundation/http/api-client";
import { isNotFound } from "@/foundation/http/api-error";
import { orFind } from "@/foundation/http/or-find";
import { createMutationHook } from "@/foundation/query/resource";
import { telegramClient } from "../telegram/telegram.instance";
import type { TelegramBanTarget } from "../telegram/telegram.types";
import { telegramBotsQuery } from "../telegram/telegram-bots.list";
import { whatsAppClient } from "../whatsapp/whatsapp.instance";
import type { WhatsAppBanTarget } from "../whatsapp/whatsapp.types";
import { type BlockTarget, bannedUsersQuery } from "./channel-blocks";

/**
 * Both directions can be repeated without harm: blocking a listed user adds no duplicate, and
 * unblocking an absent one changes nothing.
 */
const cacheBlock = (target: BlockTarget, isBlocked: boolean) =>
  bannedUsersQuery.update(target, ({ users }) => ({
    users: isBlocked ? union(users, [target.userId]) : without(users, target.userId),
  }));

/** Blocks or unblocks with one request. If that fails, the list tells whether it was done. */
async function sendBlock(target: BlockTarget, isBlocked: boolean, request: Promise<ApiResult<unknown>>): Promise<void> {
  // Compares with the wanted state, so an unblock has worked when the user is absent from the
  // list.
  const hasWorked = async () => (await bannedUsersQuery.fetch(target)).users.includes(target.userId) === isBlocked;
  await unwrap(request).catch(orFind(hasWorked));
  // Skipped if the line above throws, so the cache doesn't show a block that couldn't be
  // confirmed.
  cacheBlock(target, isBlocked);
}

/**
 * The argument names the client's method and also decides which state is cached.
 */
const createWhatsAppHook = (call: "ban" | "unban") =>
  createMutationHook({
    mutationFn: ({ phoneNumberId: assetId, whatsAppUserId: userId }: WhatsAppBanTarget) =>
      sendBlock({ channel: "whatsapp", assetId, userId }, call === "ban", whatsAppClient()[call](assetId, userId)),
  });

const createTelegramHook = (call: "banUser" | "unbanUser") =>
  createMutationHook({
    async mutationFn({ botId, telegramUserId: userId }: TelegramBanTarget) {
      // The target has the bot's id as a string, as the cache expects, while the client gets it as
      // it came.
      const target = { channel: "telegram", assetId: String(botId), userId } as const;
      try {
        await sendBlock(target, call === "banUser", telegramClient()[call](botId, userId));
      } catch (error) {
        // The bot is gone.
        if (isNotFound(error)) void telegramBotsQuery.invalidate();
        // Thrown again so that the mutation still fails; the invalidation above isn't awaited and
        // doesn't delay it.
        throw error;
      }
    },
  });

export const useBanWhatsAppUser = createWhatsAppHook("ban");
export const useUnbanWhatsAppUser = createWhatsAppHook("unban");
export const useBanTelegramUser = createTelegramHook("banUser");
export const useUnbanTelegramUser = createTelegramHook("unbanUser");
