import { useMemo } from "react";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { useCachedEntities } from "@/foundation/query/hooks";
import type { ChattingTeam } from "@/services/configuration/configuration.types";
import { groupsKeys } from "@/services/configuration/groups/groups.keys";
import { groupsQuery } from "@/services/configuration/groups/groups.list";
import { ChatRoutingStrings } from "./chat-routing-strings";

/** Every chatting team, since a rule may name one that the viewer isn't in. Suspends until they are loaded. */
export function useTeamOptions(): PickerOption[] {
  const teams = useCachedEntities<ChattingTeam>(groupsQuery.useSuspenseQuery().data, groupsKeys.get);
  return useMemo(() => teams.map(({ id, name }) => ({ key: String(id), name })), [teams]);
}

/** The message for a picker whose team is no longer among the options. */
export const getDeletedTeamError = (options: PickerOption[], groupId: number | undefined): string | undefined =>
  groupId === undefined || options.some(({ key }) => key === String(groupId))
    ? undefined
    : ChatRoutingStrings.editor.actions.deletedTeam;
