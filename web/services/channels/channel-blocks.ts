import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import type { ChatSummary } from "../agent-chat/chat.types";
import { getChatChannel } from "../agent-chat/chats/chat-channel";
import type { ChatChannelMetadata } from "../agent-chat/chats/chat-channel-metadata";
import { telegramBotsKeys } from "../telegram/telegram-bots.keys";
import { whatsAppNumbersKeys } from "../whatsapp/phone-numbers.keys";

/** A customer, and the WhatsApp number or Telegram bot on which they can be blocked. */
export interface BlockTarget {
  channel: "whatsapp" | "telegram";
  assetId: string;
  userId: string;
}

/** Undefined for a chat of another channel, or one whose properties don't say who wrote to whom. */
function getBlockTarget(chat: Pick<ChatSummary, "properties">): BlockTarget | undefined {
  const channel = getChatChannel(chat);
  if (channel !== "whatsapp" && channel !== "telegram") return undefined;
  const source: ChatChannelMetadata = chat.properties?.source ?? {};
  const assetId = channel === "whatsapp" ? source.phone_number_id : source.bot_id;
  const userId = channel === "whatsapp" ? source.whatsapp_user_id : source.telegram_user_id;
  return assetId && userId ? { channel, assetId: String(assetId), userId } : undefined;
}

/** The users who are blocked on one number or bot. The clients are imported lazily, to stay off the first screen. */
export const bannedUsersQuery = createEntityQuery<{ users: string[] }, Omit<BlockTarget, "userId">>({
  getKey: ({ channel, assetId }) =>
    channel === "whatsapp" ? whatsAppNumbersKeys.bannedUsers(assetId) : telegramBotsKeys.bannedUsers(Number(assetId)),
  fetch: async ({ channel, assetId }) =>
    channel === "whatsapp"
      ? unwrap((await import("../whatsapp/whatsapp.instance")).whatsAppClient().listBannedUsers(assetId))
      : unwrap((await import("../telegram/telegram.instance")).telegramClient().listBannedUsers(Number(assetId))),
  freshness: "minute",
});

const NO_ASSET = { channel: "whatsapp", assetId: "" } as const;

/** Whether the chat's customer is blocked on WhatsApp or Telegram. */
export function useChannelBlock(chat: Pick<ChatSummary, "properties">) {
  const target = getBlockTarget(chat);
  const enabled = target !== undefined;
  const { data } = bannedUsersQuery.useQuery(target ?? NO_ASSET, { enabled, subscribed: enabled, retryOnMount: false });
  return { target, isBlocked: enabled && (data?.users.includes(target.userId) ?? false) };
}
