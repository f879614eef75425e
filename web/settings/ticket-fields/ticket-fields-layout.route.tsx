/*
 * Puts the ticket field routes behind the settings access check: whatever child route fills the
 * outlet renders inside `RestrictSettings`. It also supplies their page title and error boundary.
 */
import { Outlet } from "react-router";
import { RestrictSettings } from "@/routing/access/RestrictSettings";
import type { RouteHandle } from "@/routing/titles/page-titles";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Ticket fields | Settings", description: "Manage the extra information in ticket details." },
};

export default function TicketFieldsLayout() {
  return (
    <RestrictSettings>
      <Outlet />
    </RestrictSettings>
  );
}
