import { useMemo } from "react";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { useCachedEntities } from "@/foundation/query/hooks";
import type { ChattingTeam } from "@/services/configuration/configuration.types";
import { groupsKeys } from "@/services/configuration/groups/groups.keys";
import { groupsQuery } from "@/services/configuration/groups/groups.list";

/** Every chatting team, since a rule may name one that the viewer isn't in. Suspends until they are loaded. */
export function useTeamOptions(): PickerOption[] {
  const teams = useCachedEntities<ChattingTeam>(groupsQuery.useSuspenseQuery().data, groupsKeys.get);
  return useMemo(() => teams.map(({ id, name }) => ({ key: String(id), name })), [teams]);
}
