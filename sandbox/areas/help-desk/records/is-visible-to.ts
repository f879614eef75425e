import type { FernholtAgent } from "@/services/fernholt/help-desk.types";

/** A private view is visible to its agent only; all other records are visible to everybody. */
export const isVisibleTo = (
  record: { ID: string | number; agentID?: string | null },
  { ID }: Pick<FernholtAgent, "ID">,
): boolean => !("filters" in record) || !record.agentID || record.agentID === ID;
