/*
 * Defines the help desk's share of the sandbox's state and how it is made. Data belongs to the
 * workspace, while the emitter and the open connections belong to the running backend. The sample
 * is created first, and populate then either strips it for a new business or adds tickets to it.
 */
import { createEmitter, type Emitter } from "@/foundation/events/emitter";
import type { AreaState, Workspace } from "../../core/workspace";
import { createAccounts } from "../team/sample";
import type { HelpDesk, HelpDeskEvents } from "./help-desk.types";
import type { HelpDeskConnection } from "./help-desk-socket";
import { createHelpDesk } from "./sample";
import { addTickets } from "./sample-tickets/add-tickets";
import type { PushTarget } from "./web-push/web-push";

interface HelpDeskData {
  helpDesk: HelpDesk;
  /** The keys of subscribed browsers, by subscription id. They are secret, so not part of the agent's record. */
  webPushTargets: Map<string, PushTarget>;
}

interface HelpDeskLive {
  /** Changes that the help desk's socket turns into pushes. */
  helpDeskEvents: Emitter<HelpDeskEvents>;
  /** The open sockets, by the connection id that HTTP requests name. */
  helpDeskConnections: Map<string, HelpDeskConnection>;
}

/**
 * Merges the fields into the shared interface, so that core code needs no import from this area to
 * have them typed.
 */
declare module "../../core/workspace" {
  interface Workspace extends HelpDeskData {}
}

declare module "../../core/backend" {
  interface Backend extends HelpDeskLive {}
}

/**
 * Relies on agents having the ID of their account. The first team survives and takes in the
 * remaining accounts; the lists of tags, views, rules and the like are emptied.
 */
function keepOnlyOwner({ helpDesk: { records, license }, accounts }: Workspace): void {
  const accountIds = accounts.map(({ account_id }) => account_id);
  const [team] = records.teams;
  Object.assign(license, { flags: {}, settings: { ...license.settings, defaultMailboxDescription: "" } });
  Object.assign(records, {
    agents: records.agents
      .filter(({ ID }) => accountIds.includes(ID))
      .map((agent) => ({ ...agent, teamIDs: [team?.ID] })),
    teams: team ? [{ ...team, agentIDs: accountIds, autoassignmentAgentIDs: [], replyName: null }] : [],
    tags: [],
    views: [],
    cannedResponses: [],
    customFields: [],
    rules: [],
  });
}

export const state: AreaState<HelpDeskData, HelpDeskLive> = {
  createSample: () => ({ helpDesk: createHelpDesk(createAccounts()), webPushTargets: new Map() }),
  populate(workspace) {
    if (workspace.options.isNew) keepOnlyOwner(workspace);
    else addTickets(workspace, workspace.options.tickets);
  },
  createLive: () => ({ helpDeskEvents: createEmitter(), helpDeskConnections: new Map() }),
};
