/*
 * Turns descriptions of figures into both table columns and CSV columns, so that the screen and
 * the export draw on the same `getValue`. The card puts a name column first, then the figures,
 * then an optional extra column, and lets the fitting hook shrink them for narrow windows. Cells
 * get formatted text, while sorting and the export work on the raw values.
 */
import { snakeCase } from "es-toolkit";
import type { ComponentProps, ReactNode } from "react";
import { Table } from "@/design-system/table/Table";
import type { RowId, TableColumn } from "@/design-system/table/table.types";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { buildCsv } from "@/foundation/files/csv";
import type { ReportName } from "../../report-names";
import { type Figure, type FigureFormat, formatFigure } from "../breakdown/breakdown-rows";
import { ChartCard } from "../ChartCard";
import { ExportCsvButton } from "../ExportCsvButton";
import { useFittingColumns } from "../table/use-fitting-columns";
import styles from "./FiguresTableCard.module.css";

export interface FigureColumn<Row> extends FigureFormat {
  label: string;
  /**
   * Serves as the CSV header and as the column's key, so it must be unique within a table and must
   * not be "name", the key of the pinned first column.
   */
  exportLabel: string;
  getValue: (row: Row) => Figure;
  /** Wraps the formatted figure, for example in a tooltip. */
  render?: (text: string, row: Row) => ReactNode;
  size?: number;
}

export function toFigureColumn<Row>(figure: FigureColumn<Row>): TableColumn<Row> {
  // The whole `figure` goes to `formatFigure` as the format, because it also carries the fields of
  // `FigureFormat`. Without `render`, the formatted text is shown unchanged.
  const { label, exportLabel, getValue, render = (text) => text, size = 160 } = figure;
  return {
    key: exportLabel,
    header: label,
    size,
    rightAlignHeader: true,
    renderCell: (row) => <div className={styles.figure}>{render(formatFigure(getValue(row), figure), row)}</div>,
  };
}

/**
 * The class comes after the spread, so a `className` passed in is replaced, not merged.
 */
export const NameCell = (props: ComponentProps<"div">) => <div {...props} className={styles.name} />;

interface FiguresTableCardProps<Row> {
  title: string;
  tooltip?: ReactNode;
  reportName: ReportName;
  filename: string;
  rows: Row[];
  /**
   * Heads the name column as written and the CSV column in snake case: "Team member" is exported
   * as `team_member`.
   */
  nameLabel: string;
  getName: (row: Row) => string;
  renderName: (row: Row) => ReactNode;
  figures: FigureColumn<Row>[];
  /** After the figures, and not exported. */
  lastColumn?: TableColumn<Row>;
}

/** A sortable table of named things and their figures, with its CSV export. */
export function FiguresTableCard<Row extends { id: RowId }>(props: FiguresTableCardProps<Row>) {
  const { title, tooltip, reportName, filename, rows, nameLabel, getName, renderName, figures, lastColumn } = props;
  // The name must stay first, because the fitting hook gives index 0 the wider limit for names and
  // divides the remaining room among the others.
  const fitting = useFittingColumns<Row>([
    {
      key: "name",
      header: nameLabel,
      fullWidth: true,
      size: 240,
      sortable: true,
      sortValue: getName,
      renderCell: renderName,
    },
    ...figures.map((figure) => ({
      ...toFigureColumn(figure),
      sortable: true,
      // A row without a figure sorts as 0, together with the rows that really have 0.
      sortValue: (row: Row) => figure.getValue(row) ?? 0,
    })),
    ...(lastColumn ? [lastColumn] : []),
  ]);
  // Rows are exported in the order of `rows`, whatever sorting the table shows. Each header's
  // `key` is its index in the row array, so the name and the figures must be listed in the same
  // order in both arguments.
  const getCsv = () =>
    buildCsv(
      rows.map((row) => [getName(row), ...figures.map(({ getValue }) => getValue(row))]),
      [snakeCase(nameLabel), ...figures.map(({ exportLabel }) => exportLabel)].map((plainHeader, key) => ({
        key,
        plainHeader,
      })),
    );
  return (
    <ChartCard
      {...{ title, tooltip }}
      headerRight={<ExportCsvButton source="table" {...{ reportName, filename, getCsv }} />}
      chart={
        <Table
          backgroundColor={DesignToken.SurfacePrimaryDefault}
          data={rows}
          getRowId={({ id }) => id}
          pinnedColumns={["name"]}
          {...fitting}
        />
      }
    />
  );
}
