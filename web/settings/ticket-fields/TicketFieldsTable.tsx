/*
 * Lists the ticket fields and lets a user open, activate, deactivate or delete them. A row click
 * or the Edit entry leads to the edit page, the switch changes the status in place, and Delete
 * opens a dialog held by the table. Whether a field is used in tickets decides both its menu
 * entries and which delete dialog appears. The rows come from the parent, so a change shows once
 * the parent passes new fields.
 */
import { useState } from "react";
import { useNavigate } from "react-router";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { Switch } from "@/design-system/switch/Switch";
import { ROW_MENU_COLUMN, RowMenu } from "@/design-system/table/RowMenu";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { getTicketListPath } from "@/foundation/paths/ticket-paths";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import { Tickets } from "@/icons/lib/Tickets";
import { ROLE_LEVEL_OPTIONS, TYPE_OPTIONS } from "@/inbox/tickets/fields/TicketFieldFormFields";
import { TYPE_ANALYTICS_NAMES } from "@/inbox/tickets/fields/use-ticket-field-form";
import { track } from "@/services/analytics/analytics.instance";
import { ticketFields } from "@/services/fernholt/custom-fields/custom-fields.list";
import { deleteTicketField, useUpdateCustomField } from "@/services/fernholt/custom-fields/custom-fields.update";
import { type TicketField, TicketFieldStatus } from "@/services/fernholt/help-desk.types";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";

const STATUS_ERROR = "Couldn't change the status.";

/**
 * A missing ticket count is taken as 0, so such a field counts as unused.
 */
const isInUse = ({ tickets = 0 }: TicketField) => tickets > 0;
const getRelatedTicketsPath = ({ apiKey }: TicketField) =>
  getTicketListPath("all", new URLSearchParams({ customFieldsExist: apiKey }));

/**
 * Activating runs at once, while deactivating first asks for confirmation. The switch reads
 * field.status, so it stays on while the dialog is open and after a cancel.
 */
function TicketFieldStatusSwitch({ field }: { field: TicketField }) {
  const { mutateAsync, isPending } = useUpdateCustomField();
  const { run } = useAsyncAction();
  const [isConfirming, setIsConfirming] = useState(false);
  // Returns the promise, so that useAsyncAction or ConfirmModal can follow the request and show
  // the error message if it fails.
  const setStatus = (status: TicketFieldStatus) => mutateAsync({ customFieldID: field.ID, update: { status } });
  // The dialog is inside the div on purpose: React events bubble along the component tree, so a
  // click in the dialog would otherwise reach the row and open the edit page.
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only keeps these clicks from the row.
    // biome-ignore lint/a11y/useKeyWithClickEvents: as above.
    <div onClick={(event) => event.stopPropagation()}>
      <Switch
        ariaLabel={`Toggle ${field.displayName} status`}
        on={field.status === TicketFieldStatus.Active}
        state={isPending ? "loading" : "regular"}
        onChange={(isOn) =>
          isOn ? run(() => setStatus(TicketFieldStatus.Active), { errorMessage: STATUS_ERROR }) : setIsConfirming(true)
        }
      />
      {isConfirming && (
        <ConfirmModal
          title="Deactivate ticket field?"
          confirmLabel="Deactivate field"
          errorMessage={STATUS_ERROR}
          onConfirm={() => setStatus(TicketFieldStatus.Deactivated)}
          onClose={() => setIsConfirming(false)}
        >
          <b>{field.displayName}</b> won't appear in ticket details.
          <br /> You can activate it again anytime.
        </ConfirmModal>
      )}
    </div>
  );
}

/**
 * Shows one of two dialogs. A field in use can't be deleted, and the confirm button leads to its
 * tickets instead; an unused field gets the real confirmation.
 */
function DeleteTicketFieldModal({ field, onClose }: { field: TicketField; onClose: () => void }) {
  const navigate = useNavigate();
  if (isInUse(field)) {
    return (
      <ConfirmModal
        title="Can't delete ticket field"
        icon={Delete}
        confirmLabel="View related tickets"
        onConfirm={() => navigate(getRelatedTicketsPath(field))}
        onClose={onClose}
      >
        <b>{field.displayName}</b> is used in tickets. Remove its values from those tickets to delete the field.
      </ConfirmModal>
    );
  }

  function remove() {
    // Sent before the request, so it counts confirmations and not completed deletions.
    track().ticketCustomFieldsDeleteFieldConfirmed({ custom_field_field_type: TYPE_ANALYTICS_NAMES[field.type] });
    return deleteTicketField(field.ID).catch((error) => {
      // A ticket may have got a value since the list was read; the dialog then says so.
      void ticketFields.list.invalidate();
      // Rethrown so that ConfirmModal sees the failure. Swallowing it would turn a failed deletion
      // into a success message.
      throw error;
    });
  }

  return (
    <ConfirmModal
      title="Delete this field?"
      kind="destructive"
      icon={Delete}
      confirmLabel="Delete field"
      successMessage="Ticket field deleted."
      errorMessage="Failed to delete ticket field."
      onConfirm={remove}
      onClose={onClose}
    >
      <b>{field.displayName}</b> will be removed from ticket details and the ticket field list.
    </ConfirmModal>
  );
}

