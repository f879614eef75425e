/*
 * Finds out who is calling: the bearer token leads to an account, and the account to the agent
 * whose ID equals its account_id. A token without an account gives 401, an account without an
 * agent 403. requireEditor goes through requireAgent, so a handler needs only one of the two.
 */
import type { FernholtAgent } from "@/services/fernholt/help-desk.types";
import type { Backend } from "../../backend";
import { ServiceError } from "../../service-error";
import { findAccountOfToken, getBearerToken, type SandboxContext } from "../service";

/** The help-desk agent behind a token. */
export function findAgentOfToken(backend: Backend, token: string): FernholtAgent {
  const account = findAccountOfToken(backend, token);
  if (!account) throw new ServiceError("authRequired", "The access token is unknown or expired", { status: 401 });
  const agent = backend.workspace.helpDesk.records.agents.find(({ ID }) => ID === account.account_id);
  if (!agent) throw new ServiceError("auth", "Agent not found", { status: 403 });
  return agent;
}

export const requireAgent = (backend: Backend, c: SandboxContext) => findAgentOfToken(backend, getBearerToken(c));

/** Viewers read only. */
export function requireEditor(backend: Backend, c: SandboxContext): FernholtAgent {
  const agent = requireAgent(backend, c);
  // Only the first entry of roles is compared, as elsewhere in this service.
  if (agent.roles[0] !== "viewer") return agent;
  throw new ServiceError("forbidden", "Viewers can't change anything", { status: 403 });
}
