/*
 * Combines permission, the details drawer and tracking into one callback. Callers use its absence
 * to leave out their ticket button, so undefined is a normal result.
 */
import { useContext } from "react";
import { useLocation } from "react-router";
import { DetailsDrawerViewsContext } from "@/customer-details/drawer/details-drawer.context";
import { track } from "@/services/analytics/analytics.instance";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import { useOpenTicketDrawer } from "../details/use-open-ticket-drawer";

/** Returns a function that starts a ticket beside the open thread; undefined where the agent can't create one. */
export function useOpenTicketFromChat() {
  const openTicketDrawer = useOpenTicketDrawer();
  const { pathname } = useLocation();
  const { hasPermission } = usePermissionState(Permission.TicketingModuleAccess);
  const hasDrawer = useContext(DetailsDrawerViewsContext).ticket !== undefined;
  // Stands after the last hook, since an earlier return would change the order of hooks between
  // renders when the permission or the drawer changes.
  if (!hasPermission || !hasDrawer) return undefined;
  return ({ threadId, placement }: { threadId: string; placement: string }): void => {
    openTicketDrawer(threadId);
    track().createNewTicketClicked({ path: pathname, placement });
  };
}
