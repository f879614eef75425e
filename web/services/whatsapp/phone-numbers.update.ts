/*
 * Connects, registers, verifies and disconnects WhatsApp numbers. When one of these requests
 * fails, `orFindNumber` looks in a newly requested list for a number that already shows the wanted
 * result, as the request may have taken effect although its answer was lost. After a success the
 * cached number is patched where the outcome is known, and queries are invalidated so that the
 * service's own values follow.
 */
import { unwrap } from "@/foundation/http/api-client";
import { orFind } from "@/foundation/http/or-find";
import { createMutationHook } from "@/foundation/query/resource";
import { markChannelConnected, markChannelDisconnected } from "../channels/mark-channel";
import { whatsAppInfoQuery } from "./info.get";
import { whatsAppNumberQuery, whatsAppNumbersQuery } from "./phone-numbers.get";
import { whatsAppNumbersKeys } from "./phone-numbers.keys";
import { whatsAppClient } from "./whatsapp.instance";
import { type WhatsAppCodeMethod, WhatsAppNumberStatus, type WhatsAppPhoneNumber } from "./whatsapp.types";

const markWhatsAppConnected = () => markChannelConnected("whatsapp");
const markWhatsAppDisconnected = () => markChannelDisconnected("whatsapp");

/**
 * Makes a handler for `catch`. Its lookup asks the service directly instead of reading the cache,
 * which would still show the state before the request.
 */
const orFindNumber = (isWanted: (number: WhatsAppPhoneNumber) => boolean) =>
  orFind(async () => (await unwrap(whatsAppClient().list())).find(isWanted));

/**
 * Merges the change into the cached number and keeps its other fields.
 */
const patchNumber = (id: string, change: Partial<WhatsAppPhoneNumber>) =>
  whatsAppNumberQuery.update(id, (number) => ({ ...number, ...change }));

/** Links the business account that Meta's sign-up has ended with. */
export const useConnectWhatsAppAccount = createMutationHook({
  mutationKey: whatsAppNumbersKeys.connectMutation,
  hasSecret: true,
  async mutationFn(body: { code: string }) {
    // Taken before the request, so that a number found only afterwards can be recognized as new:
    // with "1" known and "1" and "2" listed later, "2" is the match.
    const knownIds = whatsAppNumbersQuery.read() ?? [];
    await unwrap(whatsAppClient().connect(body)).catch(orFindNumber(({ id }) => !knownIds.includes(id)));
  },
  onSuccess: () => whatsAppNumbersQuery.invalidate(),
});

export const useRegisterNumberMutation = createMutationHook({
  mutationFn: ({ id }: { id: string }) =>
    unwrap(whatsAppClient().register(id)).catch(orFindNumber((number) => number.id === id && number.ruxo_registered)),
  onSuccess(_, { id }) {
    // Replaces the info as a whole, without regard to its former value, so the channel counts as
    // set up before the refetch below has answered.
    whatsAppInfoQuery.update(undefined, () => ({ onboarded: true, connected: true, setup_required: false }));
    void whatsAppInfoQuery.invalidate();
    void markWhatsAppConnected();
    // The list isn't invalidated here, so this patch is what makes the number show as registered.
    patchNumber(id, { ruxo_registered: true, status: WhatsAppNumberStatus.Connected });
  },
});

export const useDisconnectWhatsAppNumber = createMutationHook({
  mutationFn: ({ id }: { id: string }) =>
    unwrap(whatsAppClient().unregister(id)).catch(
      orFindNumber((number) => number.id === id && !number.ruxo_registered),
    ),
  onSuccess(_, { id }) {
    // Must come before the check below, which reads the same entries. Unpatched, this number would
    // still count as registered and the channel would never be marked as disconnected.
    patchNumber(id, { ruxo_registered: false, status: WhatsAppNumberStatus.Disconnected });
    // The cached list holds ids, so each number is looked up in its own entry. If "1" has just
    // been disconnected and "2" is still registered, the channel stays connected.
    const hasOther = whatsAppNumbersQuery.read()?.some((other) => whatsAppNumberQuery.read(other)?.ruxo_registered);
    if (!hasOther) void markWhatsAppDisconnected();
    void whatsAppNumbersQuery.invalidate();
    void whatsAppInfoQuery.invalidate();
  },
});

/**
 * Has no lookup after a failure, since no field of a number tells whether a code was sent.
 */
export const useRequestWhatsAppCode = createMutationHook({
  mutationFn: ({ id, method }: { id: string; method: WhatsAppCodeMethod }) =>
    unwrap(whatsAppClient().requestCode(id, { code_method: method })),
});

export const useVerifyWhatsAppCode = createMutationHook({
  hasSecret: true,
  mutationFn: ({ id, code }: { id: string; code: string }) =>
    unwrap(whatsAppClient().verifyCode(id, { code })).catch(
      orFindNumber((number) => number.id === id && number.code_verification_status === "VERIFIED"),
    ),
  onSuccess(_, { id }) {
    // Repeats what the request has just proved, so the number shows as verified before the list
    // has been fetched again.
    patchNumber(id, { code_verification_status: "VERIFIED" });
    void whatsAppNumbersQuery.invalidate();
  },
});
