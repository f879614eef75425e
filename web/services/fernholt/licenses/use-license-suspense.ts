import { fernholtAgentQuery, ME } from "../agents/agents.get";
import type { FernholtLicense } from "../help-desk.types";
import { licenseQuery } from "./licenses.get";

/** The help desk's record of the signed-in agent's business. */
export function useLicenseSuspense(): FernholtLicense {
  const { data: agent } = fernholtAgentQuery.useSuspenseQuery(ME);
  return licenseQuery.useSuspenseQuery(String(agent.licenseID)).data;
}
