/*
 * Redirects to the earned sales report and carries the query string over, so parameters in the URL
 * survive.
 */
import { redirect } from "react-router";
import { getReportPath, ReportName } from "../report-names";

export const loader = ({ request }: { request: Request }) =>
  redirect(getReportPath(ReportName.EarnedSales) + new URL(request.url).search);
