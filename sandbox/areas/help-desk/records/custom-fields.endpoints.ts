/*
 * Serves the custom ticket fields, each with the number of tickets that hold a value for it.
 * Tickets keep their values under the field's apiKey, which is the only link between the two. The
 * number is counted afresh when fields are read and before one is deleted, so changes to tickets
 * need not maintain it.
 */
import { z } from "zod";
import {
  type TicketField,
  TicketFieldRoleLevel,
  TicketFieldStatus,
  TicketFieldType,
} from "@/services/fernholt/help-desk.types";
import { wire } from "../../../core/endpoint";
import { newId } from "../../../core/ids";
import { strings } from "../../../core/schemas";
import { ServiceError } from "../../../core/service-error";
import type { Workspace } from "../../../core/workspace";
import { fernholtApi } from "../../../services/fernholt";
import { createEndpoint, deleteEndpoint, updateEndpoint } from "./record-endpoints";
import { findRecord, listRecords } from "./records";

/**
 * An option sent without an ID gets a new one; one that has an ID keeps it.
 */
const option = z.object({
  ID: z.string().default(newId),
  displayName: z.string(),
  availableDuringEdit: z.boolean().optional(),
});

const fieldChanges = z
  .strictObject({
    displayName: z.string(),
    type: z.enum(TicketFieldType),
    roleLevel: z.enum(TicketFieldRoleLevel),
    status: z.enum(TicketFieldStatus),
    teamIDs: strings,
    apiKey: z.string(),
    definition: z.object({ singleChoice: z.object({ options: z.array(option) }).optional() }),
  })
  .partial();

/**
 * Writes the count onto the field it is given and returns that same object. Only truthy values
 * count: of three tickets with "red", null and no customFields, one is counted.
 */
function recount({ helpDesk }: Workspace, field: TicketField): TicketField {
  field.tickets = [...helpDesk.tickets.values()].filter(({ customFields }) => customFields?.[field.apiKey]).length;
  return field;
}

export const endpoints = [
  fernholtApi.get("/v1/customFields", {
    response: wire<TicketField[]>(),
    handle: ({ workspace }) => listRecords(workspace, "customFields").map((field) => recount(workspace, field)),
  }),
  fernholtApi.get("/v1/customFields/:id", {
    response: wire<TicketField>(),
    handle: (request) => recount(request.workspace, findRecord(request, "customFields", request.params.id)),
  }),
  createEndpoint("customFields", {
    body: fieldChanges.required({ displayName: true, type: true }),
    // Sent values replace the defaults before them, but the generated apiKey comes last and
    // replaces any that was sent.
    create: ({ body }) => ({
      status: TicketFieldStatus.Active,
      roleLevel: TicketFieldRoleLevel.Normal,
      teamIDs: [],
      ...body,
      apiKey: newId().toLowerCase(),
    }),
  }),
  updateEndpoint("customFields", { body: fieldChanges }),
  deleteEndpoint("customFields", {
    // Counts again because the number on the field may date from an earlier read. Zero lets the
    // deletion proceed; a single ticket is enough for the 409.
    check({ workspace }, field) {
      if (recount(workspace, field).tickets)
        throw new ServiceError("conflict", "Tickets hold values of this field", { status: 409 });
    },
  }),
];
