/*
 * Serves the help desk's agents and keeps their teams and accounts in step with them. Creation
 * starts from the account, which gives the agent its ID, name and e-mail. Updates go the other
 * way: the agent changes first, and teams and account then follow from its new values. Deletion
 * takes the agent out of the teams and report recipients and resets the account's role, but does
 * not delete the account here.
 */
import { z } from "zod";
import { Product } from "@/services/accounts/products/products";
import { getAccountRole } from "@/services/fernholt/agents/agent-account-role";
import { FernholtAgentRole } from "@/services/fernholt/fernholt-api.types";
import type { FernholtAgent } from "@/services/fernholt/help-desk.types";
import { wire } from "../../../core/endpoint";
import { anyObject, emailAddress, strings } from "../../../core/schemas";
import type { Workspace } from "../../../core/workspace";
import { fernholtApi, requireHelpDeskAdmin } from "../../../services/fernholt";
import { ensureAccount, setRole } from "../../accounts/accounts";
import { removeFormerRecipients } from "../../reports/exports/recipients";
import { withAttachments } from "../attachments/transactions";
import { richTextSchema } from "../tickets/rich-text-schema";
import { syncTeamsWithAgent } from "./membership";
import { createEndpoint, deleteEndpoint, readEndpoints } from "./record-endpoints";
import { findRecord, updateRecord } from "./records";

/**
 * All fields are optional for PATCH, and creation makes email and roles required. Roles, when
 * sent, must name at least one, and unknown keys are refused.
 */
const agentFields = z
  .strictObject({
    name: z.string(),
    email: emailAddress,
    avatar: z.string(),
    roles: z.array(z.enum(FernholtAgentRole)).min(1),
    teamIDs: strings,
    autoassignment: z.boolean(),
    autoassignmentTeamIDs: strings,
    emailNotificationsActive: z.boolean(),
    signature: z.object({ text: z.string(), richTextObj: richTextSchema }).partial().nullable(),
    settings: anyObject,
    flags: anyObject,
    transactionID: z.string().nullable(),
  })
  .partial();

const findAccountOf = ({ accounts }: Workspace, { ID }: FernholtAgent) =>
  accounts.find(({ account_id }) => account_id === ID);

/** An agent shares name, avatar and role with their account. */
function updateAccount(workspace: Workspace, agent: FernholtAgent): void {
  const account = findAccountOf(workspace, agent);
  if (!account) return;
  // Spreads the old properties first, so that only the avatar is replaced among them.
  Object.assign(account, { name: agent.name, properties: { ...account.properties, avatar_url: agent.avatar } });
  setRole(workspace, account, Product.Fernholt, getAccountRole(agent));
}

export const endpoints = [
  ...readEndpoints("agents"),

  createEndpoint("agents", {
    body: agentFields.omit({ transactionID: true }).required({ email: true, roles: true }),
    // The account's values come after the body and win over what was sent. Without teamIDs the
    // agent joins the license's default team, while an empty list that was sent stays empty.
    create({ backend, workspace, body }) {
      const account = ensureAccount(workspace, body.email, body.name);
      setRole(workspace, account, Product.Fernholt, getAccountRole(body));
      const { account_id, name, email } = account;
      const { ID: licenseID, defaultTeamID } = workspace.helpDesk.license;
      const { teamIDs = [defaultTeamID] } = body;
      syncTeamsWithAgent(backend, { ID: account_id, teamIDs });
      return { ...body, teamIDs, ID: account_id, accountID: account_id, name, email, licenseID };
    },
  }),

  fernholtApi.patch("/v1/agents/:id", {
    body: agentFields,
    response: wire<FernholtAgent>(),
    handle({ backend, params, body: { transactionID, ...body }, ...request }) {
      const agent = findRecord(request, "agents", params.id);
      // Agents may patch their own record, but roles and teams take an admin even there. An empty
      // teamIDs list is truthy and so needs one too.
      if (agent !== request.agent || body.roles || body.teamIDs) requireHelpDeskAdmin(request);
      // The stored attachments come first, so any that withAttachments returns replace them. A
      // null signature skips this step and is passed on as null with the body.
      const signature = body.signature && {
        attachments: agent.signature?.attachments,
        ...withAttachments(backend, { ...body.signature, transactionID }),
      };
      updateRecord(backend, "agents", agent, signature ? { ...body, signature } : body);
      // Must follow the update, because the teams and the account are brought in line with the
      // agent's new values.
      syncTeamsWithAgent(backend, agent);
      updateAccount(request.workspace, agent);
      return agent;
    },
  }),

  deleteEndpoint("agents", {
    onDelete(workspace, agent, { backend }) {
      // Passes a copy without teams, so the sync sees an agent who belongs to none.
      syncTeamsWithAgent(backend, { ...agent, teamIDs: [] });
      removeFormerRecipients(workspace);
      const account = findAccountOf(workspace, agent);
      if (account) setRole(workspace, account, Product.Fernholt);
    },
  }),
];
