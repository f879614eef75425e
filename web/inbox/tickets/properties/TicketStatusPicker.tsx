/*
 * Lets an agent pick a ticket status. Statuses serve directly as picker keys, so the chosen key is
 * only cast, not converted, and a missing value leaves no key selected.
 */
import { KeyPicker, type KeyPickerFieldProps } from "@/design-system/picker/KeyPicker";
import type { TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { ticketStatusOptions } from "./property-options";

interface TicketStatusPickerProps extends KeyPickerFieldProps {
  value: TicketStatus | undefined;
  onChange: (status: TicketStatus) => void;
}

export function TicketStatusPicker({ value, onChange, ...props }: TicketStatusPickerProps) {
  return (
    <KeyPicker
      placeholder="Select status"
      searchMode="never"
      {...props}
      options={ticketStatusOptions}
      selectedKey={value}
      onChange={(key) => onChange(key as TicketStatus)}
    />
  );
}
