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

declare module "../../../core/workspace" {
  interface Workspace extends InstagramData {}
}

export const MAIN_ACCOUNT = { id: "178414001", username: "birchandbloom", name: "Birch & Bloom", profile_pic: "" };

/** The professional accounts that the business has at Instagram. */
export const INSTAGRAM_ACCOUNTS: InstagramAccount[] = [
  MAIN_ACCOUNT,
  { id: "178414002", username: "birchandbloom.studio", name: "Birch & Bloom Studio", profile_pic: "" },
];

export function removeAccount(workspace: Workspace, id: string): void {
  const { instagram } = workspace;
  instagram.accounts = instagram.accounts.filter((account) => account.id !== id);
  instagram.errors = instagram.errors.filter(({ meta }) => meta.ig_account_id !== id);
  publishChannelState(workspace, "instagram", instagram.accounts.length > 0);
}

/** Connects the account, or mends its connection. */
export function connectAccount(workspace: Workspace, account: InstagramAccount): void {
  removeAccount(workspace, account.id);
  workspace.instagram.accounts.push(account);
  publishChannelState(workspace, "instagram", true);
}

export const connectSampleInstagram = (workspace: Workspace) => connectAccount(workspace, MAIN_ACCOUNT);

export const state: AreaState<InstagramData> = {
  createSample: () => ({ instagram: { accounts: [], errors: [], consents: new Map() } }),
  populate(workspace) {
    if (!workspace.options.isNew && workspace.options.movedHoursAgo === undefined) connectSampleInstagram(workspace);
  },
};
