/*
 * Gives the application one shared client for the licenses endpoint. Its methods hand back the
 * client's raw result, which the queries and mutations pass through `unwrap` to get the data or a
 * thrown error.
 */
import { singleton } from "@/foundation/config/singleton";
import { pathSegment } from "@/foundation/http/join-url";
import { createFernholtClient } from "../create-fernholt-client";
import type { FernholtLicense } from "../help-desk.types";

export interface LicenseChanges {
  defaultTeamID?: string;
  /** Merged into the stored settings key by key. */
  settings?: Partial<FernholtLicense["settings"]>;
}

export const licensesClient = singleton(() => {
  const client = createFernholtClient("licenses");
  return {
    list: () => client.get<FernholtLicense[]>(""),
    get: (id: string) => client.get<FernholtLicense>(pathSegment(id)),
    update: (id: string, json: LicenseChanges) => client.patch<FernholtLicense>(pathSegment(id), { json }),
    // A repeated request could send the same e-mail twice, hence `dontRetry`.
    sendForwardingInstructions: (id: string, json: { email: string }) =>
      client.put<unknown>(`${pathSegment(id)}/forwardingInstructions`, { json, dontRetry: true }),
  };
});
