import type { RouteHandle } from "@/routing/titles/page-titles";

export { NeedsAnswerTab as default } from "./NeedsAnswerTab";
export const handle: RouteHandle = { hideAgentHeader: true };
