/*
 * Runs both teammate filter definitions in the shared example frame, with the same starting value.
 */
import { ReportFilterExample } from "../report-filter/ReportFilterExample";
import { ComparableTeammateFilter, TeammateFilter } from "./TeammateFilter";

const start = { value: ["ada novak"] };

export function Added() {
  return <ReportFilterExample definition={TeammateFilter} start={start} />;
}

export function Compared() {
  return <ReportFilterExample definition={ComparableTeammateFilter} start={start} />;
}

/**
 * The same definition as in Added; only `kind` differs.
 */
export function TheOnlyFilter() {
  return <ReportFilterExample definition={TeammateFilter} start={start} kind="primary" />;
}
