/*
 * Hooks through which the ticket list creates and updates views, and asks whether a view may be
 * edited. They rest on one permission, the management of shared views: without it the shared field
 * is taken out before the mutation is called.
 */
import { omit } from "es-toolkit";
import { getUnsavedMessage } from "@/foundation/http/api-error";
import type { TicketView } from "@/services/fernholt/help-desk.types";
import type { TicketViewChanges } from "@/services/fernholt/views/views.instance";
import { useCreateView, useUpdateView } from "@/services/fernholt/views/views.update";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";

export const VIEW_UPDATE_MESSAGES = {
  successMessage: "View updated.",
  errorMessage: getUnsavedMessage("view", "View not updated."),
};

/**
 * A missing agentID counts as shared just like null.
 */
export const isSharedView = (view: TicketView): boolean => !view.agentID;

/** The service lists no private views of others, so a private view is the agent's own. */
export function useCanEditTicketView(view: TicketView | undefined): boolean {
  const canShare = usePermission(Permission.ManageTicketingSharedViews);
  // False while the view isn't there yet, so editing isn't offered too early.
  return view !== undefined && (canShare || !isSharedView(view));
}

export function useCreateTicketView() {
  const canShare = usePermission(Permission.ManageTicketingSharedViews);
  const { mutateAsync } = useCreateView();
  return {
    createView: (data: TicketViewChanges) => mutateAsync({ create: canShare ? data : omit(data, ["shared"]) }),
  };
}

export function useUpdateTicketView() {
  const canShare = usePermission(Permission.ManageTicketingSharedViews);
  const { mutateAsync } = useUpdateView();
  return {
    // Without the permission { name: "A", shared: true } is sent as { name: "A" }. The opened
    // values are passed on unfiltered.
    updateView: (viewID: string, update: Partial<TicketViewChanges>, opened?: Partial<TicketViewChanges>) =>
      mutateAsync({ viewID, update: canShare ? update : omit(update, ["shared"]), opened }),
  };
}
