export interface CsvColumn<Row> {
  key: keyof Row;
  plainHeader: string;
}

const FORMULA_START = /^[=+\-@\t\r]/;
const PLAIN_NUMBER = /^[+-]?\d+(\.\d+)?$/;
const LINE_END = "\r\n";

/** Escapes a cell so that spreadsheets don't run it as a formula. */
export function escapeCsvCell(text: string): string {
  const isFormula = FORMULA_START.test(text) && !PLAIN_NUMBER.test(text);
  return `"${(isFormula ? `'${text}` : text).replaceAll('"', '""')}"`;
}

export function buildCsv<Row>(rows: Row[], columns: CsvColumn<Row>[]): string {
  const header = columns.map(({ plainHeader }) => escapeCsvCell(plainHeader));
  const lines = rows.map((row) =>
    columns.map(({ key }) => {
      const value = row[key];
      return value === null || value === undefined ? "" : escapeCsvCell(String(value));
    }),
  );
  return [header, ...lines].map((cells) => cells.join(",")).join(LINE_END);
}

export function csvFromMatrix(rows: string[][]): string {
  return rows.map((cells) => cells.map(escapeCsvCell).join(",")).join(LINE_END);
}

export function csvBlob(csv: string): Blob {
  return new Blob([csv], { type: "text/csv;charset=utf-8;" });
}

/** An object URL for the table as a CSV file; the caller must revoke it. @public */
export function csvObjectUrl<Row>(rows: Row[], columns: CsvColumn<Row>[]): string {
  return URL.createObjectURL(csvBlob(buildCsv(rows, columns)));
}
