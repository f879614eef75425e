import { unwrap } from "@/foundation/http/api-client";
import { createListQuery } from "@/foundation/query/resource";
import type { AccountRole } from "../../accounts/account-roles";
import type { ConfigurationAgent } from "../configuration.types";
import { agentQuery, DEFAULT_AGENT_FIELDS } from "./agents.get";
import { agentsClient } from "./agents.instance";
import { agentsKeys } from "./agents.keys";

export const agentsQuery = createListQuery({
  key: agentsKeys.list,
  fetch: () => unwrap(agentsClient().list({ fields: DEFAULT_AGENT_FIELDS })),
  getId: (agent) => agent.id,
  setEntity: agentQuery.set,
  freshness: "pushed",
});

/**
 * The people who have asked to join, by account id, with the role in chats that they get if it is approved as it is. The
 * organization lists their accounts, but they aren't teammates yet.
 */
export const getRequestedRoles = (agents: readonly ConfigurationAgent[]): Map<string, AccountRole> =>
  new Map(agents.filter((agent) => agent.awaiting_approval).map(({ account_id, role }) => [account_id, role]));
