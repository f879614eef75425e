/*
 * Draws one campaign as a focusable card with its status, actions menu, preview, figures and
 * conditions. The hover, focus and menu state comes from useCardActivity, whose handlers are
 * spread onto the root element and whose isActive sets the active style. Clicks and keys on the
 * card itself lead to edit(), which opens the editor only if the user's group access and the
 * campaign both allow it. The menu and the report link inside the card handle their own input.
 */
import { classNames } from "@/design-system/class-names";
import { Heading } from "@/design-system/heading/Heading";
import { isContainerClick } from "@/design-system/interaction/use-interactive";
import { useCampaignGroupAccess } from "../../access/use-campaign-group-access";
import { AiAgentSkillsBadge } from "../../ai-agent/AiAgentSkillsBadge";
import { AiAgentStateTag } from "../../ai-agent/AiAgentStateTag";
import { type AiCampaignAgentState, useAiCampaignAgentState } from "../../ai-agent/use-ai-campaign-agent-state";
import { CampaignAnalyticsElement } from "../../campaign-analytics";
import type { CampaignListRow } from "../../data/use-campaigns";
import { type Campaign, CREATED_VIA_OPPORTUNITIES } from "../../model/campaign.types";
import { getCampaignStatus, isCampaignReadOnly } from "../../model/campaign-status";
import { CampaignPreview } from "../../preview/CampaignPreview";
import { CampaignActionsMenu } from "../actions/CampaignActionsMenu";
import type { CampaignAction } from "../actions/use-campaign-actions";
import { useOpenEditor } from "../actions/use-open-editor";
import { CampaignConditions } from "../tags/CampaignConditions";
import { CampaignDateTag } from "../tags/CampaignDateTag";
import { CampaignStatusMark } from "../tags/CampaignStatusMark";
import { ConversionRadarTag } from "../tags/ConversionRadarTag";
import styles from "./CampaignCard.module.css";
import { CampaignReportStats } from "./CampaignReportStats";
import { useCardActivity } from "./use-card-activity";

/**
 * Has to match the data-campaign-card attribute on the card's root, since the grid receives this
 * selector to find its cards.
 */
export const CAMPAIGN_CARD_SELECTOR = "[data-campaign-card]";

const PREVIEW_HEIGHT = 520;

/**
 * The first match wins: the agent's state goes before the campaign's origin, and the origin before
 * the user's rights. A campaign from opportunities with any agent state is thus announced by that
 * state, not as managed by Conversion radar.
 */
function getLabel({ name, createdVia }: Campaign, agentState: AiCampaignAgentState | undefined, mayManage: boolean) {
  if (agentState === "RequiresAgent") return `Campaign: ${name} (requires an active AI agent)`;
  if (agentState) return `Campaign: ${name} (handled by AI agent)`;
  if (createdVia === CREATED_VIA_OPPORTUNITIES) return `Campaign: ${name} (managed by Conversion radar)`;
  return mayManage ? `Edit campaign: ${name}` : `Campaign: ${name} (read-only)`;
}

/**
 * A missing agent matters more than the origin, so "RequiresAgent" shows the agent's tag even on a
 * campaign from opportunities. Without an agent state or that origin, nothing is rendered.
 */
function SenderTag({ campaign, agentState }: { campaign: Campaign; agentState: AiCampaignAgentState | undefined }) {
  if (campaign.createdVia === CREATED_VIA_OPPORTUNITIES && agentState !== "RequiresAgent") {
    return <ConversionRadarTag isAiCampaignVisible={campaign.isAiCampaign} />;
  }
  return agentState && <AiAgentStateTag state={agentState} size="sm" />;
}

interface CampaignCardProps {
  campaign: CampaignListRow;
  actions: CampaignAction[];
  isReportUnavailable?: boolean;
}

export function CampaignCard({ campaign, actions, isReportUnavailable = false }: CampaignCardProps) {
  const { isActive, isMenuOpen, onMenuToggle, cardProps } = useCardActivity();
  const openEditor = useOpenEditor(CampaignAnalyticsElement.Grid);
  const agentState = useAiCampaignAgentState(campaign);
  const mayManage = useCampaignGroupAccess().canManageCampaignGroup(campaign.groupId);
  const isReadOnly = isCampaignReadOnly(campaign);
  // Two separate conditions: the user's access to the group and the campaign's own read-only
  // state. Only missing access on an otherwise editable campaign marks the card as aria-disabled.
  const isEditable = mayManage && !isReadOnly;

  function edit() {
    // While the menu is open, a click on the card must not open the editor as well.
    if (isEditable && !isMenuOpen) openEditor(campaign);
  }

  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset would announce a form.
    <div
      {...cardProps}
      id={campaign.id}
      data-campaign-card
      data-row={campaign.id}
      // biome-ignore lint/a11y/noNoninteractiveTabindex: the focus reveals the menu and the figures.
      tabIndex={0}
      // Not a button, whose content (the menu and the figures) assistive technology would hide.
      role="group"
      aria-label={getLabel(campaign, agentState, mayManage)}
      aria-disabled={(!isReadOnly && !mayManage) || undefined}
      className={classNames(
        styles.card,
        isActive && styles["card--active"],
        isEditable && styles["card--editable"],
        !mayManage && styles["card--disabled"],
      )}
      onClick={(event) => isContainerClick(event) && edit()}
      onKeyDown={(event) => {
        // Key events bubble up from the menu button and the report link. Without the target check,
        // Enter on either of them would open the editor too.
        if (event.target !== event.currentTarget || (event.key !== "Enter" && event.key !== " ")) return;
        // Space would otherwise scroll the page.
        event.preventDefault();
        edit();
      }}
    >
      <div className={styles.header}>
        <CampaignStatusMark status={getCampaignStatus(campaign)} />
        <Heading as="h2" size="xs" className={styles.name}>
          {campaign.name}
        </Heading>
        <div className={styles.menu}>
          <CampaignActionsMenu actions={actions} campaign={campaign} setIsMenuOpen={onMenuToggle} />
        </div>
        <SenderTag campaign={campaign} agentState={agentState} />
      </div>
      <div className={styles.stage}>
        <div className={styles.preview} inert>
          <CampaignPreview campaign={campaign} height={PREVIEW_HEIGHT} isTemplatePreview />
        </div>
        <div className={styles.drawer}>
          <CampaignReportStats campaign={campaign} isReportUnavailable={isReportUnavailable} />
        </div>
      </div>
      <div className={styles.details}>
        <AiAgentSkillsBadge campaign={campaign} />
        <CampaignDateTag campaign={campaign} showLabel />
        <CampaignConditions campaign={campaign} />
      </div>
    </div>
  );
}
