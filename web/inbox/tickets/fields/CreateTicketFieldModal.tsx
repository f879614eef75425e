/*
 * Connects the ticket field form to a dialog that creates the field from the inbox. The team IDs
 * feed the form's initial selection, and the matching records supply the names in the picker.
 */
import { FormModal } from "@/design-system/form-modal/FormModal";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { TicketFieldFormFields } from "./TicketFieldFormFields";
import { useTicketFieldCreation, useTicketFieldForm } from "./use-ticket-field-form";

export function CreateTicketFieldModal({ onClose }: { onClose: () => void }) {
  const { data: teamIds, isPending } = ticketingTeams.list.useQuery();
  const teams = ticketingTeams.useRecords(teamIds);
  // Until the IDs have loaded, the form gets an empty list and preselects no team; the picker is
  // disabled meanwhile.
  const form = useTicketFieldForm(teamIds ?? []);
  return (
    <FormModal
      form={form}
      title="Create ticket field"
      submitLabel="Create ticket field"
      submitWhen="valid"
      successMessage="Ticket field created."
      errorMessage="Failed to create ticket field."
      onSubmit={useTicketFieldCreation("inbox")}
      onClose={onClose}
    >
      <TicketFieldFormFields
        form={form}
        teamOptions={teams.map(({ ID, name }) => ({ key: ID, name }))}
        isTeamsDisabled={isPending}
      />
    </FormModal>
  );
}
