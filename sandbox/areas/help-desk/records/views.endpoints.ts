import { z } from "zod";
import type { FernholtAgent } from "@/services/fernholt/help-desk.types";
import { anyObject } from "../../../core/schemas";
import { requireEditor } from "../../../services/fernholt";
import { createEndpoint, deleteEndpoint, readEndpoints, updateEndpoint } from "./record-endpoints";

const viewFields = z.strictObject({ name: z.string(), filters: anyObject, shared: z.boolean().optional() });

const getOwnerId = ({ ID }: FernholtAgent, isShared = false) => (isShared ? null : ID);

export const endpoints = [
  ...readEndpoints("views"),
  createEndpoint("views", {
    authorize: requireEditor,
    body: viewFields,
    create: ({ agent, body: { shared, ...view } }) => ({ ...view, agentID: getOwnerId(agent, shared) }),
  }),
  updateEndpoint("views", {
    authorize: requireEditor,
    body: viewFields.partial(),
    getChanges: ({ agent, body: { shared, ...changes } }) =>
      shared === undefined ? changes : { ...changes, agentID: getOwnerId(agent, shared) },
  }),
  deleteEndpoint("views", { authorize: requireEditor }),
];
