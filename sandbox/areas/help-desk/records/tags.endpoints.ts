import { z } from "zod";
import { requireEditor } from "../../../services/fernholt";
import { createEndpoint, deleteEndpoint, readEndpoints, updateEndpoint } from "./record-endpoints";

const tagFields = z.strictObject({ name: z.string(), teamID: z.string().nullish() });

export const endpoints = [
  ...readEndpoints("tags"),
  createEndpoint("tags", { authorize: requireEditor, body: tagFields, create: ({ body }) => body }),
  updateEndpoint("tags", { body: tagFields.partial() }),
  deleteEndpoint("tags"),
];
