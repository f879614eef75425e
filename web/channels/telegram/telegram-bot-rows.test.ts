import { expect, test } from "vitest";
import { toBareUsername } from "@/services/channels/channel-links";
import { compareTelegramBotRows, type TelegramBotRow } from "./telegram-bot-rows";

test("connected bots come first, then the name and the id decide", () => {
  const bot = (botId: number, displayName: string, status: TelegramBotRow["status"] = "connected") => ({
    botId,
    displayName,
    status,
    username: "",
  });
  const rows = [bot(1, "A", "disconnected"), bot(4, "c"), bot(3, "c"), bot(5, "B")];
  expect(rows.sort(compareTelegramBotRows).map(({ botId }) => botId)).toEqual([5, 3, 4, 1]);
});

test.each([
  [" @shop_bot ", "shop_bot"],
  ["@@shop_bot", "@shop_bot"],
  [" @ ", ""],
])("the username %j is linked as %j", (username, expected) => {
  expect(toBareUsername(username)).toBe(expected);
});
