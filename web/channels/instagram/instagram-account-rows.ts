/*
 * Turns an account and the list of Instagram errors into a table row, whose status follows from
 * whether a known problem concerns that account.
 */
import {
  type InstagramAccount,
  type InstagramAccountError,
  InstagramErrorCode,
} from "@/services/instagram/instagram.types";

const PROBLEMS: Partial<Record<string, string>> = {
  [InstagramErrorCode.InvalidCredentials]: "Instagram has ended the connection.",
  [InstagramErrorCode.AccountActionRequired]: "The account is restricted. Take action in Instagram first.",
  [InstagramErrorCode.MissingPermissions]: "Some permissions are missing.",
  [InstagramErrorCode.AccountNotProfessional]: "Switch to a professional account in Instagram first.",
};

export interface InstagramAccountRow {
  accountId: string;
  username: string;
  name: string;
  imageUrl: string;
  status: "Connected" | "NeedsReconnect";
  /** Why it needs to be reconnected. */
  problem?: string;
}

export function toInstagramAccountRow(
  { id, username, name, profile_pic }: InstagramAccount,
  errors: InstagramAccountError[],
): InstagramAccountRow {
  // The first match wins. Errors of other accounts and codes without a text become undefined and
  // are skipped: [undefined, "Some permissions are missing."] gives the second entry, so the row
  // needs to be reconnected.
  const problem = errors
    .map(({ code, meta }) => (meta.ig_account_id === id ? PROBLEMS[code] : undefined))
    .find(Boolean);
  const status = problem ? "NeedsReconnect" : "Connected";
  return { accountId: id, username, name, imageUrl: profile_pic, status, problem };
}
