import type { ExportFileFormat, ExportPeriod, ExportType } from "@/services/reports/exports/exports.types";

export const EXPORT_TYPE_LABELS: Record<ExportType, string> = {
  chats: "Chats",
  chat_ratings: "Chat ratings",
  teammates: "Teammates",
  tickets: "Tickets",
};

export const EXPORT_PERIOD_LABELS: Record<ExportPeriod, string> = {
  daily: "Every day",
  weekly: "Every Monday",
  monthly: "First day of every month",
};

export const FILE_FORMATS = [
  { key: "standard", name: "CSV (UTF-8)", file: { format: "csv", encoding: "utf-8", delimiter: "," } },
  {
    key: "spreadsheet",
    name: "CSV for Excel (UTF-16)",
    file: { format: "csv", encoding: "utf-16le", delimiter: "\t" },
  },
] as const;

const findByEncoding = ({ format, encoding }: ExportFileFormat) =>
  FILE_FORMATS.find(({ file }) => file.format === format && file.encoding === encoding);

export const getFileFormatLabel = (file: ExportFileFormat): string =>
  findByEncoding(file)?.name ?? `${file.format.toUpperCase()} (${file.encoding.toUpperCase()})`;

/** Empty for a file that no option describes, such as one with another delimiter. */
export function getFileFormatKey(file: ExportFileFormat): string {
  const option = findByEncoding(file);
  return option?.file.delimiter === file.delimiter ? option.key : "";
}

export const findFileFormat = (key: string): ExportFileFormat | undefined =>
  FILE_FORMATS.find((option) => option.key === key)?.file;

/** A report covers the period that has just ended, so it is sent on the first day of the next. */
export function getNextReportDate(period: ExportPeriod, today: Temporal.PlainDate): Temporal.PlainDate {
  if (period === "monthly") return today.with({ day: 1 }).add({ months: 1 });
  return today.add({ days: period === "daily" ? 1 : 8 - today.dayOfWeek });
}
