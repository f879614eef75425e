/*
 * Connects and disconnects the Twilio account and enables and disables its numbers. Each success
 * handler brings the cached account, list or number records in line, and three of them also mark
 * the chat channel as connected or disconnected.
 */
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { removeQuery } from "@/foundation/query/single-query";
import { markChannelConnected, markChannelDisconnected } from "../channels/mark-channel";
import { twilioAccountQuery } from "./account.get";
import { twilioNumberQuery, twilioNumbersQuery } from "./phone-numbers.list";
import { twilioClient } from "./twilio.instance";
import type { TwilioCredentials } from "./twilio.types";

export const refreshTwilio = () => Promise.all([twilioAccountQuery.invalidate(), twilioNumbersQuery.invalidate()]);

export const useConnectTwilioAccount = createMutationHook({
  hasSecret: true,
  mutationFn: (credentials: TwilioCredentials) => unwrap(twilioClient().connect(credentials)),
  onSuccess: refreshTwilio,
});

export const useDisconnectTwilioAccount = createMutationHook({
  mutationFn: () => unwrapDeletion(twilioClient().disconnect()),
  onSuccess() {
    // Null means no linked account, which also stops the channel's hooks from requesting numbers.
    twilioAccountQuery.set(undefined, null);
    // The next account must not start with this one's numbers.
    removeQuery(twilioNumbersQuery.key);
    void markChannelDisconnected("twilio");
  },
});

export const useEnableTwilioNumber = createMutationHook({
  mutationFn: ({ sid, data }: { sid: string; data: { group_id: number } }) =>
    unwrap(twilioClient().enablePhoneNumber(sid, data)),
  onSuccess(_, { sid, data }) {
    // Not awaited: the update below shows the change without waiting for the new list.
    void twilioNumbersQuery.invalidate();
    twilioNumberQuery.update(sid, (number) => ({ ...number, enabled: true, group_id: data.group_id }));
    void markChannelConnected("twilio");
  },
});

export const useDisableTwilioNumber = createMutationHook({
  mutationFn: ({ sid }: { sid: string }) => unwrap(twilioClient().disablePhoneNumber(sid)),
  onSuccess(_, { sid }) {
    void twilioNumbersQuery.invalidate();
    twilioNumberQuery.update(sid, (number) => ({ ...number, enabled: false }));
    // Read after the update above, so the disabled number no longer counts. With two enabled
    // numbers, disabling one leaves the channel connected; disabling the second marks it
    // disconnected.
    const hasEnabled = twilioNumbersQuery.read()?.some((other) => twilioNumberQuery.read(other)?.enabled);
    if (!hasEnabled) void markChannelDisconnected("twilio");
  },
});
