/*
 * Serves the teams and carries each change over to what depends on them. Creating and updating
 * first copy the membership to the agents and then store the team. Deleting hands agents, forms,
 * workflow steps, fields and tickets to the default team, while the team's own canned responses
 * and tags go with it.
 */
import { randomUUID } from "node:crypto";
import { isEqual } from "es-toolkit";
import { z } from "zod";
import type { TicketingTeam } from "@/services/fernholt/help-desk.types";
import { wire } from "../../../core/endpoint";
import { strings } from "../../../core/schemas";
import { conflict } from "../../../core/service-error";
import { fernholtApi, requireHelpDeskAdmin } from "../../../services/fernholt";
import { changeSteps } from "../../workflows/outdated-skills";
import { toAuthor, updateTicket } from "../tickets/tickets";
import { syncAgentsWithTeam, syncTeamsWithAgent } from "./membership";
import { createEndpoint, deleteEndpoint, readEndpoints, updateEndpoint } from "./record-endpoints";
import { deleteRecord, findRecord, updateRecord } from "./records";
import { releaseTag } from "./tags.endpoints";

const teamFields = z
  .strictObject({
    name: z.string(),
    agentIDs: strings,
    autoassignmentAgentIDs: strings,
    replyAddressID: z.string().nullable(),
    replyName: z.string().nullable(),
    settings: z.record(z.string(), z.boolean()),
  })
  .partial();

export const endpoints = [
  ...readEndpoints("teams"),
  createEndpoint("teams", {
    body: teamFields.required({ name: true }),
    create({ backend, body }) {
      // The ID is made here, since the agents get it before the team is stored. The body comes
      // last, so that it replaces the empty defaults.
      const team = { ID: randomUUID(), agentIDs: [], autoassignmentAgentIDs: [], settings: {}, ...body };
      syncAgentsWithTeam(backend, team);
      return team;
    },
  }),
  updateEndpoint("teams", {
    body: teamFields,
    getChanges({ backend, body }, team) {
      // The stored team fills in what the body leaves out; otherwise a mere change of name would
      // have no member lists to compare with.
      syncAgentsWithTeam(backend, { ...team, ...body });
      return body;
    },
  }),
  deleteEndpoint("teams", {
    // The default team must survive, because it is the heir in `onDelete`.
    check({ workspace: { helpDesk } }, { ID }) {
      if (ID === helpDesk.license.defaultTeamID) throw conflict("The default team can't be deleted");
      if (helpDesk.records.mailboxes.some(({ teamID }) => teamID === ID))
        throw conflict("The team has forwarding addresses");
    },
    onDelete(workspace, { ID }, { backend, agent, ...request }) {
      const { helpDesk, contactForms } = workspace;
      const { agents, cannedResponses, customFields, tags } = helpDesk.records;
      // The heir is still found, as `check` has refused to delete the default team. Agents with no
      // other team first get both teams, [ID, heir.ID], and the heir's member list is synced; the
      // old ID goes in the last step.
      const heir = findRecord({ ...request, agent }, "teams", helpDesk.license.defaultTeamID);
      // Without any team, an agent could answer nobody.
      for (const member of agents.filter(({ teamIDs }) => isEqual(teamIDs, [ID])))
        syncTeamsWithAgent(backend, updateRecord(backend, "agents", member, { teamIDs: [ID, heir.ID] }));
      for (const form of contactForms) if (form.teamID === ID) form.teamID = heir.ID;
      changeSteps(workspace, ({ assignment }) => {
        if (assignment?.team?.ID === ID) assignment.team = { ID: heir.ID };
      });
      // Without any team, a field would be everybody's.
      for (const field of customFields.filter(({ teamIDs }) => teamIDs.includes(ID))) {
        // A field of teams A and B keeps B when A is deleted; a field of A alone moves to the
        // heir.
        const others = field.teamIDs.filter((id) => id !== ID);
        updateRecord(backend, "customFields", field, { teamIDs: others.length > 0 ? others : [heir.ID] });
      }
      // `filter` gives a separate array, so deleting from the stored list doesn't make the loop
      // skip entries.
      for (const response of cannedResponses.filter(({ teamID }) => teamID === ID))
        deleteRecord(backend, "cannedResponses", response);
      for (const tag of tags.filter(({ teamID }) => teamID === ID)) {
        releaseTag(workspace, tag);
        deleteRecord(backend, "tags", tag);
      }
      for (const ticket of helpDesk.tickets.values()) {
        if (ticket.assignment.team.ID !== ID) continue;
        // A new object is passed as the change, so the ticket's current assignment isn't altered
        // before `updateTicket` runs.
        const assignment = { ...ticket.assignment, team: { ID: heir.ID, name: heir.name } };
        updateTicket(backend, ticket, { changes: { assignment, teamIDs: [heir.ID] }, author: toAuthor(agent) });
      }
      // Empty lists take the ID off every agent that still has it. It comes after the tickets have
      // moved, because agents whose list gets shorter have their tickets released.
      syncAgentsWithTeam(backend, { ID, agentIDs: [], autoassignmentAgentIDs: [] });
    },
  }),

  // Changes several teams, or none if one of them is unknown.
  fernholtApi.patch("/v1/teams", {
    authorize: requireHelpDeskAdmin,
    body: z.object({ ids: strings, fields: teamFields }),
    response: wire<TicketingTeam[]>(),
    handle({ backend, body, ...request }) {
      // All IDs are looked up before the first change, so that an unknown one throws while nothing
      // has been altered.
      const teams = body.ids.map((id) => findRecord(request, "teams", id));
      for (const team of teams) syncAgentsWithTeam(backend, { ...team, ...body.fields });
      return teams.map((team) => updateRecord(backend, "teams", team, body.fields));
    },
  }),
];
