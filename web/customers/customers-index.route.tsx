/*
 * Redirects the index URLs of the customers section, first through the client loader and otherwise
 * by rendering a redirect.
 */
import { useLocation } from "react-router";
import { AppPaths } from "@/foundation/paths/location-paths";
import { Redirect } from "@/routing/Redirect";
import { createSectionRedirectLoader } from "@/routing/sections/create-section-redirect-loader";
import { ContactSegmentId } from "./segments/customer-segment";

export const clientLoader = createSectionRedirectLoader("customers");

/** The index of the section and of each of its lists. */
export default function CustomersIndexRedirect() {
  const { pathname, search, state } = useLocation();
  const { contacts, trafficAll } = AppPaths.customers;
  // The router's location already lacks the basename, so it compares directly with the app's
  // paths.
  const target = pathname.startsWith(contacts) ? `${contacts}/${ContactSegmentId.All}` : trafficAll;
  // Search and navigation state are passed on, as the redirect would otherwise drop them.
  return <Redirect to={target + search} state={state} />;
}
