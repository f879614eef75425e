/*
 * Keeps a draft of the agent's teams while the picker is open and saves it at the end if the set
 * of teams changed. The draft also remembers the team ids from the start of the edit, which serve
 * for the comparison and go along with the save.
 */
import { isEqual } from "es-toolkit";
import { useState } from "react";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { track } from "@/services/analytics/analytics.instance";
import { toAgentTeamIds } from "../../create/chatting-teams";
import { useAgentSetting } from "../use-agent-setting";
import { useProfileAgent } from "../use-profile-agent";

const toIds = (options: readonly PickerOption[]) => toAgentTeamIds(options.map(({ key }) => key));

/** The agent's teams besides the general one. The choice is saved when the list closes. */
export function useAiAgentTeams(options: readonly PickerOption[]) {
  const { agent } = useProfileAgent();
  const [edit, setEdit] = useState<{ selected: readonly PickerOption[]; before: number[] } | null>(null);
  const { value: teamIds = [], save } = useAgentSetting(agent, {
    name: "teams",
    errorMessage: "Couldn't save teams.",
    onSaved: (teams) => track().aiAgentGroupsChanged({ group_count: teams.length }),
  });
  // Option keys are converted to numbers to match the saved ids. Saved ids without an option are
  // left out.
  const shown = options.filter(({ key }) => teamIds.includes(Number(key)));

  return {
    selectedTeams: edit?.selected ?? shown,
    isEditing: edit !== null,
    startEditing: () => setEdit({ selected: shown, before: toIds(shown) }),
    // Ignored when no edit is open; null clears the selection.
    selectTeams: (selected: readonly PickerOption[] | null) =>
      setEdit((current) => current && { ...current, selected: selected ?? [] }),
    finishEditing() {
      if (!edit) return;
      setEdit(null);
      const teams = toIds(edit.selected);
      // The order in which teams are picked has no meaning.
      if (!isEqual(teams.toSorted(), edit.before.toSorted())) void save(teams, edit.before);
    },
  };
}