export function TicketFieldsTable({ fields }: { fields: TicketField[] }) {
  const navigate = useNavigate();
  const teams = ticketingTeams.useAll();
  const isNarrow = useMediaQuery("(width < 1100px)");
  // Keeps the id and not the field, so the dialog reads the current row after a refresh. If the
  // ticket count went from 0 to 1, it switches to the "Can't delete" version; if the field is
  // gone, find returns undefined and the dialog disappears.
  const [idToDelete, setIdToDelete] = useState<string>();
  const fieldToDelete = fields.find(({ ID }) => ID === idToDelete);
  const edit = ({ ID }: TicketField) => void navigate(SettingsPaths.EDIT_TICKET_FIELD(ID));

  // Names follow the order of teams, and ids of unknown teams are dropped. With three teams, a
  // field in all three shows "All teams" and a field in two shows both names. A sole team is shown
  // by its name, since "All teams" would say less.
  function nameTeams({ teamIDs }: TicketField): string {
    const names = teams.flatMap(({ ID, name }) => (teamIDs.includes(ID) ? name : []));
    return teams.length > 1 && names.length === teams.length ? "All teams" : names.join(", ");
  }

  // The link to related tickets is offered only when there are some, between Edit and Delete.
  function renderActions(field: TicketField) {
    const viewTickets = {
      key: "view-related-tickets",
      label: "View related tickets",
      icon: Tickets,
      onClick: () => void navigate(getRelatedTicketsPath(field)),
    };
    return (
      <RowMenu
        subject={field.displayName}
        menuLabel="Ticket field action menu"
        actions={[
          { key: "edit", label: "Edit", icon: Edit, onClick: () => edit(field) },
          ...(isInUse(field) ? [viewTickets] : []),
          { key: "delete", label: "Delete", icon: Delete, kind: "warning", onClick: () => setIdToDelete(field.ID) },
        ]}
      />
    );
  }

  // Built inside the component because the team and menu cells use its teams, navigation and
  // delete state.
  const columns: TableColumn<TicketField>[] = [
    {
      key: "displayName",
      header: "Name",
      size: 136,
      fullWidth: true,
      sortable: true,
      sortValue: ({ displayName }) => displayName,
      renderCell: ({ displayName }) => <OverflowTooltipText text={displayName} />,
    },
    {
      key: "type",
      header: "Type",
      size: 124,
      // A type without a matching option leaves the cell empty.
      renderCell: ({ type }) => TYPE_OPTIONS.find(({ key }) => key === type)?.name,
    },
    {
      key: "teams",
      header: "Teams",
      size: 88,
      renderCell: (field) => <OverflowTooltipText text={nameTeams(field)} />,
    },
    {
      key: "roleLevel",
      header: "Who can edit",
      size: 170,
      renderCell: ({ roleLevel }) => ROLE_LEVEL_OPTIONS.find(({ value }) => value === roleLevel)?.label,
    },
    { key: "tickets", header: "Tickets", size: 84, sortable: true, sortValue: ({ tickets = 0 }) => tickets },
    { key: "status", header: "Active", size: 76, renderCell: (field) => <TicketFieldStatusSwitch field={field} /> },
    { ...ROW_MENU_COLUMN, renderCell: renderActions },
  ];
  // "Who can edit" is hidden on narrow screens to leave room for the rest. The delete dialog is a
  // sibling of the table, so clicks in it don't count as row clicks.
  return (
    <>
      <Table
        data={fields}
        columns={columns}
        columnVisibility={{ roleLevel: !isNarrow }}
        getRowId={({ ID }) => ID}
        size="large"
        pinnedHeader
        tableHeight="100%"
        onRowClick={({ item }) => edit(item)}
      />
      {fieldToDelete && <DeleteTicketFieldModal field={fieldToDelete} onClose={() => setIdToDelete(undefined)} />}
    </>
  );
}
