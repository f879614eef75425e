/*
 * Connects the developer resources tab to its route and sets the page title.
 */
import type { RouteHandle } from "@/routing/titles/page-titles";

export { ApisSdksTab as default } from "./ApisSdksTab";

export const handle: RouteHandle = {
  pageTitle: { title: "APIs & SDKs | Settings", description: "Build on top of Ruxo." },
};
