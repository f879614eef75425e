import type { ReactNode } from "react";
import { DisplayTeammate } from "@/design-system/avatar/DisplayTeammate";
import { TextTableCell } from "@/design-system/table/TextTableCell";
import type { TableColumn } from "@/design-system/table/table.types";
import { formatDuration } from "@/foundation/format/format-duration";
import { formatNumber } from "@/foundation/format/numbers";
import styles from "./AssigneeTable.module.css";
import type { Assignee, AssigneeKind } from "./assignee-rows";

const nameColumn = { size: 250, fullWidth: true, sortable: true, sortValue: ({ name }: Assignee) => name };

export const NAME_COLUMNS: Record<AssigneeKind, TableColumn<Assignee>> = {
  team: {
    ...nameColumn,
    key: "team",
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

export const NO_VALUE = "-";

/** A sortable, right-aligned column that is at least `size` pixels wide. */
export const figureColumn = <Row,>(key: string, header: ReactNode, size: number): TableColumn<Row> => ({
  key,
  header,
  size,
  resizeMinSize: size,
  sortable: true,
  rightAlignHeader: true,
  cellClassName: styles.figure,
});

export const countColumn = <Row,>(
  key: string,
  header: ReactNode,
  size: number,
  getCount: (row: Row) => number,
): TableColumn<Row> => ({
  ...figureColumn(key, header, size),
  sortValue: getCount,
  renderCell: (row) => formatNumber(getCount(row)),
});

/** `getSeconds` returns false for a row without tickets, which sorts as the slowest. */
export const durationColumn = <Row,>(
  key: string,
  header: ReactNode,
  size: number,
  getSeconds: (row: Row) => number | false,
): TableColumn<Row> => {
  function read(row: Row): number {
    const seconds = getSeconds(row);
    return seconds === false ? Number.POSITIVE_INFINITY : seconds;
  }
  return {
    ...figureColumn(key, header, size),
    sortValue: read,
    renderCell: (row) => (Number.isFinite(read(row)) ? formatDuration(read(row)) : NO_VALUE),
  };
};
