/*
 * Serves the support chat's script as raw text, so the page can load it like an outside widget.
 */
import { createPublicApi } from "../../core/endpoint";
import { describeError } from "../../core/service";
import widget from "./widget.js?raw";

export const endpoints = [
  createPublicApi({ basePath: "/outside/support-chat", describeError, isUnobserved: true }).get("/widget.js", {
    handle: ({ c }) => c.body(widget, 200, { "Content-Type": "text/javascript" }),
  }),
];
