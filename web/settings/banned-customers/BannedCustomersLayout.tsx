/*
 * Renders the matched child route inside RestrictSettings, which is given the permission to view
 * banned customers.
 */
import { Outlet } from "react-router";
import { RestrictSettings } from "@/routing/access/RestrictSettings";
import { Permission } from "@/services/permissions/permissions";

export function BannedCustomersLayout() {
  return (
    <RestrictSettings permission={Permission.ViewBannedCustomers}>
      <Outlet />
    </RestrictSettings>
  );
}
