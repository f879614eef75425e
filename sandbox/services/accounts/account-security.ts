/*
 * Adds the routes that set a password and turn the second factor on or off. Turning it on takes
 * two calls: the first hands out a token and a new secret, the second brings back the token, a
 * code for the secret and the password. Password hashes and the `mfa` mark are kept in the
 * workspace, while unconfirmed secrets live in a map inside `defineAccountSecurity`.
 */
import { scryptSync, timingSafeEqual } from "node:crypto";
import type { Account } from "@/services/accounts/accounts.types";
import { SsoApiErrorType } from "@/services/accounts/sso-api.error";
import type { Backend } from "../../backend";
import { getText } from "../../fields";
import { ServiceError } from "../../service-error";
import { newId } from "../../workspace/ids";
import { answer, readJson, type SandboxContext, type Service } from "../service";
import { createSecret, isCode } from "./one-time-codes";

const MIN_PASSWORD_LENGTH = 8;
const RECOVERY_CODES = 8;

/**
 * Takes the default status of `ServiceError`, 400, whereas a field refused by `getText` gives 422.
 */
const refuse = (message: string) => new ServiceError(SsoApiErrorType.InvalidRequest, message);
/**
 * The account's id is the salt, so the same password gives different hashes in two accounts.
 * `timingSafeEqual` throws on unequal lengths, so a new length here would break the check of
 * hashes already stored.
 */
const hash = (password: string, accountId: string) => scryptSync(password, accountId, 32);

interface Options {
  requireCaller: (c: SandboxContext) => Account;
  findAccount: (c: SandboxContext) => Account;
}

/** Passwords and second factors. Signing in asks for neither, so an account has no password until it sets one. */
export function defineAccountSecurity(
  service: Service,
  backend: Backend,
  { requireCaller, findAccount }: Options,
): void {
  // Secrets by `mfa_token`, from the first call until a right code arrives. After a wrong code the
  // entry stays, so the user can try again with the same token.
  const secretsUnderWay = new Map<string, string>();

  // Passes when the account has no stored password, but the routes still require the field itself,
  // through `getText`.
  function checkPassword({ account_id }: Account, password: string): void {
    const known = backend.workspace.passwords.get(account_id);
    if (known && !timingSafeEqual(known, hash(password, account_id))) throw refuse("Wrong password provided.");
  }

  service.get("/accounts/:id/password/resettable", (c) => {
    const account = findAccount(c);
    return answer(c, { resettable: account.properties.active ?? false });
  });
  service.post("/accounts/:id/password/reset", async (c) => {
    const { account_id } = findAccount(c);
    const password = getText(await readJson(c), "password");
    if (password.length < MIN_PASSWORD_LENGTH) {
      throw refuse(`The password needs at least ${MIN_PASSWORD_LENGTH} characters`);
    }
    backend.workspace.passwords.set(account_id, hash(password, account_id));
    return answer(c);
  });

  service.get("/accounts/me/mfa", (c) => {
    const { account_id, properties } = requireCaller(c);
    const external_identity = backend.workspace.externalIdentities.has(account_id);
    return answer(c, { enabled: properties.mfa ?? false, external_identity });
  });
  service.post("/accounts/me/mfa/token", (c) => {
    const { email } = requireCaller(c);
    const [mfa_token, secret] = [newId(), createSecret()];
    secretsUnderWay.set(mfa_token, secret);
    const query = new URLSearchParams({ secret, issuer: "Ruxo App" });
    return answer(c, { mfa_token, mfa_data: { url: `otpauth://totp/${encodeURIComponent(email)}?${query}`, secret } });
  });
  service.put("/accounts/me/mfa", async (c) => {
    const account = requireCaller(c);
    const body = await readJson(c);
    checkPassword(account, getText(body, "password"));
    const token = getText(body, "mfa_token");
    const secret = secretsUnderWay.get(token);
    // An unknown or used token gets the same answer as a wrong code.
    if (!secret || !isCode(secret, getText(body, "mfa_challenge"))) throw refuse("Wrong verification code.");
    secretsUnderWay.delete(token);
    account.properties.mfa = true;
    return answer(c, { recovery_codes: Array.from({ length: RECOVERY_CODES }, newId) });
  });
  service.delete("/accounts/me/mfa", async (c) => {
    const account = requireCaller(c);
    checkPassword(account, getText(await readJson(c), "password"));
    account.properties.mfa = false;
    return answer(c);
  });
}
