/*
 * Checks the channel lookups against the ids in the current configuration, first with values that
 * match and then with ones that don't. Among the misses, three lookups give an empty string and
 * two give undefined.
 */
import { expect, test } from "vitest";
import { getConfig } from "@/foundation/config/config.instance";
import * as channels from "./integrated-chat-channel";

test("finds a channel by its slug, application or client", () => {
  const { telegramAppId, whatsappClientId } = getConfig().omnichannels;
  // The order is that of the entries in getIntegratedChatChannels, so moving a channel there fails
  // this line.
  expect(channels.getIntegratedChatChannelSlugs().join()).toBe("messenger,twilio,sms,whatsapp,instagram,telegram");
  expect(channels.getIntegratedChatChannelKeyBySlug("messenger")).toBe("messenger");
  expect(channels.getChannelNameByAppId(telegramAppId)).toBe("Telegram");
  expect(channels.getChannelNameByClientId(whatsappClientId)).toBe("WhatsApp");
  expect([telegramAppId, { id: telegramAppId }, "other"].map(channels.isIntegratedChannelApp)).toEqual([
    true,
    true,
    false,
  ]);
});

test("lookups without a match", () => {
  expect(channels.getIntegratedChatChannelName("live-calls")).toBe("");
  expect(channels.getIntegratedChatChannelProviderId("sms")).toBe("");
  expect(channels.getChannelNameByAppId("other")).toBe("");
  expect(channels.getChannelNameByClientId("other")).toBeUndefined();
  expect(channels.getIntegratedChatChannelKeyBySlug("facebook-messenger")).toBeUndefined();
  // "toString" is inherited by plain objects, so an `in` check would accept it where Object.hasOwn
  // doesn't.
  expect(["live-calls", "", undefined, "toString"].some(channels.isIntegratedChatChannel)).toBe(false);
});
