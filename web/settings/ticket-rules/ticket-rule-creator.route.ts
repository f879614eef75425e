/*
 * Reuses the component of the rules path route for the creator, and differs from it by its page
 * title.
 */
import type { RouteHandle } from "@/routing/titles/page-titles";

export { default } from "./ticket-rules-path.route";

export const handle: RouteHandle = {
  pageTitle: {
    title: "Creator | Ticket Rules | Settings",
    description:
      "Configure and manage ticket rules to streamline issue tracking workflows, ensure faster and more efficient customer service delivery.",
  },
};
