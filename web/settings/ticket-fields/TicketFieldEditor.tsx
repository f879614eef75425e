/*
 * Holds the form that both creates and edits a ticket field, depending on whether a field is
 * passed. It gathers the teams and the names already taken, hands them to useTicketFieldForm, and
 * returns to the given path after a save or Cancel.
 */
import { useState } from "react";
import { useNavigate } from "react-router";
import { CopyField } from "@/design-system/copy-field/CopyField";
import { SettingsForm } from "@/design-system/settings-form/SettingsForm";
import type { ActionMessages } from "@/design-system/toast/use-async-action";
import { TicketFieldFormFields } from "@/inbox/tickets/fields/TicketFieldFormFields";
import { type TicketFieldPayload, useTicketFieldForm } from "@/inbox/tickets/fields/use-ticket-field-form";
import { ticketFields } from "@/services/fernholt/custom-fields/custom-fields.list";
import type { TicketField } from "@/services/fernholt/help-desk.types";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";

interface TicketFieldEditorProps {
  /** Absent for a new one. */
  field?: TicketField;
  /** Where a save and Cancel lead. */
  returnTo: string;
  submitLabel?: string;
  successMessage: string;
  errorMessage: ActionMessages["errorMessage"];
  /**
   * The second argument is the payload of the values the form opened with, so a caller can tell
   * what changed.
   */
  onSubmit: (field: TicketFieldPayload, opened: TicketFieldPayload) => Promise<unknown>;
}

export function TicketFieldEditor({ field, returnTo, onSubmit, ...submit }: TicketFieldEditorProps) {
  const navigate = useNavigate();
  const { data: teamIds, isPending } = ticketingTeams.list.useQuery();
  const teams = ticketingTeams.useRecords(teamIds);
  // The edited field is left out, so keeping its own name is no clash. For a new field nothing is
  // excluded.
  const others = ticketFields.useSuspenseAll().filter(({ ID }) => ID !== field?.ID);
  // Taken once on mount. A list refresh while the form is open, even one that brings in the field
  // just created, doesn't alter the reserved names.
  const [reservedNames] = useState(() => others.map(({ displayName }) => displayName));
  const form = useTicketFieldForm(teamIds ?? [], { field, reservedNames });
  const leave = () => void navigate(returnTo);
  return (
    <SettingsForm
      {...submit}
      form={form}
      onSubmit={(payload, opened) => onSubmit(payload, form.toPayload(opened))}
      onDone={leave}
      onCancel={leave}
    >
      <TicketFieldFormFields
        form={form}
        teamOptions={teams.map(({ ID, name }) => ({ key: ID, name }))}
        isTeamsDisabled={isPending}
        isTypeFixed={field !== undefined}
      />
      {field && <CopyField label="API key" value={field.apiKey} />}
    </SettingsForm>
  );
}
