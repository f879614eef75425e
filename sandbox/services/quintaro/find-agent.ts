/*
 * Turns a signed-in account into the agent that acts for it, or refuses with a 403. A missing, a
 * suspended and an unapproved agent all get the same answer.
 */
import type { Account } from "@/services/accounts/accounts.types";
import type { ConfigurationAgent } from "@/services/configuration/configuration.types";
import { ServiceError } from "../../service-error";
import type { State } from "../../workspace/state";

/** The chat agent behind an account; not every teammate has chats. */
export function findAgent({ workspace }: State, { account_id }: Account): ConfigurationAgent {
  // Matched by account id, not by the agent's own id.
  const agent = workspace.agents.find((candidate) => candidate.account_id === account_id);
  if (agent && !agent.suspended && !agent.awaiting_approval) return agent;
  throw new ServiceError("authorization", "The account has no access to chats", { status: 403 });
}
