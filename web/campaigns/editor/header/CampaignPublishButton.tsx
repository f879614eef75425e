/*
 * Renders the button that submits the campaign form in one of three shapes: a plain button, a
 * button that opens a menu of teams, or a disabled one inside a tooltip with the reason. A press
 * on the enabled button is tracked first. The submit then comes either straight from that press or
 * through the team menu, which receives onSubmit itself.
 */
import { useLocation } from "react-router";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { track } from "@/services/analytics/analytics.instance";
import { buildCampaignGroupMenu } from "../../access/campaign-group-options";
import { useManageableGroupIds } from "../../access/use-campaign-group-access";
import { hasSmartCampaigns } from "../../campaign-paths";

interface CampaignPublishButtonProps {
  templateName?: string;
  isPending: boolean;
  isEditing: boolean;
  /** Why the campaign can't be published yet. */
  disabledReason?: string;
  /** Also called for a press on the disabled button, so that the form shows its errors. */
  onSubmit: (groupId?: string) => void;
}

export function CampaignPublishButton(props: CampaignPublishButtonProps) {
  const { templateName, isPending, isEditing, disabledReason, onSubmit } = props;
  const { pathname } = useLocation();
  const groupIds = useManageableGroupIds();
  // With no or one manageable group there is nothing to choose, so the form is submitted without a
  // group id.
  const asksForTeam = hasSmartCampaigns() && !isEditing && groupIds.length > 1;

  function handleClick() {
    track().publishCampaignClicked({ templateName, path: pathname });
    // When a team must be chosen, submitting here too would send the campaign before the menu is
    // used.
    if (!asksForTeam) onSubmit();
  }

  const button = (
    <Button
      kind="primary"
      size="sm"
      {...(asksForTeam && { icon: ChevronDown, iconPosition: "right" })}
      loading={isPending}
      disabled={Boolean(disabledReason)}
      onClick={handleClick}
    >
      {asksForTeam ? "Publish in" : "Publish"}
    </Button>
  );

  // Checked before the menu, so that a blocked campaign shows its reason and offers no teams.
  if (disabledReason) {
    const trigger = (
      // The disabled button keeps its clicks to itself.
      <div onClickCapture={() => onSubmit()}>{button}</div>
    );
    return (
      <Tooltip portal placement="bottom-end" triggerRenderer={trigger}>
        {disabledReason}
      </Tooltip>
    );
  }
  // A pending button loses its menu, so no second submit can start from there.
  if (!asksForTeam || isPending) return button;
  const options = buildCampaignGroupMenu(groupIds, undefined, onSubmit);
  return <ActionMenu portal placement="bottom-end" aria-label="Teams" options={options} triggerRenderer={button} />;
}
