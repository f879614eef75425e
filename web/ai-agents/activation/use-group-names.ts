import { useCachedEntities } from "@/foundation/query/hooks";
import type { ChattingTeam } from "@/services/configuration/configuration.types";
import { groupsKeys } from "@/services/configuration/groups/groups.keys";

const list = new Intl.ListFormat("en", { type: "conjunction" });

/** The names of the teams as one phrase: "Sales and Support". */
export const useGroupNames = (ids: readonly number[]): string =>
  list.format(useCachedEntities<ChattingTeam>(ids.map(String), groupsKeys.get).map(({ name }) => name));
