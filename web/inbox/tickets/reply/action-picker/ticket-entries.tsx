/*
 * Turns what can be done with a ticket into entries for the action picker: summarize it, or change
 * its status, priority or assignee. The hooks take rights, current values and change functions
 * from the ticket's own hooks, and pass the picker's placement to those that act. Two small
 * builders give options and categories the same shape, and the "Run skill" entry uses them as
 * well. A hook whose entries don't apply returns undefined or an empty list, so the menu can
 * simply combine the results.
 */
import type { ReactNode } from "react";
import { makePickerAction } from "@/composer/action-picker/action-picker-options";
import type { ToolbarAction, ToolbarMenuItem, ToolbarSubmenuOption } from "@/composer/toolbar/toolbar-action.types";
import { ticketPriorityIcons, ticketStatusLooks } from "@/conversation/ticket-labels/ticket-looks";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import type { IconComponent } from "@/icons/icon-component";
import { Flag } from "@/icons/lib/Flag";
import { ProgressCheck } from "@/icons/lib/ProgressCheck";
import { UserAssign } from "@/icons/lib/UserAssign";
import { UserUnassign } from "@/icons/lib/UserUnassign";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { TicketPriority, TicketSilo, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { ticketPriorityLabels, ticketStatusLabels } from "@/services/fernholt/tickets/ticket-labels";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { useTicketSummary } from "../../actions/use-ticket-summary";
import { useTicketAgentAssignment } from "../../properties/use-ticket-agent-assignment";
import { useTicketRights } from "../../properties/use-ticket-permissions";
import { useTicketStatusPriorityChange } from "../../properties/use-ticket-status-priority-change";

/**
 * The menu builds its section map from all of these values, so a key added here joins the ticket's
 * section without a change there.
 */
export const TicketEntryKey = {
  Summarize: "summarize-ticket",
  RunSkill: "run-skill",
  Status: "change-status",
  Priority: "change-priority",
  Assign: "assign-to",
} as const;

const placement = AnalyticsPlacement.ACTION_PICKER;

/**
 * The icon is passed twice: as a field of the option and inside the row that `element` renders.
 */
export const toSubmenuOption = (key: string, label: string, icon: ReactNode): ToolbarSubmenuOption => ({
  key,
  label,
  icon,
  element: <ListItem leftNode={icon}>{label}</ListItem>,
});

/**
 * `item` is spread last, so a caller can add fields and also override the label, the nested label
 * or the icon.
 */
export const toCategory = (key: string, label: string, icon: IconComponent, item: Partial<ToolbarMenuItem>) =>
  makePickerAction(key, { label, nestedLabel: label, icon: <Icon source={icon} />, ...item });

/**
 * `shouldShow` decides whether there is an entry at all, while `isDisabled` keeps it in the list
 * but disabled. The work is given as `pickerRun` and not as a click handler, so the menu can show
 * its running label for it.
 */
export function useTicketSummaryEntry(ticketID: string): ToolbarAction | undefined {
  const { shouldShow, isDisabled, icon, summarizeTicket } = useTicketSummary({ ticketID, placement });
  const item = {
    icon: <Icon source={icon} />,
    label: "Summarize ticket",
    disabled: isDisabled,
    pickerRun: summarizeTicket,
  };
  return shouldShow ? makePickerAction(TicketEntryKey.Summarize, item) : undefined;
}

/** The entries that change the ticket's status, priority and teammate. */
export function useTicketActionEntries(ticket: Ticket): ToolbarAction[] {
  const { canManageTicket } = useTicketRights()(ticket);
  const { changeStatus, changePriority } = useTicketStatusPriorityChange(ticket, placement);
  const { options, teamAgents, selectedKey, assignAgent } = useTicketAgentAssignment(ticket, placement);
  // Comes after the hooks, which have to be called in the same order on every render. A ticket
  // without a silo counts as one in Tickets, so it keeps its entries; a ticket in another silo
  // gets none, even if the agent may manage it.
  if (!canManageTicket || (ticket.silo ?? TicketSilo.Tickets) !== TicketSilo.Tickets) return [];

  // A key that belongs to no agent of the team gets the unassign icon. An agent without an avatar
  // is shown by name as text. The avatar is hidden from screen readers because the option's label
  // already holds the name.
  function getTeammateIcon(key: string): ReactNode {
    const agent = teamAgents.find(({ ID }) => ID === key);
    if (!agent) return <Icon source={UserUnassign} />;
    return (
      <span aria-hidden>
        <Avatar size="2xs" type={agent.avatar ? "image" : "text"} src={agent.avatar} text={agent.name} />
      </span>
    );
  }

  // Status and priority list every value there is and mark the current one, which can still be
  // clicked. The teammates come from the assignment hook, and that list has its own search
  // placeholder and empty label.
  return [
    toCategory(TicketEntryKey.Status, "Status", ProgressCheck, {
      submenuOptions: Object.values(TicketStatus).map((status) => ({
        ...toSubmenuOption(status, ticketStatusLabels[status], <Icon source={ticketStatusLooks[status].icon} />),
        isSelected: status === ticket.status,
        onClick: () => changeStatus(status),
      })),
    }),
    toCategory(TicketEntryKey.Priority, "Priority", Flag, {
      submenuOptions: Object.values(TicketPriority).map((priority) => ({
        ...toSubmenuOption(
          String(priority),
          ticketPriorityLabels[priority],
          <Icon source={ticketPriorityIcons[priority].icon} color={ticketPriorityIcons[priority].color} />,
        ),
        isSelected: priority === ticket.priority,
        // The option's key is the priority as a string, but the change gets the value itself.
        onClick: () => changePriority(priority),
      })),
    }),
    toCategory(TicketEntryKey.Assign, "Assign to", UserAssign, {
      pickerScope: true,
      pickerScopePlaceholder: "Search teammate",
      pickerScopeEmptyLabel: "No teammates found",
      submenuOptions: options.map(({ key, name }) => ({
        ...toSubmenuOption(key, name, getTeammateIcon(key)),
        isSelected: key === selectedKey,
        onClick: () => assignAgent(key),
      })),
    }),
  ];
}
