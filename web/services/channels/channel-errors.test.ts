/*
 * Follows a channel's error from the license properties to the alert: reading the stored state,
 * telling whether the error belongs to another page, number or bot than the chat's, and building
 * the texts and the action. The cases are tables in which each row lists only what it is about.
 */
import { expect, test } from "vitest";
import { buildChannelErrorConfig, buildPostMigrationSetupConfig } from "./channel-error-configs";
import { isErrorOfOther, parseChannelLicenseProperties } from "./use-chat-channel-license-properties";

// A channel that is onboarded but has no connected field counts as connected. The error is a JSON
// string within the properties, and a damaged one reads as no error instead of throwing.
test.each([
  [{ onboarded: true }, { isConnected: true, errorCode: null }],
  [
    { onboarded: true, connected: false },
    { isOnboarded: true, isConnected: false },
  ],
  [{ error: "{not JSON" }, { isOnboarded: false, errorCode: null, errorMeta: null }],
  [{ error: '{"code":"gone","meta":{"page_name":"Shop"}}' }, { errorCode: "gone", errorMeta: { page_name: "Shop" } }],
])("reads the license properties %j", (properties, state) => {
  expect(parseChannelLicenseProperties({ channel: properties }, "channel")).toMatchObject(state);
});

// An error is another's only when both sides have the same id field with different values. The
// number 1 equals the string "1", and a page name compared with a page id proves nothing, so the
// error still applies.
test.each([
  [{ page_id: "1" }, { page_id: "2" }, true],
  [{ phone_number_id: "1" }, { phone_number_id: "1" }, false],
  [{ bot_id: 1 }, { bot_id: "1" }, false],
  [{ page_name: "Shop" }, { page_id: "2" }, false],
  [null, undefined, false],
])("the error of %j concerns a chat from %j, unless it is another's: %s", (meta, source, isOther) =>
  expect(isErrorOfOther(meta, source)).toBe(isOther),
);

/**
 * Only the Instagram reconnect action uses this; the other describers ignore it.
 */
const reauthorization = { onClick() {}, isLoading: true };

test.each([
  ["messenger", "fanpage_access_removed", { page_name: "Shop" }, "Shop page is disconnected.", "internal-link", true],
  ["whatsapp", "PHONE_NUMBER_DISCONNECTED", null, "Your WhatsApp number is", "internal-link", true],
  ["instagram", "invalid_credentials", { username: "shop" }, "shop is disconnected.", "external-redirect", true],
  ["instagram", "account_action_required", { username: "shop" }, "shop is restricted.", "external-link", false],
  ["telegram", "webhook_setup_failed", { display_name: "Bot" }, "Bot disconnected.", "internal-link", true],
] as const)("describes the %s error %s", (channel, code, meta, text, action, blocksReplies) => {
  const config = buildChannelErrorConfig(channel, code, meta, reauthorization);
  // The text for agents is checked because it is a plain string for each channel. The WhatsApp row
  // has no metadata and so expects the fallback name.
  expect(config?.global.agentText).toContain(text);
  // Inbox texts mean that the footer replaces the message box. The restricted Instagram account
  // has none, so its row expects false.
  expect([config?.global.action.type, config?.inbox !== null]).toEqual([action, blocksReplies]);
});

test("an unknown code alerts nobody, and Messenger needs no setup after a migration", () => {
  // The Telegram describer handles a single code, and "blocked" isn't it.
  expect(buildChannelErrorConfig("telegram", "blocked", null, reauthorization)).toBeUndefined();
  expect(buildPostMigrationSetupConfig("messenger")).toBeUndefined();
});
