/*
 * Shows the navigator with both kinds of label and with no records. `Pages` holds the current
 * page, since the navigator keeps none itself.
 */
import { type ComponentProps, useState } from "react";
import { PageNavigator } from "./PageNavigator";

function Pages(props: Pick<ComponentProps<typeof PageNavigator>, "totalRecords" | "showRangeLabel">) {
  const [page, setPage] = useState(1);
  return <PageNavigator {...props} currentPage={page} recordsPerPage={20} onPageChange={setPage} />;
}

export function PageOfPages() {
  return <Pages totalRecords={95} />;
}

export function RangeOfRecords() {
  return <Pages totalRecords={95} showRangeLabel />;
}

/**
 * No records still make one page, labelled "0–0 of 0".
 */
export function OnePage() {
  return <Pages totalRecords={0} showRangeLabel />;
}
