import { union, without } from "es-toolkit";
import { unwrap } from "@/foundation/http/api-client";
import { HttpStatus } from "@/foundation/http/http-status";
import { createMutationHook } from "@/foundation/query/resource";
import { telegramClient } from "../telegram/telegram.instance";
import type { TelegramBanTarget } from "../telegram/telegram.types";
import { telegramBotsQuery } from "../telegram/telegram-bots.list";
import { whatsAppClient } from "../whatsapp/whatsapp.instance";
import type { WhatsAppBanTarget } from "../whatsapp/whatsapp.types";
import { type BlockTarget, bannedUsersQuery } from "./channel-blocks";

const cacheBlock = (target: BlockTarget, isBlocked: boolean) =>
  bannedUsersQuery.update(target, ({ users }) => ({
    users: isBlocked ? union(users, [target.userId]) : without(users, target.userId),
  }));

const createWhatsAppHook = (call: "ban" | "unban") =>
  createMutationHook({
    async mutationFn({ phoneNumberId: assetId, whatsAppUserId: userId }: WhatsAppBanTarget) {
      await unwrap(whatsAppClient()[call](assetId, userId));
      cacheBlock({ channel: "whatsapp", assetId, userId }, call === "ban");
    },
  });

const createTelegramHook = (call: "banUser" | "unbanUser") =>
  createMutationHook({
    async mutationFn({ botId, telegramUserId: userId }: TelegramBanTarget) {
      const target = { channel: "telegram", assetId: String(botId), userId } as const;
      const { error } = await telegramClient()[call](botId, userId);
      // The bot is gone.
      if (error?.status === HttpStatus.NotFound) {
        void telegramBotsQuery.invalidate();
        void bannedUsersQuery.invalidate(target);
      }
      if (error) throw error;
      cacheBlock(target, call === "banUser");
    },
  });

export const useBanWhatsAppUser = createWhatsAppHook("ban");
export const useUnbanWhatsAppUser = createWhatsAppHook("unban");
export const useBanTelegramUser = createTelegramHook("banUser");
export const useUnbanTelegramUser = createTelegramHook("unbanUser");
