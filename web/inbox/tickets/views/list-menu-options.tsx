/*
 * Supplies the option groups that the ticket list's menus are put together from: layouts, the new
 * ticket command and the actions on the open custom view. Each hook checks its own conditions and
 * returns ready options, so a menu only has to join them. Actions that the agent lacks the rights
 * for stay visible but disabled, with a tooltip that says why.
 */
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import type { IconComponent } from "@/icons/icon-component";
import { Add } from "@/icons/lib/Add";
import { Columns } from "@/icons/lib/Columns";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import { List } from "@/icons/lib/List";
import { track } from "@/services/analytics/analytics.instance";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { TicketModalType } from "@/stores/inbox-tickets/dialog-state";
import { TicketLayout } from "@/stores/inbox-tickets/list-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { useIsNarrowWindow } from "../../narrow/use-narrow-layout";
import { useTicketNavigation } from "../navigation/use-ticket-navigation";
import { CANT_CREATE_TICKETS, openNewTicket } from "./AddNewTicketButton";
import { SHARED_VIEW_TOOLTIP } from "./SaveViewMenu";
import { useCanEditTicketView } from "./use-save-ticket-view";
import { useTicketView } from "./use-ticket-view";

const item = (icon: IconComponent, label: string) => (
  <ListItem leftNode={<Icon source={icon} size="small" />}>{label}</ListItem>
);

/**
 * The keys are the layout values themselves, so a menu can mark the current layout as selected by
 * passing it as a key.
 */
const LAYOUTS = [
  { key: TicketLayout.Column, element: item(Columns, "Column layout") },
  { key: TicketLayout.Table, element: item(List, "Table layout") },
];

export function useTicketLayoutOptions({ withGroupHeader = false } = {}): ActionMenuOption[] {
  const { switchToLayout } = useTicketNavigation();
  // A narrow window offers no choice of layout. The empty array also leaves out the group header.
  if (useIsNarrowWindow()) return [];
  const options = LAYOUTS.map((option) => ({
    ...option,
    onClick() {
      switchToLayout(option.key);
      // Reported on each click, including one on the layout that's already in use.
      track().ticketsLayoutChanged({ ticket_section_layout: option.key });
    },
  }));
  // The header is for menus that mix the layouts with other groups.
  return withGroupHeader ? [{ key: "layout-group-header", element: "LAYOUT", groupHeader: true }, ...options] : options;
}

export function useNewTicketOption(): ActionMenuOption {
  const canCreate = usePermission(Permission.CreateTickets);
  return {
    key: "new-ticket",
    isCommand: true,
    element: item(Add, "New ticket"),
    disabled: !canCreate,
    tooltipContent: canCreate ? undefined : CANT_CREATE_TICKETS,
    onClick: openNewTicket,
  };
}

export function useTicketViewMenuOptions(): ActionMenuOption[] {
  const { view } = useTicketView();
  const canEdit = useCanEditTicketView(view);
  const openModal = useInboxTicketsStore((state) => state.openModal);
  // Returns only after all the hooks have run, as their order must not change when a view opens or
  // closes.
  if (!view) return [];
  // Spread into both options, so editing and deleting are locked and explained together.
  const access = canEdit ? {} : { disabled: true, tooltipContent: SHARED_VIEW_TOOLTIP };
  return [
    {
      ...access,
      key: "edit",
      isCommand: true,
      element: item(Edit, "Edit view"),
      // The `viewId` is what makes this modal edit the view and not create one.
      onClick: () => openModal({ type: TicketModalType.SaveView, viewId: view.ID }),
    },
    {
      ...access,
      key: "delete",
      isCommand: true,
      element: item(Delete, "Delete view"),
      // No ID is passed, because the delete modal takes the view that's open when it mounts.
      onClick: () => openModal({ type: TicketModalType.DeleteView }),
    },
  ];
}
