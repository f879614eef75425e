/*
 * Holds the Telegram side of a workspace in two lists: the bots that exist at Telegram, with their
 * tokens, and those the workspace has connected, without them. The functions here move a bot from
 * the first list to the second or break its connection, and then publish whether the channel as a
 * whole is connected.
 */
import { randomBytes } from "node:crypto";
import type { TelegramBot } from "@/services/telegram/telegram.types";
import type { AreaState, Workspace } from "../../../core/workspace";
import { publishChannelState } from "../channel-properties";

/** A bot as Telegram knows it. */
export interface RegisteredBot extends Pick<TelegramBot, "bot_id" | "display_name" | "username"> {
  token: string;
}

interface TelegramData {
  telegram: {
    /** The bots that were made with BotFather. */
    registered: RegisteredBot[];
    /** Those of them that were ever connected. */
    bots: TelegramBot[];
    /** User ids by bot id. */
    bannedUsers: Map<number, string[]>;
  };
}

declare module "../../../core/workspace" {
  interface Workspace extends TelegramData {}
}

/**
 * The bot's id, a colon and 26 random bytes, which make 35 characters in base64url.
 */
export const createBotToken = (botId: number) => `${botId}:${randomBytes(26).toString("base64url")}`;

export function registerBot({ telegram }: Workspace, display_name: string, username: string): RegisteredBot {
  // Ids count up with the list: the first bot gets 7204118001, the second 7204118002. They stay
  // unique only as long as no bot is taken out of the list.
  const bot_id = 7_204_118_001 + telegram.registered.length;
  const bot = { bot_id, display_name, username, token: createBotToken(bot_id) };
  telegram.registered.push(bot);
  return bot;
}

export function publishTelegramState(workspace: Workspace): void {
  // One connected bot is enough, so disconnecting one of two leaves the channel connected.
  const connected = workspace.telegram.bots.some(({ status }) => status === "connected");
  publishChannelState(workspace, "telegram", connected);
}

/**
 * The token is split off so that it doesn't get into the bot that clients receive.
 */
export function connectBot(workspace: Workspace, { token: _, ...identity }: RegisteredBot): TelegramBot {
  const { telegram } = workspace;
  const bot: TelegramBot = { ...identity, status: "connected", error: "" };
  // An earlier entry for the same bot is replaced, not doubled, and the bot moves to the end of
  // the list.
  telegram.bots = [...telegram.bots.filter(({ bot_id }) => bot_id !== bot.bot_id), bot];
  publishTelegramState(workspace);
  return bot;
}

/** Breaks a bot's connection, if it has one. */
export function failBot(workspace: Workspace, botId: string, error: string): void {
  // The id comes from a form as text. A bot that is already disconnected isn't matched, so it
  // keeps its earlier error.
  const bot = workspace.telegram.bots.find(({ bot_id, status }) => String(bot_id) === botId && status === "connected");
  if (bot) Object.assign(bot, { status: "disconnected", error });
  publishTelegramState(workspace);
}

export function connectSampleTelegram(workspace: Workspace): void {
  for (const bot of workspace.telegram.registered) connectBot(workspace, bot);
}

export const state: AreaState<TelegramData> = {
  createSample: () => ({ telegram: { registered: [], bots: [], bannedUsers: new Map() } }),
  // Bots are only registered here. None is connected until `connectBot` runs for it.
  populate(workspace) {
    if (workspace.options.isNew) {
      registerBot(workspace, "Customer Service", "customer_service_bot");
      return;
    }
    registerBot(workspace, "Birch & Bloom", "birchandbloom_bot");
    registerBot(workspace, "Plant Doctor", "plant_doctor_bot");
  },
};
