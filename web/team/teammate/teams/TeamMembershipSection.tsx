/*
 * Shows the teams a teammate belongs to as a searchable table, with controls to leave a team or
 * join more. The same component serves chat and ticket teams: `field` selects the list of ids in
 * the shared teammate form, and everything shown is derived from that list and `teams`. Joining
 * and leaving write a new list back through `edit`, which renders the section again; nothing is
 * sent from here.
 */
import { partition, union, without } from "es-toolkit";
import { useState } from "react";
import { z } from "zod";
import { DisplayTeam } from "@/design-system/avatar/DisplayTeam";
import { Button } from "@/design-system/button/Button";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { Flex } from "@/design-system/flex/Flex";
import { passFocusOn } from "@/design-system/focus/focus-return";
import { MultiPickerField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { SearchInput } from "@/design-system/search-input/SearchInput";
import { SettingsSection } from "@/design-system/settings-form/SettingsForm";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { Tag } from "@/design-system/tag/Tag";
import { noop } from "@/foundation/async/noop";
import { countOf } from "@/foundation/format/numbers";
import { Close } from "@/icons/lib/Close";
import { UsersGroup } from "@/icons/lib/UsersGroup";
import { useTeammate } from "../teammate-context";

type TeamType = "chatting" | "ticketing";

/**
 * A `removeDisabledReason` disables the row's remove button and becomes its tooltip; undefined
 * means that the teammate may leave the team.
 */
interface TeamRow {
  id: string;
  name: string;
  isDefault: boolean;
  removeDisabledReason?: string;
}

interface TeamMembershipSectionProps {
  field: "chatGroupIds" | "ticketTeamIds";
  teamType: TeamType;
  /** All teams of the organization. */
  teams: TeamRow[];
  /**
   * When false, the remove column and the "Add to team" action are both left out, and the table is
   * read-only.
   */
  canManage: boolean;
  /**
   * Left out when the viewer can't create teams; the modal for "no more teams" then only offers
   * "OK".
   */
  onCreateTeam?: () => void;
}

const NAME_COLUMN: TableColumn<TeamRow> = {
  key: "name",
  header: "Team name",
  fullWidth: true,
  renderCell: ({ name, isDefault }) => (
    <Flex alignItems="center" gap="var(--spacing-2)">
      <DisplayTeam name={name} />
      {isDefault && <Tag size="sm" value="Default" />}
    </Flex>
  ),
};

/** The teams that the teammate is in. Adding and removing only change the form. */
export function TeamMembershipSection({ field, teamType, teams, canManage, onCreateTeam }: TeamMembershipSectionProps) {
  const { values, form, edit } = useTeammate();
  const [search, setSearch] = useState("");
  // Opening is refused while the form is saving, since the table's action sets this to
  // `!form.isSaving`. Which modal appears depends on whether any team is left to join.
  const [isAdding, setIsAdding] = useState(false);
  const ids = values[field];
  // Default teams come first, the rest by name. For a default `b` and an ordinary `a` the
  // difference is 1 - 0 = 1, which puts `b` ahead; equal flags give 0 and fall through to the
  // names.
  const sorted = teams.toSorted((a, b) => Number(b.isDefault) - Number(a.isDefault) || a.name.localeCompare(b.name));
  // Both halves keep the sorted order. The title counts all of `joined`, while the search narrows
  // only the table. An id that matches no team is in neither half, but stays in the form's list.
  const [joined, available] = partition(sorted, ({ id }) => ids.includes(id));
  const close = () => setIsAdding(false);

  const removeColumn: TableColumn<TeamRow> = {
    key: "remove",
    size: 64,
    rightAlignHeader: true,
    // Removing an id keeps the others in order, so the list needs no new sorting. The button is
    // also disabled during a save.
    renderCell: ({ id, name, removeDisabledReason }) => (
      <Button
        kind="plain"
        size="sm"
        icon={Close}
        aria-label={`Remove from ${name}`}
        disabled={form.isSaving || removeDisabledReason !== undefined}
        tooltipContent={removeDisabledReason}
        onClick={passFocusOn(() => edit(field, without(ids, id)))}
      />
    ),
  };

  const searchLabel = `Search ${teamType} team`;
  return (
    <SettingsSection title={`Member of ${countOf(joined.length, `${teamType} team`)}`}>
      <SearchInput
        size="sm"
        ariaLabel={searchLabel}
        placeholder={searchLabel}
        showClearIcon
        value={search}
        onChange={setSearch}
        // Enter would submit the page's form.
        onKeyDown={(event) => event.key === "Enter" && event.preventDefault()}
      />
      <Table
        size="medium"
        data={joined.filter(({ name }) => name.toLowerCase().includes(search.toLowerCase()))}
        columns={canManage ? [NAME_COLUMN, removeColumn] : [NAME_COLUMN]}
        getRowId={({ id }) => id}
        showInlineAction={canManage}
        inlineActionLabel="Add to team"
        onInlineActionClick={() => setIsAdding(!form.isSaving)}
      />
      {isAdding &&
        (available.length > 0 ? (
          <AddToTeamModal
            teams={available}
            teamType={teamType}
            onAssign={(added) => edit(field, union(ids, added).sort())}
            onClose={close}
          />
        ) : (
          <AllAssignedModal {...{ teamType, onCreateTeam }} onClose={close} />
        ))}
    </SettingsSection>
  );
}

const schema = z.object({ ids: z.array(z.string()) });

interface AddToTeamModalProps {
  teams: TeamRow[];
  teamType: TeamType;
  /**
   * Gets only the newly picked ids. The section merges them into the current list and sorts the
   * result: "1" and "3" plus "2" become "1", "2", "3". Without the sorting, leaving a team and
   * joining it again would look like a change.
   */
  onAssign: (ids: string[]) => void;
  onClose: () => void;
}

function AddToTeamModal({ teams, teamType, onAssign, onClose }: AddToTeamModalProps) {
  // A form of its own, separate from the page's: picks reach the teammate's form only on submit,
  // and closing the modal drops them. As it starts empty, "not dirty" means that nothing is
  // picked.
  const form = useSchemaForm({ schema, saved: { ids: [] } });
  return (
    <FormModal
      form={form}
      title="Add to team"
      submitLabel="Add to team"
      submitDisabled={!form.isDirty}
      onSubmit={({ ids }) => {
        // Closing comes first. If the last available teams were picked, assigning them with the
        // modal still open could switch to the "no more teams" modal.
        onClose();
        onAssign(ids);
      }}
      onClose={onClose}
    >
      <MultiPickerField
        control={form.control}
        name="ids"
        labelText={`Select ${teamType} team`}
        placeholder="Enter team name"
        searchMode="always"
        defaultOpen
        selectAllOptionText="Select all"
        floatingStrategy="fixed"
        listFullWidth
        options={teams.map(({ id, name }) => ({ key: id, name, avatar: { type: "text", shape: "rounded-square" } }))}
      />
    </FormModal>
  );
}

function AllAssignedModal({
  teamType,
  onCreateTeam,
  onClose,
}: Pick<TeamMembershipSectionProps, "teamType" | "onCreateTeam"> & { onClose: () => void }) {
  return (
    <ConfirmModal
      icon={UsersGroup}
      title="No more teams to join"
      confirmLabel={onCreateTeam ? `Create ${teamType} team` : "OK"}
      onConfirm={noop}
      onDone={() => {
        // This modal is closed before team creation opens, so that the two don't overlap.
        onClose();
        onCreateTeam?.();
      }}
      onClose={onClose}
    >
      This teammate is already in every {teamType} team.
    </ConfirmModal>
  );
}
