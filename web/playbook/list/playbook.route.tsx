import type { ShouldRevalidateFunctionArgs } from "react-router";
import { Page } from "@/design-system/page/Page";
import { workflowsSummaryQuery } from "@/services/workflows/workflows.summary";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

/** Decides between the list and the starter pack, so it has to be current. */
export async function clientLoader() {
  await workflowsSummaryQuery.fetch();
  return null;
}

export const shouldRevalidate = ({ currentUrl, nextUrl }: ShouldRevalidateFunctionArgs) =>
  currentUrl.pathname !== nextUrl.pathname;

export default function PlaybookPage() {
  return <Page title="Playbook">{null}</Page>;
}
