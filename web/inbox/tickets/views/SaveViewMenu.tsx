import type { ReactNode } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { TicketModalType } from "@/stores/inbox-tickets/dialog-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { toViewFilters } from "../filters/ticket-filter-keys";
import { useTicketFilters } from "../filters/use-ticket-filters";
import { useCanEditTicketView, useUpdateTicketView, VIEW_UPDATE_MESSAGES } from "./use-save-ticket-view";
import { useTicketView } from "./use-ticket-view";

export const SHARED_VIEW_TOOLTIP = "Only admins can edit shared views";

interface SaveViewProps {
  /** "Save view" instead of "Save". */
  withViewLabel?: boolean;
  /** Rendered while there is nothing to save: the list column's header has room for only one of the two. */
  fallback?: ReactNode;
}

const saveAsNewView = () => useInboxTicketsStore.getState().openModal({ type: TicketModalType.SaveView });

function SaveViewMenu({ label }: { label: string }) {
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

/** Saves the list's filters: a menu in a changed custom view, a plain button in a filtered system view. */
export function TicketListSaveViewButton({ withViewLabel = true, fallback }: SaveViewProps) {
  const canManageViews = usePermission(Permission.ManageTicketingViews);
  const { hasSelectedFilters, hasModifiedCustomViewFilters, canSaveView, viewId } = useTicketFilters();
  const label = withViewLabel ? "Save view" : "Save";
  const hasChanges = viewId ? hasModifiedCustomViewFilters : canSaveView;
  if (!canManageViews || !hasSelectedFilters || !hasChanges) return fallback;
  if (viewId) return <SaveViewMenu label={label} />;
  return (
    <Button size="sm" onClick={saveAsNewView}>
      {label}
    </Button>
  );
}
