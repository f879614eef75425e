import { useQuery } from "@tanstack/react-query";
import { ticketingTeams } from "../../fernholt/teams/teams.list";
import { groupsQuery } from "./groups.list";

/** Whether there is more than one team of a kind; false while loading. */
export function useHasMultipleTeams(kind: "chatting" | "ticketing"): boolean {
  const { data } = useQuery(kind === "chatting" ? groupsQuery.options : ticketingTeams.list.options);
  return (data?.length ?? 0) > 1;
}
