/*
 * Defines the route of the real-time customer list: its component, its title, and a loader that
 * warms up the queries the page is going to need. The loader waits only for the access token and
 * leaves the requests running, so navigation isn't held up by them.
 */
import { noop } from "@/foundation/async/noop";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { authService } from "@/services/auth/auth.instance";
import { greetingsQuery } from "@/services/configuration/greetings/greetings.list";
import { customerPropertyDefinitionsQuery } from "@/services/customer-data/list-customer-property-definitions";
import { lacksPermission, Permission } from "@/services/permissions/permissions";
import { ecommerceStatusQuery } from "@/services/store-orders/use-sales-tracking";
import { inactiveWebsitesQuery } from "@/services/websites/inactive-websites.get";

export { TrafficRealTimeRoute as default } from "./TrafficRealTimeRoute";

export const handle: RouteHandle = {
  pageTitle: { title: "Real-time | Customers", description: "See who is on your website right now." },
};

/** Only starts the requests: the list has a skeleton, and its rows come from pushes. */
export async function loader() {
  // Without a token or the permission for messaging, no request is started. The token comes first,
  // before permissions are asked about.
  if (!(await authService().getAccessToken())) return null;
  if (lacksPermission(Permission.MessagingModuleAccess)) return null;
  void ecommerceStatusQuery.prefetch();
  void customerPropertyDefinitionsQuery.prefetch();
  void inactiveWebsitesQuery.prefetch();
  void aiAgentsQuery.prefetch();
  // No push keeps the campaigns current.
  greetingsQuery.fetch().catch(noop);
  return null;
}

/**
 * Keeps the router from running the loader again, for instance when the URL's search parameters
 * change while the page is open.
 */
export const shouldRevalidate = () => false;
