/*
 * Defines the help desk's two APIs over one service, and the checks on what an agent may do. Both
 * turn a token into an account; `fernholtApi` then also demands an agent, while
 * `fernholtAccountApi` stops at the account. The checks look only at the first entry of `roles`.
 */
import type { FernholtAgent } from "@/services/fernholt/help-desk.types";
import type { Backend } from "../core/backend";
import { createApi } from "../core/endpoint";
import type { Service } from "../core/service";
import { forbidden, ServiceError } from "../core/service-error";
import { authenticateAccount } from "./authenticate";

/** This service's names for the error types that all services share. */
const ERROR_TYPES: Record<string, string> = { not_found: "notFound", authorization: "forbidden" };

export interface HelpDeskCaller {
  agent: FernholtAgent;
}

/**
 * Agents and accounts are joined by id. A bad token fails as "authRequired" with 401; a good one
 * whose account has no agent fails as "auth" with 403.
 */
export function authenticateHelpDeskAgent(backend: Backend, token: string): HelpDeskCaller {
  const { account } = authenticateAccount(backend, token, "authRequired");
  const agent = backend.workspace.helpDesk.records.agents.find(({ ID }) => ID === account.account_id);
  if (!agent) throw new ServiceError("auth", "Agent not found", { status: 403 });
  return { agent };
}

const fernholtService: Service = {
  basePath: "/services/fernholt",
  // Types outside the table pass unchanged, so "authRequired" stays as it is.
  describeError: ({ type, message, data }) => ({ error: { type: ERROR_TYPES[type] ?? type, message, details: data } }),
};

/** The help desk. Handlers get the calling `agent`. */
export const fernholtApi = createApi(fernholtService, authenticateHelpDeskAgent);
/** For what an account without tickets needs as well. */
export const fernholtAccountApi = createApi(fernholtService, (backend, token) =>
  authenticateAccount(backend, token, "authRequired"),
);

/**
 * The order of roles matters: "viewer" followed by "owner" can't edit.
 */
export const canEdit = ({ agent }: HelpDeskCaller): boolean => agent.roles[0] !== "viewer";

export function requireEditor(caller: HelpDeskCaller): void {
  if (!canEdit(caller)) throw forbidden("Viewers can't change anything");
}

export const isHelpDeskAdmin = ({ roles }: HelpDeskCaller["agent"]): boolean => roles[0] === "owner";

export function requireHelpDeskAdmin({ agent }: HelpDeskCaller): void {
  if (!isHelpDeskAdmin(agent)) throw forbidden("Only admins may do this");
}
