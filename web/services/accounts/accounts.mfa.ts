import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { accountQuery } from "./accounts.get";
import { accountsClient, ME } from "./accounts.instance";
import { accountsKeys } from "./accounts.keys";
import type { MfaStatus } from "./accounts.types";

// These writes are plain functions, since a mutation would keep the password and the recovery codes in its cache.

export const mfaStatusQuery = createEntityQuery<MfaStatus, void>({
  getKey: () => accountsKeys.getMfa(ME),
  fetch: () => unwrap(accountsClient().getMfa()),
});

const cacheMfa = (mfa: boolean) =>
  accountQuery.update(ME, (account) => ({ ...account, properties: { ...account.properties, mfa } }));

/** Resolves to the recovery codes. */
export async function enableMfa(request: { password: string; mfa_challenge: string; mfa_token: string }) {
  const { recovery_codes } = await unwrap(accountsClient().enableMfa(request));
  await cacheMfa(true);
  return recovery_codes;
}

export async function disableMfa(password: string): Promise<void> {
  await unwrap(accountsClient().disableMfa({ password }));
  await cacheMfa(false);
}
