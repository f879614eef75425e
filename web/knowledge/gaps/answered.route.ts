import type { RouteHandle } from "@/routing/titles/page-titles";

export { AnsweredTab as default } from "./AnsweredTab";
export const handle: RouteHandle = { hideAgentHeader: true };
