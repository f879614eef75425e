/*
 * Lets an agent pick a ticket priority, turning the number into a string key for the picker and
 * back again for the caller.
 */
import { KeyPicker, type KeyPickerFieldProps } from "@/design-system/picker/KeyPicker";
import type { TicketPriority } from "@/services/fernholt/fernholt-api.types";
import { ticketPriorityOptions } from "./property-options";

interface TicketPriorityPickerProps extends KeyPickerFieldProps {
  value: TicketPriority | undefined;
  onChange: (priority: TicketPriority) => void;
}

/**
 * Callers can override the placeholder and search mode, but not the options, key or handler set
 * after the spread.
 */
export function TicketPriorityPicker({ value, onChange, ...props }: TicketPriorityPickerProps) {
  return (
    <KeyPicker
      placeholder="Select priority"
      searchMode="never"
      {...props}
      options={ticketPriorityOptions}
      selectedKey={String(value)}
      onChange={(key) => onChange(Number(key) as TicketPriority)}
    />
  );
}
