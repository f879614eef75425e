/*
 * Lets a workspace connect, disconnect and reconnect Telegram bots and ban users from them. A
 * token is looked up among the registered bots, and the bot it belongs to then gets an entry among
 * the workspace's own. That entry outlives a disconnection, so the bot can be reconnected and its
 * bans are kept. Changes of connection also update the published state of the channel.
 */
import { union, without } from "es-toolkit";
import { z } from "zod";
import type {
  TelegramBannedUsers,
  TelegramBot,
  TelegramDisconnection,
  TelegramInfo,
} from "@/services/telegram/telegram.types";
import { wire } from "../../../core/endpoint";
import { nonBlank } from "../../../core/schemas";
import { conflict, found, invalid } from "../../../core/service-error";
import type { Workspace } from "../../../core/workspace";
import { telegramApi } from "../../../services/channels";
import { requireChatAdmin } from "../../../services/quintaro";
import { describeChannel } from "../channel-properties";
import { connectBot, publishTelegramState } from "./telegram.state";

/**
 * Ids come as text from paths and as numbers from bodies, so both are turned into numbers. Text
 * that isn't a number becomes `NaN`, which equals no id and ends as an unknown bot.
 */
const getBot = ({ telegram }: Workspace, id: string | number) =>
  found(
    telegram.bots.find(({ bot_id }) => bot_id === Number(id)),
    "Bot",
  );

/**
 * Looks at the current tokens only, so one that was revoked in BotFather is refused here.
 */
function getRegisteredBot({ telegram }: Workspace, token: string) {
  const bot = telegram.registered.find((candidate) => candidate.token === token);
  if (!bot) throw invalid("Telegram doesn't know this token. Copy it again from BotFather.");
  return bot;
}

function changeBannedUsers(workspace: Workspace, id: string, change: (users: string[]) => string[]): void {
  // The lookup comes first, so no ban list is created for a bot the workspace doesn't have. A bot
  // without a list starts from an empty one.
  const { bot_id } = getBot(workspace, id);
  const { bannedUsers } = workspace.telegram;
  bannedUsers.set(bot_id, change(bannedUsers.get(bot_id) ?? []));
}

export const endpoints = [
  telegramApi.get("/info", {
    response: wire<TelegramInfo>(),
    handle: ({ workspace }) => describeChannel(workspace, "telegram"),
  }),
  telegramApi.get("/tg/bots", {
    response: wire<{ bots: TelegramBot[] }>(),
    handle: ({ workspace }) => ({ bots: workspace.telegram.bots }),
  }),
  telegramApi.get("/tg/bots/:id", {
    response: wire<TelegramBot>(),
    handle: ({ workspace, params }) => getBot(workspace, params.id),
  }),
  telegramApi.post("/tg/connect", {
    authorize: requireChatAdmin,
    body: z.object({ token: nonBlank }),
    response: wire<TelegramBot>(),
    handle({ workspace, body }) {
      const bot = getRegisteredBot(workspace, body.token);
      // Only a live connection is a conflict. A bot that was disconnected may come back this way
      // as well as through reconnect.
      if (workspace.telegram.bots.some(({ bot_id, status }) => bot_id === bot.bot_id && status === "connected")) {
        throw conflict("This bot is already connected.");
      }
      return connectBot(workspace, bot);
    },
  }),
  telegramApi.post("/tg/reconnect", {
    authorize: requireChatAdmin,
    body: z.object({ bot_id: z.int(), token: nonBlank }),
    response: wire<TelegramBot>(),
    handle({ workspace, body }) {
      const bot = getRegisteredBot(workspace, body.token);
      // The bot must have been connected before, and the token must be its own. A new token for
      // the same bot passes, which is how a connection recovers after a revocation.
      if (bot.bot_id !== getBot(workspace, body.bot_id).bot_id) throw invalid("This token belongs to another bot.");
      return connectBot(workspace, bot);
    },
  }),
  telegramApi.post("/tg/disconnect", {
    authorize: requireChatAdmin,
    body: z.object({ bot_id: z.int() }),
    response: wire<TelegramDisconnection>(),
    handle({ workspace, body: { bot_id } }) {
      // The empty error clears the reason of an earlier failure. The same object updates the bot
      // and completes the answer, so the two can't differ.
      const change = { status: "disconnected", error: "" } as const;
      Object.assign(getBot(workspace, bot_id), change);
      // Has to follow the change, since it works out the channel's state from the bots' statuses.
      publishTelegramState(workspace);
      return { bot_id, ...change };
    },
  }),
  telegramApi.get("/tg/bots/:id/ban", {
    response: wire<TelegramBannedUsers>(),
    // Going through `getBot` tells an unknown bot, which is an error, from one without bans, which
    // gives an empty list.
    handle: ({ workspace, params }) => ({
      users: workspace.telegram.bannedUsers.get(getBot(workspace, params.id).bot_id) ?? [],
    }),
  }),
  telegramApi.post("/tg/bots/:id/ban/:userId", {
    // `union` drops duplicates, so banning a user twice leaves one entry.
    handle: ({ workspace, params }) =>
      changeBannedUsers(workspace, params.id, (users) => union(users, [params.userId])),
  }),
  telegramApi.delete("/tg/bots/:id/ban/:userId", {
    // Lifting a ban that doesn't exist leaves the list as it was.
    handle: ({ workspace, params }) =>
      changeBannedUsers(workspace, params.id, (users) => without(users, params.userId)),
  }),
];
