/*
 * Builds the "Run skill" entry, whose submenu lists the ticket's skills with a preview of their
 * tasks. The skills are queried only after the menu has called `onOverflowOpen`. Choosing one
 * starts it, either as a default skill or as an existing workflow at its current revision, and
 * then waits for the run to end.
 */
import { useState } from "react";
import type { ToolbarAction, ToolbarSubmenuOption } from "@/composer/toolbar/toolbar-action.types";
import { Icon } from "@/design-system/icon/Icon";
import { Automation } from "@/icons/lib/Automation";
import { workflowListItemQuery, workflowQuery } from "@/services/workflows/workflows.get";
import { TicketEditState, useTicketEditState } from "../../properties/use-can-edit-ticket-state";
import { TicketSkillActionList } from "../../skills/details/TicketSkillActionList";
import { NoSkillsNotice } from "../../skills/SkillPicker";
import { reportFailedRunStart, requestTicketSkillRun, waitForSkillRun } from "../../skills/skill-runs";
import { type SkillPickerItem, useSkillPickerItems } from "../../skills/use-skill-picker-items";
import { TicketEntryKey, toCategory, toSubmenuOption } from "./ticket-entries";

/**
 * Suspends until the workflow is loaded. A default skill carries its tasks with it and needs no
 * such query.
 */
function SkillPreview({ skillId }: { skillId: string }) {
  return <TicketSkillActionList tasks={workflowListItemQuery.useSuspenseQuery(skillId).data.definition.tasks} />;
}

export function useTicketRunSkillEntry(ticketID: string): ToolbarAction | undefined {
  const canRunSkills = useTicketEditState(ticketID) === TicketEditState.Default;
  const [isEnabled, setIsEnabled] = useState(false);
  const { items, isLoading, isError, refetchSkills, runDefaultSkill } = useSkillPickerItems(ticketID, isEnabled);
  if (!canRunSkills) return undefined;

  // Resolves to the ID that the wait needs. For a default skill it is known only after the start,
  // and a missing one is thrown as an error because there would be no run to wait for.
  async function start(item: SkillPickerItem): Promise<string> {
    if (item.kind === "default") {
      const skillId = await runDefaultSkill(item.skill);
      if (!skillId) throw new Error(`Default skill ${item.key} did not start`);
      return skillId;
    }
    // The failure is reported here and thrown again, so the run isn't requested and the picker's
    // run fails too. A workflow without a revision counts as revision 0.
    const { revision = 0 } = await workflowQuery.fetch(item.skillId).catch((error) => {
      reportFailedRunStart(error);
      throw error;
    });
    await requestTicketSkillRun(item.skillId, ticketID, revision);
    return item.skillId;
  }

  const toOption = (item: SkillPickerItem): ToolbarSubmenuOption => ({
    ...toSubmenuOption(item.key, item.label, <Icon source={Automation} />),
    preview:
      item.kind === "default" ? (
        <TicketSkillActionList tasks={item.skill.tasks} />
      ) : (
        <SkillPreview skillId={item.skillId} />
      ),
    // Any outcome but "succeeded" becomes an error. The signal reaches only the wait, so an abort
    // doesn't cancel the requests that start the run.
    async pickerRun(signal) {
      const skillId = await start(item);
      const outcome = await waitForSkillRun(ticketID, skillId, signal);
      if (outcome !== "succeeded") throw new Error(`Skill ${skillId} run ended ${outcome}`);
    },
  });

  // After a failed load there are no options and no empty state, so the failure doesn't read as
  // "no skills". The skeleton is for a first load; a refetch keeps the items already there.
  return {
    ...toCategory(TicketEntryKey.RunSkill, "Run skill", Automation, {
      isPickerSkeleton: isLoading && items.length === 0,
      submenuOptions: isError ? [] : items.map(toOption),
      pickerEmptyState: isError ? undefined : () => <NoSkillsNotice />,
    }),
    onOverflowOpen() {
      void refetchSkills();
      setIsEnabled(true);
    },
  };
}
