import type { RouteHandle } from "@/routing/titles/page-titles";

export { SkippedTab as default } from "./SkippedTab";
export const handle: RouteHandle = { hideAgentHeader: true };
