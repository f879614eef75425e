/*
 * Gives components the canned responses of a set of teams. The list query holds only ids, and the
 * records are read from their own cache entries.
 */
import { useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { useMappedEntities } from "@/foundation/query/hooks";
import { groupsQuery } from "../groups/groups.list";
import { useCurrentAgentGroupIds } from "../groups/use-current-agent-group-ids";
import { cannedResponsesQuery } from "./canned-responses.get";
import { cannedResponsesKeys } from "./canned-responses.keys";
import type { ChatCannedResponseRecord } from "./canned-responses.types";

/**
 * Kept outside the hook so that the mapper is the same function on each render.
 */
const asIs = (record: ChatCannedResponseRecord | undefined) => record;

/** The chat canned responses of these teams, those for everybody among them. */
export function useCannedResponsesOfTeams(group_ids: number[], enabled = true) {
  const list = useQuery({ ...cannedResponsesQuery.getOptions({ visibility: "all", filters: { group_ids } }), enabled });
  // An id without a cached record maps to undefined, which the filter below drops.
  const records = useMappedEntities(list.data ?? [], cannedResponsesKeys.get, asIs);
  return { list, responses: useMemo(() => records.filter((record) => record !== undefined), [records]) };
}

/** The chat canned responses of the signed-in agent's teams. */
export function useAgentCannedResponses() {
  const teams = groupsQuery.useQuery();
  const { list, responses } = useCannedResponsesOfTeams(
    useCurrentAgentGroupIds().map(Number),
    teams.data !== undefined,
  );
  // Cached responses win over errors: once the list has data, a failed refetch sets neither flag.
  // A failed team query counts too, because the list would stay disabled and seem to load forever.
  const isError = list.data === undefined && (teams.isError || list.isError);
  return { responses, isError, isLoading: list.data === undefined && !isError };
}
