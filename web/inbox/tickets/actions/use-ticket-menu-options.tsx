/*
 * Assembles the action menu of a ticket, for its row in the list and for its open view. Both
 * exported hooks call `useMenuOptions` with their own set of analytics names and keys. It prepares
 * the shared items first and then picks and groups them by the ticket's silo: archive, spam and
 * trash get short menus, and the rest get the full one. Moves run through the mutation hook, while
 * deleting, merging and marking as spam only open modals.
 */
import { joinMenuGroups, optionalMenuItem } from "@/design-system/action-menu/action-menu.helpers";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Pill } from "@/design-system/pill/Pill";
import { buildTicketLink } from "@/foundation/paths/ticket-paths";
import { AlertSpam } from "@/icons/lib/AlertSpam";
import { Archives } from "@/icons/lib/Archives";
import { ArrowsMerge } from "@/icons/lib/ArrowsMerge";
import { Block } from "@/icons/lib/Block";
import { Delete } from "@/icons/lib/Delete";
import { Folder } from "@/icons/lib/Folder";
import { Link } from "@/icons/lib/Link";
import { ThumbUp } from "@/icons/lib/ThumbUp";
import { Undo } from "@/icons/lib/Undo";
import { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { useTicketRights } from "../properties/use-ticket-permissions";
import { copyWithToast } from "./copy-with-toast";
import { menuItem } from "./menu-item";
import { openDeleteTicketModal, openMarkAsSpamModal, openMergeTicketsModal } from "./ticket-modals";
import { useMergeTicketsBadge } from "./use-merge-tickets-badge";
import { useMoveTicketToSilo } from "./use-move-ticket-to-silo";
import { useAssignToMeItem, useTicketEditItems } from "./use-ticket-edit-items";

/** The two menus differ only in their analytics and in some keys. */
const LIST_MENU = {
  placement: "ticket_list_action_menu",
  location: "ticket_list_context_menu",
  keys: {
    unarchive: "unarchive-ticket",
    notSpam: "mark-as-not-spam",
    restore: "restore-ticket",
    archiveToTrash: "move-ticket-to-trash",
  },
};
/**
 * The type makes this set carry the same keys as the list's. "move-to-trash" is also the key of an
 * item in the "Move to" submenu, but the archive menu that uses this one has no such submenu.
 */
const HEADER_MENU: typeof LIST_MENU = {
  placement: "ticket_header_menu",
  location: "ticket_details",
  keys: { unarchive: "unarchive", notSpam: "not-spam", restore: "restore", archiveToTrash: "move-to-trash" },
};

/**
 * The badge goes away for good measure on the first click, whether or not the merge is completed.
 */
function useMergeItem(ticket: Ticket): ActionMenuOption {
  const { shouldShowBadge, dismissBadge } = useMergeTicketsBadge();
  return menuItem({
    key: "merge-tickets",
    icon: ArrowsMerge,
    label: "Merge tickets",
    rightNode: shouldShowBadge && <Pill kind="info" size="sm" value="New" />,
    onClick() {
      dismissBadge();
      openMergeTicketsModal(ticket);
    },
  });
}

/**
 * All hooks run before the first return, so a ticket that changes silo between renders keeps the
 * hook order. Some results, such as the merge item, then go unused in the short menus.
 */
function useMenuOptions(ticket: Ticket, { placement, location, keys }: typeof LIST_MENU): ActionMenuOption[] {
  // A ticket without a silo counts as being in the inbox.
  const { silo = TicketSilo.Tickets } = ticket;
  // The hook returns a function that works out the rights of a given ticket.
  const { canManageTicket, canDeleteTickets } = useTicketRights()(ticket);
  const { moveTicketToSilo } = useMoveTicketToSilo({ ticketID: ticket.ID, currentSilo: silo, location });
  const assignToMe = useAssignToMeItem(ticket, silo, placement);
  const { assign, status, priority } = useTicketEditItems(ticket, placement);
  const merge = useMergeItem(ticket);

  // Returns a handler rather than moving at once, so it can be passed straight to `onClick`.
  const moveTo = (target: TicketSilo) => () => moveTicketToSilo(target, placement);
  // Unarchiving, "Not spam" and restoring are the same move to `Tickets` and differ only in key,
  // label and icon.
  const toInbox = (key: string, label: string, icon = Undo) =>
    menuItem({ key, icon, label, onClick: moveTo(TicketSilo.Tickets) });
  const toTrash = (key: string) =>
    menuItem({ key, icon: Delete, kind: "warning", label: "Move to Trash", onClick: moveTo(TicketSilo.Trash) });
  const markAsSpam = menuItem({
    key: "mark-as-spam",
    icon: Block,
    label: "Block sender",
    // The sender is not blocked here: the modal opens with the variant, the silo and the location
    // it needs to go on.
    onClick: () => openMarkAsSpamModal(ticket, "blockSender", silo, location),
  });
  // An array, empty without the right to delete, so it can be spread into a menu. An agent without
  // that right sees only "Restore" and "Block sender" in the trash.
  const deleteForever = optionalMenuItem(
    canDeleteTickets &&
      menuItem({
        key: "delete-ticket",
        icon: Delete,
        kind: "warning",
        label: "Delete forever",
        // Deleting goes through a modal first, unlike a move to the trash, which runs on the
        // click.
        onClick: () => openDeleteTicketModal(ticket),
      }),
  );

  if (silo === TicketSilo.Archive) {
    return joinMenuGroups([[toInbox(keys.unarchive, "Unarchive")], [markAsSpam, toTrash(keys.archiveToTrash)]]);
  }
  // This menu has no "Block sender", and its items form a single flat list without groups.
  if (silo === TicketSilo.Spam) return [toInbox(keys.notSpam, "Not spam", ThumbUp), ...deleteForever];
  if (silo === TicketSilo.Trash) {
    return joinMenuGroups([[toInbox(keys.restore, "Restore")], [markAsSpam, ...deleteForever]]);
  }

  const copyLink = menuItem({
    key: "copy-ticket-link",
    icon: Link,
    label: "Copy ticket link",
    // `void` marks the promise as deliberately not awaited, as the click handler has no use for
    // it.
    onClick: () => void copyWithToast(buildTicketLink(ticket.ID), "Ticket link copied."),
  });
  // Trash and archive are moved to directly from this submenu, but spam is not.
  const moveGroup = menuItem({
    key: "move-to",
    icon: Folder,
    label: "Move to",
    options: [
      menuItem({
        key: "move-to-archive",
        icon: Archives,
        label: "Move to Archive",
        onClick: moveTo(TicketSilo.Archive),
      }),
      menuItem({
        key: "move-to-spam",
        icon: AlertSpam,
        label: "Move to Spam",
        // Opens the same modal as "Block sender" with another variant, so the ticket stays in
        // place until the modal acts.
        onClick: () => openMarkAsSpamModal(ticket, "moveToSpam", silo, location),
      }),
      toTrash("move-to-trash"),
    ],
  });
  // The full menu for the inbox. "Assign to me" and the merge item are spread in as arrays, so
  // each leaves no gap when it is not offered.
  return joinMenuGroups([
    [...optionalMenuItem(assignToMe), assign],
    [status, priority],
    [copyLink, markAsSpam],
    [...optionalMenuItem(canManageTicket && merge), moveGroup],
  ]);
}

/** A row's options. */
export const useTicketListActionItems = (ticket: Ticket) => useMenuOptions(ticket, LIST_MENU);

/** The open ticket's options. */
export const useTicketHeaderMenuOptions = (ticket: Ticket) => useMenuOptions(ticket, HEADER_MENU);
