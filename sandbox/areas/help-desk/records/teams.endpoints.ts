import { z } from "zod";
import type { TicketingTeam } from "@/services/fernholt/help-desk.types";
import { wire } from "../../../core/endpoint";
import { strings } from "../../../core/schemas";
import { fernholtApi, requireHelpDeskAdmin } from "../../../services/fernholt";
import { createEndpoint, deleteEndpoint, readEndpoints, updateEndpoint } from "./record-endpoints";
import { findRecord, updateRecord } from "./records";

const teamFields = z
  .strictObject({
    name: z.string(),
    agentIDs: strings,
    autoassignmentAgentIDs: strings,
    replyAddressID: z.string().nullable(),
    replyName: z.string(),
    settings: z.record(z.string(), z.boolean()),
  })
  .partial();

export const endpoints = [
  ...readEndpoints("teams"),
  createEndpoint("teams", {
    body: teamFields.required({ name: true }),
    create: ({ body }) => ({ agentIDs: [], autoassignmentAgentIDs: [], settings: {}, ...body }),
  }),
  updateEndpoint("teams", { body: teamFields }),
  deleteEndpoint("teams"),

  // Changes several teams, or none if one of them is unknown.
  fernholtApi.patch("/v1/teams", {
    authorize: requireHelpDeskAdmin,
    body: z.object({ ids: strings, fields: teamFields }),
    response: wire<TicketingTeam[]>(),
    handle({ backend, body, ...request }) {
      const teams = body.ids.map((id) => findRecord(request, "teams", id));
      return teams.map((team) => updateRecord(backend, "teams", team, body.fields));
    },
  }),
];
