import type { RouteHandle } from "@/routing/titles/page-titles";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
export { CustomersSectionLayout as default } from "./CustomersSectionLayout";

export const handle: RouteHandle = {
  pageTitle: { title: "Customers", description: "See who is on your website and who your customers are." },
};
