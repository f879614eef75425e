/*
 * Shows the keyword filter in the shared example wrapper, once with a quoted phrase applied and
 * once empty.
 */
import { ReportFilterExample } from "../report-filter/ReportFilterExample";
import { KeywordFilter } from "./KeywordFilter";

export function Applied() {
  return <ReportFilterExample definition={KeywordFilter} start={{ value: '"money back"' }} />;
}

export function Empty() {
  return <ReportFilterExample definition={KeywordFilter} kind="primary" />;
}
