import { randomUUID } from "node:crypto";
import { config } from "@/foundation/config/sandbox.json";
import type { AreaState, Workspace } from "../../../core/workspace";

export interface FacebookPage {
  id: string;
  name: string;
}

interface Grant {
  token: string;
  pageIds: string[];
}

/** The business's one Facebook user, who is logged in on every device. */
interface MetaData {
  meta: {
    /** What the user has allowed, by Meta app id. */
    grants: Map<string, Grant>;
    /** The unused codes with which a WhatsApp sign-up ended. */
    signupCodes: Set<string>;
  };
}

declare module "../../../core/workspace" {
  interface Workspace extends MetaData {}
}

export const MESSENGER_APP_ID = config.omnichannels.facebookMessengerMetaAppId;
export const BUSINESS_ACCOUNT_ID = "520118764";
/** Another business has connected this page. */
export const TAKEN_PAGE = { id: "104233873", name: "Plant Swap Club" };

/** The pages that the user manages, the business's main one first. */
export const listFacebookPages = ({ organization: { name } }: Workspace): FacebookPage[] => [
  { id: "104233871", name },
  { id: "104233872", name: `${name} Outlet` },
  TAKEN_PAGE,
];

export function grantAccess({ meta }: Workspace, appId: string, pageIds: string[]): Grant {
  const grant = { token: randomUUID(), pageIds };
  meta.grants.set(appId, grant);
  return grant;
}

/** The pages that an access token may manage; undefined for an unknown token. */
export function findGrantedPages(workspace: Workspace, token: string) {
  const grant = [...workspace.meta.grants.values()].find((candidate) => candidate.token === token);
  return grant && listFacebookPages(workspace).filter(({ id }) => grant.pageIds.includes(id));
}

export const state: AreaState<MetaData> = {
  createSample: () => ({ meta: { grants: new Map(), signupCodes: new Set() } }),
};
