/*
 * Lets the control API read the emails that the workspace has recorded.
 */
import { wire } from "../../core/endpoint";
import { controlApi } from "../../services/control";
import type { Email } from "./emails";

export const endpoints = [
  controlApi.get("/emails", { response: wire<Email[]>(), handle: ({ workspace }) => workspace.emails }),
];
