/*
 * Redirects a signed-in request for the index of the reports: to the page that `openLastPage`
 * yields or, if it yields none, to the first report with the link context read from the request's
 * URL.
 */
import { redirect } from "react-router";
import { createSectionRedirectLoader } from "@/routing/sections/create-section-redirect-loader";
import { signedInLoader } from "@/services/auth/signed-in-loader";
import { buildReportLink, readReportLinkContext } from "../links/report-link";
import { findFirstReportPath } from "./use-reports-navigation";

const openLastPage = createSectionRedirectLoader("reports");

export const loader = signedInLoader(async ({ request }) => {
  const path = await findFirstReportPath();
  const { pathname, searchParams } = new URL(request.url);
  return openLastPage({ request }) ?? redirect(buildReportLink(path, readReportLinkContext(pathname, searchParams)));
});
