/*
 * Supplies the contacts route with its page, its title and a loader that starts two queries early
 * without making the navigation wait for them.
 */
import type { RouteHandle } from "@/routing/titles/page-titles";
import { authService } from "@/services/auth/auth.instance";
import { customerPropertyDefinitionsQuery } from "@/services/customer-data/list-customer-property-definitions";
import { ecommerceStatusQuery } from "@/services/store-orders/use-sales-tracking";

export { ContactsRoute as default } from "./ContactsRoute";

export const handle: RouteHandle = {
  pageTitle: { title: "Contacts | Customers", description: "Find the customers whom you can reach." },
};

/** Only starts the requests: the list has a skeleton. */
export async function loader() {
  // Without an access token nothing is prefetched.
  if (!(await authService().getAccessToken())) return null;
  void ecommerceStatusQuery.prefetch();
  void customerPropertyDefinitionsQuery.prefetch();
  return null;
}

/**
 * Searches, sorts and opened customers all change the URL, and none of them needs the loader
 * again.
 */
export const shouldRevalidate = () => false;
