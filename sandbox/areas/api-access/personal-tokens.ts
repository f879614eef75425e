/*
 * Creates personal tokens and recognises them in later requests. createToken returns one token in
 * two forms: one to store, with only a hash, and one for the owner, with the secret. findToken
 * hashes the secret it is given in the same way and compares the hashes, so both must use toHash.
 */
import { createHash, randomBytes } from "node:crypto";
import type { Account } from "@/services/accounts/accounts.types";
import type {
  CreatedPersonalAccessToken,
  PersonalAccessToken,
} from "@/services/accounts/personal-tokens/personal-access-tokens.types";
import { newId } from "../../core/ids";
import type { Workspace } from "../../core/workspace";

/** The token itself is known to nobody but its owner. */
export interface StoredToken extends PersonalAccessToken {
  hash: string;
}

const toHash = (secret: string) => createHash("sha256").update(secret).digest("hex");

export function createToken(
  { account_id }: Pick<Account, "account_id">,
  { name, scope }: { name: string; scope: string },
): { stored: StoredToken; created: CreatedPersonalAccessToken } {
  // The 24 random bytes become 32 characters of base64url, so a secret has 35 characters with its
  // prefix.
  const secret = `eu:${randomBytes(24).toString("base64url")}`;
  const token = { personal_token_id: newId(), name, account_id, created_at: new Date().toISOString(), scope };
  return { stored: { ...token, hash: toHash(secret) }, created: { ...token, personal_token: secret } };
}

/** Finds the token of Basic authentication, whose user name is the owner's account id or e-mail address. */
export function findToken({ accounts, personalTokens }: Workspace, authorization = ""): StoredToken | undefined {
  const encoded = authorization.match(/^Basic ([\w+/=]+)$/)?.[1];
  if (!encoded) return undefined;
  // Only the first colon separates the user name, because the secret contains one itself:
  // "ada:eu:abc" gives "ada" and "eu:abc".
  const [userName = "", ...rest] = Buffer.from(encoded, "base64").toString().split(":");
  const hash = toHash(rest.join(":"));
  // Account ids must match exactly, while e-mail addresses ignore case.
  const isOwner = ({ account_id, email }: Account) =>
    account_id === userName || email.toLowerCase() === userName.toLowerCase();
  const owner = accounts.find(isOwner);
  // The token must belong to the named account, so a correct secret under another user's name
  // finds nothing.
  return owner && personalTokens.find((token) => token.account_id === owner.account_id && token.hash === hash);
}
