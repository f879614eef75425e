/*
 * Wraps the customer field pages in the settings access check and starts loading their shared data
 * early.
 */
import { Outlet } from "react-router";
import { RestrictSettings } from "@/routing/access/RestrictSettings";
import { customerPropertyDefinitionsQuery } from "@/services/customer-data/list-customer-property-definitions";
import { segmentDefinitionsQuery } from "@/services/customer-data/segments/segments.list";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export function loader(): null {
  // Neither request is awaited, so opening the page doesn't wait for them.
  void customerPropertyDefinitionsQuery.prefetch();
  void segmentDefinitionsQuery.prefetch();
  return null;
}

export default function CustomerFieldsLayout() {
  return (
    <RestrictSettings>
      <Outlet />
    </RestrictSettings>
  );
}
