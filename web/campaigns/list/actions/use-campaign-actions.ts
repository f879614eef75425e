/*
 * Builds the list of actions for a campaign and carries them out. `getActions` picks the keys by
 * read-only state and status, and a click goes through `run` to the handler for its key. Handlers
 * that return a promise are entered in `running` until it settles, which disables that action for
 * that campaign. Requests report their outcome in toasts through `withToast`, whereas deleting,
 * renaming and copying an active campaign hand over to a modal.
 */
import { useState } from "react";
import type { IconComponent } from "@/icons/icon-component";
import { ContentCopy } from "@/icons/lib/ContentCopy";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import { PlayArrow } from "@/icons/lib/PlayArrow";
import { PowerSettings } from "@/icons/lib/PowerSettings";
import { TextFields } from "@/icons/lib/TextFields";
import { useUpdateGreeting } from "@/services/configuration/greetings/greetings.update";
import { useCampaignGroupAccess } from "../../access/use-campaign-group-access";
import { useAiAgentOffModalContext } from "../../ai-agent/AiAgentOffModal";
import { CampaignAnalyticsElement } from "../../campaign-analytics";
import { hasSmartCampaigns } from "../../campaign-paths";
import { CampaignStrings } from "../../campaign-strings";
import { type Campaign, CampaignStatus } from "../../model/campaign.types";
import { getCampaignStatus, isCampaignReadOnly } from "../../model/campaign-status";
import { trackCampaignAction } from "../../track-campaign-action";
import {
  checkGroupHasEnabledAgent,
  DUPLICATE_TOAST,
  toActivation,
  useDuplicateCampaign,
  withToast,
} from "./campaign-operations";
import { useDeleteCampaignModal } from "./DeleteCampaignModal";
import { useDuplicateCampaignModal } from "./DuplicateCampaignInfoModal";
import { useOpenEditor } from "./use-open-editor";
import { useShowCampaign } from "./use-show-campaign";

const ACTIONS = {
  edit: { label: "Edit", icon: Edit },
  "change-name": { label: "Change name", icon: TextFields },
  duplicate: { label: "Duplicate", icon: ContentCopy },
  "start-now": { label: "Start", icon: PlayArrow },
  deactivate: { label: "Deactivate", icon: PowerSettings },
  delete: { label: "Delete", icon: Delete },
};

type ActionKey = keyof typeof ACTIONS;

export interface CampaignAction {
  key: ActionKey;
  label: string;
  icon: IconComponent;
  onClick: () => void;
  /**
   * True for this action on this campaign; the campaign's other actions stay usable meanwhile.
   */
  isRunning: boolean;
  disabled: boolean;
  /**
   * Set when the user may not manage the campaign's group, and not when the action is merely
   * running.
   */
  tooltipContent?: string;
}

export type GetCampaignActions = (campaign: Campaign) => CampaignAction[];

/**
 * Follows the common actions in the menu, in this order. "delete" is offered for inactive
 * campaigns alone, so a running or scheduled one has to be deactivated first.
 */
const STATUS_ACTIONS: Record<CampaignStatus, ActionKey[]> = {
  Ongoing: ["deactivate"],
  Scheduled: ["start-now", "deactivate"],
  Inactive: ["start-now", "delete"],
};

const NO_ACCESS = "You can only manage the campaigns of your own teams.";

const { activateToast, deactivateToast, checkAgentStatusToast } = CampaignStrings.campaigns;

