import { fernholtAgentQuery, ME } from "../agents/agents.get";
import type { FernholtLicense } from "../help-desk.types";
import { licenseQuery } from "./licenses.get";

/** The help desk's record of the signed-in agent's business; undefined while it is loading or has failed. */
export function useLicense(): FernholtLicense | undefined {
  const licenseID = fernholtAgentQuery.useQuery(ME).data?.licenseID;
  return licenseQuery.useQuery(String(licenseID), { enabled: licenseID !== undefined }).data;
}
