/*
 * Serves the company details settings page: the default export puts the form into a form-width
 * page, the handle supplies title and description, and errors go to the shared route boundary.
 */
import { Page } from "@/design-system/page/Page";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { CompanyDetails } from "./CompanyDetails";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Company details | Settings", description: "Keep your organization's profile up to date." },
};

export default function CompanyDetailsPage() {
  return (
    <Page title="Company details" width="form-lg">
      <CompanyDetails />
    </Page>
  );
}
