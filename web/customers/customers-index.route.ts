/*
 * Redirects an index URL of the customers section on the loader side, before anything renders.
 */
import { type LoaderFunctionArgs, redirect } from "react-router";
import { stripBasename } from "@/foundation/links/strip-basename";
import { AppPaths } from "@/foundation/paths/location-paths";
import { createSectionRedirectLoader } from "@/routing/sections/create-section-redirect-loader";
import { ContactSegmentId } from "./segments/customer-segment";

const openLastPage = createSectionRedirectLoader("customers");

/** Opens the section, or the first segment of one of its lists. */
export function loader({ request }: LoaderFunctionArgs): Response {
  const { pathname, search } = new URL(request.url);
  const { contacts, trafficAll } = AppPaths.customers;
  // The request's URL is absolute and may include the basename, which has to go before comparing
  // with the app's own paths.
  const path = stripBasename(pathname).startsWith(contacts) ? `${contacts}/${ContactSegmentId.All}` : trafficAll;
  // The section's redirect comes first; the computed path, with its search string, serves only if
  // there is none.
  return openLastPage({ request }) ?? redirect(path + search);
}
