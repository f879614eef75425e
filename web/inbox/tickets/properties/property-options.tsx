/*
 * Prepares the options of the status and priority pickers once, when the module loads, from the
 * enum values and their shared labels.
 */
import { TicketPriorityLabel } from "@/conversation/ticket-labels/TicketPriorityLabel";
import { ticketStatusLooks } from "@/conversation/ticket-labels/ticket-looks";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { TicketPriority, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { ticketPriorityLabels, ticketStatusLabels } from "@/services/fernholt/tickets/ticket-labels";

/**
 * The options appear in the order in which the enum lists its values.
 */
export const ticketStatusOptions: PickerOption[] = Object.values(TicketStatus).map((status) => ({
  key: status,
  name: ticketStatusLabels[status],
  icon: ticketStatusLooks[status].icon,
}));

/**
 * Picker keys are strings, so the numeric priority is converted here and the priority picker
 * converts it back. One element serves both the list and the selected value, which keeps them
 * alike.
 */
function toPriorityOption(priority: TicketPriority): PickerOption {
  const body = <TicketPriorityLabel priority={priority} withLabel />;
  return {
    key: String(priority),
    name: ticketPriorityLabels[priority],
    customElement: { listItemBody: body, selectedItemBody: body },
  };
}

/** The keys are the priorities as strings. */
export const ticketPriorityOptions = Object.values(TicketPriority).map(toPriorityOption);
