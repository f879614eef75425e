import { z } from "zod";
import { TicketFieldRoleLevel, TicketFieldStatus, TicketFieldType } from "@/services/fernholt/help-desk.types";
import { newId } from "../../../core/ids";
import { strings } from "../../../core/schemas";
import { createEndpoint, deleteEndpoint, readEndpoints, updateEndpoint } from "./record-endpoints";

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

export const endpoints = [
  ...readEndpoints("customFields"),
  createEndpoint("customFields", {
    body: fieldChanges.required({ displayName: true, type: true }),
    create: ({ body }) => ({
      status: TicketFieldStatus.Active,
      roleLevel: TicketFieldRoleLevel.Normal,
      teamIDs: [],
      ...body,
      apiKey: newId().toLowerCase(),
    }),
  }),
  updateEndpoint("customFields", { body: fieldChanges }),
  deleteEndpoint("customFields"),
];
