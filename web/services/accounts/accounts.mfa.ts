import { unwrap } from "@/foundation/http/api-client";
import { isRefusal } from "@/foundation/http/api-error";
import { createEntityQuery } from "@/foundation/query/resource";
import { accountQuery } from "./accounts.get";
import { accountsClient, ME } from "./accounts.instance";
import { accountsKeys } from "./accounts.keys";
import type { MfaStatus } from "./accounts.types";

// These writes are plain functions, since a mutation would keep the password and the recovery codes in its cache.

export const mfaStatusQuery = createEntityQuery<MfaStatus, void>({
  getKey: () => accountsKeys.getMfa(ME),
  fetch: () => unwrap(accountsClient().getMfa()),
  freshness: "minute",
});

const cacheMfa = (mfa: boolean) =>
  accountQuery.update(ME, (account) => ({ ...account, properties: { ...account.properties, mfa } }));

/** The second factor is on, but the response with the recovery codes was lost. Enabling it anew brings other codes. */
export class LostRecoveryCodesError extends Error {
  override name = "LostRecoveryCodesError";
}

/** Resolves to the recovery codes, or throws a `LostRecoveryCodesError`. */
export async function enableMfa(request: { password: string; mfa_challenge: string; mfa_token: string }) {
  try {
    const { recovery_codes } = await unwrap(accountsClient().enableMfa(request));
    await cacheMfa(true);
    return recovery_codes;
  } catch (error) {
    // A refusal may be about the token, which an unanswered attempt has used up.
    if (isRefusal(error) && accountQuery.read(ME)?.properties.mfa) throw error;
    const status = await mfaStatusQuery.fetch().catch(() => undefined);
    if (!status?.enabled) throw error;
    await cacheMfa(true);
    throw new LostRecoveryCodesError();
  }
}

export async function disableMfa(password: string): Promise<void> {
  await unwrap(accountsClient().disableMfa({ password }));
  await cacheMfa(false);
}
