import type { FernholtAgent } from "@/services/fernholt/help-desk.types";

/** Views of one agent are nobody else's business; other records have no such owner. */
export const isVisibleTo = (
  record: { ID: string | number; agentID?: string | null },
  { ID }: Pick<FernholtAgent, "ID">,
): boolean => !("filters" in record) || !record.agentID || record.agentID === ID;
