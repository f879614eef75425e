/*
 * Handles passwords and the set-up of one-time codes for accounts. Enabling the codes takes two
 * calls: POST hands out a secret under a token, and PUT turns the feature on once a code made from
 * that secret proves that the app has it. Password hashes and pending secrets live in the
 * workspace, while the account only records whether the feature is on.
 */
import { scryptSync, timingSafeEqual } from "node:crypto";
import { z } from "zod";
import type { Account, MfaStatus, TotpToken } from "@/services/accounts/accounts.types";
import { SsoApiErrorType } from "@/services/accounts/sso-api.error";
import { wire } from "../../core/endpoint";
import { newId } from "../../core/ids";
import { ServiceError } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { accountsApi } from "../../services/accounts";
import { findAccount, findEditableAccount } from "./find-account";
import { createSecret, isCode } from "./one-time-codes";
import { endSessions } from "./teammate-changes";

const MIN_PASSWORD_LENGTH = 8;
const RECOVERY_CODES = 8;

const refuse = (message: string) => new ServiceError(SsoApiErrorType.InvalidRequest, message);
/**
 * The account's id serves as the salt, so the same password hashes differently for two accounts.
 * The length is fixed at 32 bytes because `timingSafeEqual` throws on buffers of unequal length.
 */
const hash = (password: string, accountId: string) => scryptSync(password, accountId, 32);

/** Signing in needs no password here, so an account has none until it sets one. */
function checkPassword({ passwords }: Workspace, { account_id }: Account, password: string): void {
  const known = passwords.get(account_id);
  if (known && !timingSafeEqual(known, hash(password, account_id))) throw refuse("Wrong password provided.");
}

export const endpoints = [
  accountsApi.get("/accounts/:id/password/resettable", {
    response: wire<{ resettable: boolean }>(),
    handle: (request) => ({ resettable: findAccount(request).properties.active ?? false }),
  }),

  accountsApi.post("/accounts/:id/password/reset", {
    body: z.object({ password: z.string() }),
    handle(request) {
      // Comes first, so that a caller who may not change this account is refused before the
      // password is looked at.
      const { account_id } = findEditableAccount(request);
      const { password } = request.body;
      if (password.length < MIN_PASSWORD_LENGTH) {
        throw refuse(`The password needs at least ${MIN_PASSWORD_LENGTH} characters`);
      }
      request.workspace.passwords.set(account_id, hash(password, account_id));
      // Runs only after the new hash is stored; a password that is too short leaves the sessions
      // alone.
      endSessions(request.backend, account_id);
    },
  }),

  accountsApi.get("/accounts/me/mfa", {
    response: wire<MfaStatus>(),
    handle: ({ workspace, account }) => ({
      enabled: account.properties.mfa ?? false,
      external_identity: workspace.externalIdentities.has(account.account_id),
    }),
  }),

  accountsApi.post("/accounts/me/mfa/token", {
    response: wire<TotpToken>(),
    handle({ workspace, account }) {
      const [mfa_token, secret] = [newId(), createSecret()];
      // The secret waits here and the account stays unchanged until PUT confirms it.
      workspace.pendingMfaSecrets.set(mfa_token, secret);
      const query = new URLSearchParams({ secret, issuer: "Ruxo App" });
      return { mfa_token, mfa_data: { url: `otpauth://totp/${encodeURIComponent(account.email)}?${query}`, secret } };
    },
  }),

  accountsApi.put("/accounts/me/mfa", {
    body: z.object({ password: z.string(), mfa_token: z.string(), mfa_challenge: z.string() }),
    response: wire<{ recovery_codes: string[] }>(),
    handle({ workspace, account, body }) {
      checkPassword(workspace, account, body.password);
      const secret = workspace.pendingMfaSecrets.get(body.mfa_token);
      // An unknown token and a wrong code give the same message. After a wrong code the secret
      // stays pending, so the user can try the next one.
      if (!secret || !isCode(secret, body.mfa_challenge)) throw refuse("Wrong verification code.");
      workspace.pendingMfaSecrets.delete(body.mfa_token);
      account.properties.mfa = true;
      // Each code is the start of a fresh secret: 12 letters from an alphabet of 32 make 12 × 5 =
      // 60 bits.
      return { recovery_codes: Array.from({ length: RECOVERY_CODES }, () => createSecret().slice(0, 12)) };
    },
  }),

  accountsApi.delete("/accounts/me/mfa", {
    body: z.object({ password: z.string() }),
    handle({ workspace, account, body }) {
      checkPassword(workspace, account, body.password);
      account.properties.mfa = false;
    },
  }),
];
