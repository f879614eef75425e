import { workflowsSummaryQuery } from "@/services/workflows/workflows.summary";
import { getStateProperties } from "../navigation/playbook-analytics";

/** What every event of the playbook says about it; nothing until its summary is loaded. */
export function useStateProperties() {
  const summary = workflowsSummaryQuery.useQuery().data;
  return summary && getStateProperties(summary);
}
