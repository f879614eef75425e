/*
 * Renders the controls of one smart campaign: the AI switch, the team picker and the button that
 * enables or republishes. Where the state has no team, a button to the administrators page takes
 * the place of the picker and the main button. The values and writes come from `state`, while the
 * handlers spread on the wrapper tell the parent through `onActiveChange` whether the controls are
 * in use.
 */
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { getAdministratorsPath } from "@/foundation/paths/team-management-paths";
import { getTeamManagementPaths } from "@/routing/team/use-team-management-paths";

import { campaignGroupOptions } from "../access/campaign-group-options";
import { CampaignsGroupPicker } from "../list/filters/CampaignsGroupPicker";
import { AiPersonalizationSwitch } from "../recommended/AiPersonalizationSwitch";
import { useActiveRegion } from "../recommended/preview/use-active-region";
import { RecommendedActionStrings } from "../recommended/recommended-action-strings";
import { SetUpAiAgentButton } from "../recommended/SetUpAiAgentButton";
import styles from "./smart.module.css";
import { SmartCampaignStrings } from "./smart-strings";
import type { SmartBlockState } from "./use-smart-block";

interface SmartCampaignActionsProps {
  state: SmartBlockState;
  /**
   * `SmartCampaignBlock` passes a state setter here, which starts and stops the rotation of its
   * preview.
   */
  onActiveChange: (isActive: boolean) => void;
}

export function SmartCampaignActions({ state, onActiveChange }: SmartCampaignActionsProps) {
  const { ai, groupId, isPending, isRunning } = state;
  const navigate = useNavigate();
  const region = useActiveRegion(onActiveChange);
  // Keeping the check in a constant still lets TypeScript narrow `groupId`, so the picker's branch
  // can pass it on as a defined value.
  const canManageCampaign = groupId !== undefined;
  // Shows only while the campaign isn't running. A running one has "Republish" instead, and that
  // button stays disabled until `state.isDirty` is true.
  const enableLabel = state.willCreateCampaign ? SmartCampaignStrings.enable : SmartCampaignStrings.enableAgain;
  return (
    <div className={styles.actions} {...region}>
      <AiPersonalizationSwitch ai={ai} disabled={!canManageCampaign || !state.canChooseAi || isPending} />
      {canManageCampaign ? (
        <div className={styles.row}>
          <CampaignsGroupPicker
            className={styles.actions__picker}
            includeAllGroupsOption={false}
            options={campaignGroupOptions(state.groupIds)}
            selected={campaignGroupOptions([groupId])}
            disabled={isPending}
            onChange={(selected) => selected?.[0] && state.setGroupId(selected[0].key)}
          />
          <Button
            kind="primary"
            size="sm"
            loading={isPending}
            disabled={ai.isAiAgentLoading || (isRunning && !state.isDirty)}
            onClick={state.enable}
          >
            {isRunning ? RecommendedActionStrings.buttons.republish : enableLabel}
          </Button>
          <SetUpAiAgentButton ai={ai} />
        </div>
      ) : (
        <div className={styles.row}>
          <Button
            size="sm"
            tooltipContent={RecommendedActionStrings.noPermission}
            onClick={() => navigate(getAdministratorsPath(getTeamManagementPaths()))}
          >
            Ask an admin
          </Button>
          <SetUpAiAgentButton ai={ai} />
        </div>
      )}
    </div>
  );
}
