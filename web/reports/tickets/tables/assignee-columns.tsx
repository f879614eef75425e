/*
 * Defines the first column of the tables, which names the team or teammate of a row and sorts by
 * that name.
 */
import { DisplayTeammate } from "@/design-system/avatar/DisplayTeammate";
import { TextTableCell } from "@/design-system/table/TextTableCell";
import type { TableColumn } from "@/design-system/table/table.types";
import type { Assignee, AssigneeKind } from "./assignee-rows";

const nameColumn = { size: 250, fullWidth: true, sortable: true, sortValue: ({ name }: Assignee) => name };

/**
 * The shared settings are spread first, so the team column's own size of 130 replaces their 250.
 */
export const NAME_COLUMNS: Record<AssigneeKind, TableColumn<Assignee>> = {
  team: {
    ...nameColumn,
    key: "team",
    size: 130,
    header: "Team",
    renderCell: ({ name }) => <TextTableCell bold>{name}</TextTableCell>,
  },
  teammate: {
    ...nameColumn,
    key: "teammates",
    header: "Teammates",
    resizeMinSize: 250,
    renderCell: ({ name, email, avatar }) => <DisplayTeammate {...{ name, email, avatar }} />,
  },
};
