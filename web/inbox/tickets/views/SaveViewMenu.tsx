/*
 * Offers to save the list's current filters, either into the open custom view or as a new view.
 * `useHasFiltersToSave` decides whether there's anything to offer, and the presence of a `viewId`
 * then picks the menu or the plain button. Updating happens right here with a toast, while saving
 * as new hands over to the modal in the inbox store.
 */
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { TicketModalType } from "@/stores/inbox-tickets/dialog-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { toViewFilters } from "../filters/parse-ticket-filters";
import { useTicketFilters } from "../filters/use-ticket-filters";
import { useCanEditTicketView, useUpdateTicketView, VIEW_UPDATE_MESSAGES } from "./use-save-ticket-view";
import { useTicketView } from "./use-ticket-view";

/**
 * Also explains the disabled edit and delete options in the list's options menu.
 */
export const SHARED_VIEW_TOOLTIP = "Only admins can edit shared views";

/**
 * Without a `viewId` the modal creates a view; with one it would edit that view.
 */
const saveAsNewView = () => useInboxTicketsStore.getState().openModal({ type: TicketModalType.SaveView });

function SaveViewMenu({ label }: { label: string }) {
  // Changing the view needs edit rights, but saving the same filters as a new view doesn't, so
  // only the first option gets disabled.
  const canEdit = useCanEditTicketView(useTicketView().view);
  const { filters, viewId } = useTicketFilters();
  const { updateView } = useUpdateTicketView();
  const { run, isPending } = useAsyncAction();
  return (
    <ActionMenu
      portal
      placement="bottom-end"
      options={[
        {
          key: "update-current-view",
          element: "Update current view",
          disabled: !canEdit,
          tooltipContent: canEdit ? undefined : SHARED_VIEW_TOOLTIP,
          // Only the filters are sent here; the name and sharing are edited in the modal.
          onClick: () => run(() => updateView(viewId, { filters: toViewFilters(filters) }), VIEW_UPDATE_MESSAGES),
        },
        { key: "save-as-new-view", element: "Save as new view", onClick: saveAsNewView },
      ]}
      triggerRenderer={
        <Button size="sm" icon={ChevronDown} iconPosition="right" loading={isPending}>
          {label}
        </Button>
      }
    />
  );
}

/** Whether the list has filters that the agent can save as a view. */
export function useHasFiltersToSave(): boolean {
  const canManageViews = usePermission(Permission.ManageTicketingViews);
  const { hasSelectedFilters, hasModifiedCustomViewFilters, canSaveView, viewId } = useTicketFilters();
  // A custom view brings its own filters, so having some selected isn't enough there: they must
  // differ from the saved ones. An unchanged custom view gives false even with filters selected,
  // while outside custom views `canSaveView` decides.
  return canManageViews && hasSelectedFilters && (viewId ? hasModifiedCustomViewFilters : canSaveView);
}

/**
 * Saves the list's filters: a menu in a changed custom view, a plain button in a filtered system view. It says
 * "Save view", or just "Save".
 */
export function TicketListSaveViewButton({ withViewLabel = true }) {
  const { viewId } = useTicketFilters();
  const label = withViewLabel ? "Save view" : "Save";
  // The hook runs on each render before any return, which keeps the order of hooks stable.
  if (!useHasFiltersToSave()) return null;
  if (viewId) return <SaveViewMenu label={label} />;
  return (
    <Button size="sm" onClick={saveAsNewView}>
      {label}
    </Button>
  );
}
