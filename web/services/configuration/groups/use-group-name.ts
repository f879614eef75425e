import { groupQuery } from "./groups.get";

/** A chatting team's name. The default team's name is shown until it is known. */
export function useGroupName(id: number | undefined): string {
  return groupQuery.useQuery(String(id ?? ""), { enabled: id !== undefined }).data?.name || "General";
}
