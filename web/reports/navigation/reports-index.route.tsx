/*
 * Leaves the index of the reports for an actual page. The client loader comes first with its
 * section redirect, and if the component renders after all, it redirects to the first visible
 * entry.
 */
import { Redirect } from "@/routing/Redirect";
import { createSectionRedirectLoader } from "@/routing/sections/create-section-redirect-loader";
import { useReportLink } from "../links/report-link";
import { listReportEntries } from "./report-sections";
import { useVisibleReportSections } from "./use-reports-navigation";

export const clientLoader = createSectionRedirectLoader("reports");

export default function ReportsIndex() {
  const [first] = listReportEntries(useVisibleReportSections());
  const link = useReportLink(first?.pathname);
  return link && <Redirect to={link} />;
}