/** Call it above the list: an action may take the last campaign out of a view, and must still finish. */
export function useCampaignActions({ onChangeName }: { onChangeName: (campaign: Campaign) => void }) {
  const { canManageCampaignGroup } = useCampaignGroupAccess();
  const { mutateAsync: update } = useUpdateGreeting();
  const duplicate = useDuplicateCampaign();
  const openEditor = useOpenEditor(CampaignAnalyticsElement.ListActionMenu);
  const showCampaign = useShowCampaign();
  const aiAgentOffModal = useAiAgentOffModalContext();
  const duplicateModal = useDuplicateCampaignModal();
  const deleteModal = useDeleteCampaignModal();
  // One entry per action in progress. It is a list because actions on several campaigns can
  // overlap.
  const [running, setRunning] = useState<{ key: ActionKey; id: string }[]>([]);

  async function duplicateCampaign(campaign: Campaign) {
    trackCampaignAction(CampaignAnalyticsElement.Duplicate, campaign);
    const copy = await withToast(duplicate(campaign), DUPLICATE_TOAST);
    // `copy` is undefined after a failure, which the toast has already reported.
    if (copy) showCampaign(copy.id, undefined, hasSmartCampaigns());
  }

  async function activateCampaign(campaign: Campaign) {
    trackCampaignAction(CampaignAnalyticsElement.Start, campaign);
    const request = update({ greetingId: Number(campaign.id), update: toActivation(campaign) });
    // `withToast` signals a failure with undefined, so a successful update has to resolve to
    // something else.
    const isStarted = (await withToast(request, activateToast)) !== undefined;
    if (isStarted) showCampaign(campaign.id, "ongoing", hasSmartCampaigns() && !isCampaignReadOnly(campaign));
    return isStarted;
  }

  async function start(campaign: Campaign) {
    // Both requests run at the same time, so a slow agent check doesn't hold up the start.
    // Campaigns without AI skip the check. A check that fails shows its own toast and gives
    // undefined, which leads to no notice.
    const [isStarted, check] = await Promise.all([
      activateCampaign(campaign),
      campaign.isAiCampaign ? withToast(checkGroupHasEnabledAgent(campaign.groupId), checkAgentStatusToast) : undefined,
    ]);
    // The notice says that the campaign is on, which it isn't after a failure.
    if (!isStarted || !check || check.hasEnabledAgent) return;
    aiAgentOffModal.open({ selectedCampaign: campaign, selectedAgentId: check.agentId });
    trackCampaignAction(CampaignAnalyticsElement.AiAgentOffNotice, campaign);
  }

  function deactivateCampaign(campaign: Campaign) {
    // Distinguishes the two cases for tracking: an ongoing campaign counts as deactivated, a
    // scheduled one as archived. The request is the same for both.
    const isOngoing = getCampaignStatus(campaign) === CampaignStatus.Ongoing;
    trackCampaignAction(isOngoing ? CampaignAnalyticsElement.Deactivate : CampaignAnalyticsElement.Archive, campaign);
    return withToast(update({ greetingId: Number(campaign.id), update: { active: false } }), deactivateToast);
  }

  // The Record makes a new key in `ACTIONS` fail to compile until it has a handler here.
  const handlers: Record<ActionKey, (campaign: Campaign) => unknown> = {
    edit: openEditor,
    "change-name": onChangeName,
    // Copying an active campaign first explains that the copy will be inactive; for an inactive
    // one that is no surprise.
    duplicate: (campaign) => (campaign.isActive ? duplicateModal.open(campaign) : duplicateCampaign(campaign)),
    "start-now": start,
    deactivate: deactivateCampaign,
    delete: deleteModal.open,
  };

  async function run(key: ActionKey, campaign: Campaign) {
    const request = handlers[key](campaign);
    // Handlers that don't return a promise are finished by now and need no running state.
    if (!(request instanceof Promise)) return;
    const entry = { key, id: campaign.id };
    // Updating from the previous entries keeps those that other actions added in the meantime.
    setRunning((entries) => [...entries, entry]);
    // A handler must not reject, or its entry would stay and keep the action disabled. `withToast`
    // sees to that by turning a failed request into undefined.
    await request;
    // Compares by identity, so this call removes exactly the entry that it added.
    setRunning((entries) => entries.filter((other) => other !== entry));
  }

  const getActions: GetCampaignActions = (campaign) => {
    // An editable scheduled campaign gets edit, change-name, duplicate, start-now and deactivate;
    // a read-only one gets change-name, start-now and deactivate.
    const common: ActionKey[] = isCampaignReadOnly(campaign) ? ["change-name"] : ["edit", "change-name", "duplicate"];
    // Without access the actions are still listed, but disabled and with the reason as tooltip.
    const mayManage = canManageCampaignGroup(campaign.groupId);
    return [...common, ...STATUS_ACTIONS[getCampaignStatus(campaign)]].map((key) => {
      const isRunning = running.some((entry) => entry.key === key && entry.id === campaign.id);
      return {
        key,
        ...ACTIONS[key],
        onClick: () => void run(key, campaign),
        isRunning,
        disabled: isRunning || !mayManage,
        tooltipContent: mayManage ? undefined : NO_ACCESS,
      };
    });
  };

  // `isDuplicating` covers all campaigns, unlike `isRunning`, which belongs to one.
  return { getActions, isDuplicating: running.some(({ key }) => key === "duplicate") };
}
