/*
 * Checks, one table per provider, which issue state the builders give for a channel status,
 * including which problem wins when several hold at once.
 */
import { expect, test } from "vitest";
import { buildChannelErrorConfig } from "@/services/channels/channel-error-configs";
import { buildInstagramIssueState, buildMessengerIssueState, buildTwilioIssueState } from "./issue-states";

test.each([
  ["missing_permissions", true, undefined],
  [
    "account_not_professional",
    true,
    "Switch your Instagram accounts to professional to start sending and receiving messages again.",
  ],
  ["invalid_credentials", false, "Instagram connection issue occurred. Admin was notified to reconnect it."],
])("Instagram's %s, for a manager: %s", (code, canManageChannel, description) => {
  // The code goes through the real config builder, so the test also covers the error type it sets.
  // The first row has a type without advice and expects no state at all.
  const errorConfig = buildChannelErrorConfig("instagram", code, null, { onClick() {}, isLoading: false }) ?? null;
  expect(buildInstagramIssueState({ errorConfig, canManageChannel, hasMultipleAccounts: true })?.description).toBe(
    description,
  );
});

test.each([
  [{}, undefined],
  [{ hasMetaBlockedAccountError: true, hasPageDisconnected: true }, "Go to Meta Business Suite"],
  [{ hasConnectedFanpage: false }, "Go to settings"],
  [{ hasConnectedFanpage: false, hasIntegrationError: true }, undefined],
])("Messenger with %j offers %s", (status, label) => {
  const fine = { hasMetaBlockedAccountError: false, hasAccountDisconnectedError: false, hasPageDisconnected: false };
  const connected = { accountConnected: true, hasConnectedFanpage: true, hasIntegrationError: false };
  // The case is spread last, so it overrides the healthy base. A blocked Meta account wins over a
  // disconnected page, and an integration error suppresses the prompt to link a page.
  expect(buildMessengerIssueState({ ...fine, ...connected, ...status })?.action?.label).toBe(label);
});

test.each([
  [{ errorCode: "inactive_account", hasErrorConfig: true }, "Go to Twilio console"],
  [{}, "Go to settings"],
  [{ isLoading: true }, undefined],
])("Twilio without a number and with %j offers %s", (status, label) => {
  const linked = { errorCode: null, hasErrorConfig: false, accountConnected: true, hasEnabledNumber: false };
  // The base is a linked account without a number, which alone leads to the settings. The first
  // row also sets the general error flag, to show that the inactive account is tested before it.
  expect(buildTwilioIssueState({ ...linked, isLoading: false, ...status })?.action?.label).toBe(label);
});
