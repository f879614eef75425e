/*
 * Keeps a workspace's connected Instagram accounts, their errors and its open consents. Changes to
 * the list go through `connectAccount` and `removeAccount`, which also publish whether the channel
 * is on. The accounts on offer are worked out from the organization's name at each call, and one
 * is stored only when it is connected.
 */
import { deburr } from "es-toolkit";
import type {
  InstagramAccount,
  InstagramAccountError,
  InstagramConnectRequest,
} from "@/services/instagram/instagram.types";
import type { AreaState, Workspace } from "../../../core/workspace";
import { publishChannelState } from "../channel-properties";

interface InstagramData {
  instagram: {
    accounts: InstagramAccount[];
    errors: InstagramAccountError[];
    /** The consent pages that have been asked for and not yet answered, by their `state`. */
    consents: Map<string, InstagramConnectRequest>;
  };
}

/**
 * Adds `instagram` to the shared type, so that code which is handed a workspace can reach this
 * data with its types.
 */
declare module "../../../core/workspace" {
  interface Workspace extends InstagramData {}
}

export const MAIN_ACCOUNT_ID = "178414001";

/** The professional accounts that the business has at Instagram. */
export function listInstagramAccounts({ organization: { name } }: Workspace): InstagramAccount[] {
  // "Café & Co" becomes "cafeandco". Accents are stripped first, because `\W` would otherwise
  // delete the accented letters altogether.
  const username = deburr(name).toLowerCase().replace("&", "and").replace(/\W/g, "");
  return [
    { id: MAIN_ACCOUNT_ID, username, name, profile_pic: "" },
    { id: "178414002", username: `${username}.studio`, name: `${name} Studio`, profile_pic: "" },
  ];
}

export function removeAccount(workspace: Workspace, id: string): void {
  const { instagram } = workspace;
  instagram.accounts = instagram.accounts.filter((account) => account.id !== id);
  // The account's errors go with it, so connecting it again starts without them.
  instagram.errors = instagram.errors.filter(({ meta }) => meta.ig_account_id !== id);
  publishChannelState(workspace, "instagram", instagram.accounts.length > 0);
}

/** Connects the account, or mends its connection. */
export function connectAccount(workspace: Workspace, account: InstagramAccount): void {
  // Removing the account first keeps a single entry for each id when it is reconnected.
  removeAccount(workspace, account.id);
  workspace.instagram.accounts.push(account);
  publishChannelState(workspace, "instagram", true);
}

export function connectSampleInstagram(workspace: Workspace): void {
  const [main] = listInstagramAccounts(workspace);
  if (main) connectAccount(workspace, main);
}

export const state: AreaState<InstagramData> = {
  createSample: () => ({ instagram: { accounts: [], errors: [], consents: new Map() } }),
  populate(workspace) {
    // A new workspace starts without an account, and so does one that has `movedHoursAgo` set,
    // even to 0.
    if (!workspace.options.isNew && workspace.options.movedHoursAgo === undefined) connectSampleInstagram(workspace);
  },
};
