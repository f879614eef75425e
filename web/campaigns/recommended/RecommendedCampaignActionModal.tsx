/*
 * Lays out the dialog for one opportunity's recommended campaign, with a preview on one side and
 * the team, AI switch and action buttons on the other. The action hook holds the campaign, the
 * selected group and the pending state, and its `ai` part feeds both the switch and the preview
 * rotation. Pointing at or focusing the personalize section reports back to that rotation, which
 * decides what the preview shows. The variant picks the labels and whether the primary button
 * launches or republishes.
 */
import { useId } from "react";
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { LiveDot } from "@/design-system/live-dot/LiveDot";
import { ModalBase } from "@/design-system/modal/ModalBase";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { Text } from "@/design-system/text/Text";
import { countOf } from "@/foundation/format/numbers";
import { ArrowBack } from "@/icons/lib/ArrowBack";
import { CampaignsGroupPicker } from "../list/filters/CampaignsGroupPicker";
import { opportunityPresentation } from "../opportunities/opportunity-presentation";
import { AiPersonalizationSwitch } from "./AiPersonalizationSwitch";
import { RecommendedCampaignPreview } from "./preview/RecommendedCampaignPreview";
import { useActiveRegion } from "./preview/use-active-region";
import { usePersonalizedPreviewRotation } from "./preview/use-personalized-preview-rotation";
import styles from "./RecommendedCampaignActionModal.module.css";
import { getRecommendedCampaignModalLabels, RecommendedActionStrings } from "./recommended-action-strings";
import { SetUpAiAgentButton } from "./SetUpAiAgentButton";
import { type LaunchLocation, useShoppingInsightsTracking } from "./shopping-insights-tracking";
import {
  type RecommendedCampaignModalOptions,
  useRecommendedCampaignActionModal,
} from "./use-recommended-campaign-action-modal";

interface ModalProps extends RecommendedCampaignModalOptions {
  /** Without it the campaign can only be looked at. */
  canManageCampaigns: boolean;
  /** The customers who match right now. */
  matchingCount: number;
  launchLocation?: LaunchLocation;
}

/** Previews an opportunity's recommended campaign, and launches, enables or republishes it. */
export function RecommendedCampaignActionModal(props: ModalProps) {
  // The variant also governs the team picker: outside the publish variants it is disabled and
  // lists just the selected groups.
  const { variant, shoppingOpportunityId: id, matchingCount, onClose } = props;
  const { trackRecommendedCampaignLaunched } = useShoppingInsightsTracking(id, props.launchLocation);
  // The spread has to come first, so that the callback below replaces the one from the props
  // instead of being overwritten by it.
  const modal = useRecommendedCampaignActionModal({
    ...props,
    onCampaignLaunched(launch) {
      // Tracking runs before the caller's own callback, so the launch is recorded even if that
      // callback throws.
      trackRecommendedCampaignLaunched(launch);
      props.onCampaignLaunched?.(launch);
    },
  });
  // While `isPending` is true, the modal's own close request is ignored and the back button, team
  // picker and AI switch are disabled, so the dialog can't be dismissed or altered by them halfway
  // through an action.
  const { ai, isPending, campaignForPreview } = modal;
  // The setter is taken out because it belongs to the section's handlers. What remains is spread
  // into the preview, which requires `showPersonalized` and `variantIndex`.
  const { setPersonalizeSectionActive, ...rotation } = usePersonalizedPreviewRotation(ai);
  // Yields event handlers that are spread onto the section. They call the setter with true on
  // hover or keyboard focus, and with false once neither holds.
  const personalizeSection = useActiveRegion(setPersonalizeSectionActive);
  const { description, backLabel, primaryLabel } = getRecommendedCampaignModalLabels(variant, id);
  const { label, signal } = opportunityPresentation[id];
  // Both permissions are needed: the general one from the props and the one for the group from the
  // hook. If either is missing, the controls are disabled and a note explains why, but the preview
  // stays visible.
  const canAct = props.canManageCampaigns && modal.canManageGroup;
  // An inspected campaign has its primary button enabled only after something was changed, since
  // republishing it as it is would achieve nothing.
  const isInspecting = variant === "inspect";
  // Links the dialog to its heading, which gives it its accessible name.
  const titleId = useId();

  return (
    <ModalPortal>
      <ModalBase
        size="xlarge"
        variant="fullSpaceContent"
        aria-labelledby={titleId}
        onClose={() => isPending || onClose()}
      >
        <div className={styles.layout}>
          <div className={styles.preview}>
            {campaignForPreview && (
              <RecommendedCampaignPreview shoppingOpportunityId={id} campaign={campaignForPreview} {...rotation} />
            )}
          </div>
          <div className={styles.details}>
            <div className={styles.group}>
              <Heading as="h2" id={titleId}>
                {label}
              </Heading>
              <Text as="div" size="sm" className={styles.matching}>
                <LiveDot />
                {countOf(matchingCount, "customer")} matching now
              </Text>
            </div>
            <Text as="div">
              {signal} {description}
            </Text>
            <div className={styles.group}>
              <Text as="div" semiBold aria-hidden>
                Team
              </Text>
              <CampaignsGroupPicker
                size="medium"
                includeAllGroupsOption={false}
                options={modal.isPublishVariant ? modal.groupPickerOptions : modal.selectedGroups}
                selected={modal.selectedGroups}
                disabled={!modal.isPublishVariant || !canAct || isPending}
                onChange={(selected) => selected?.[0] && modal.handleGroupChange(selected[0].key)}
              />
            </div>
            <div className={styles.personalize} {...personalizeSection}>
              <AiPersonalizationSwitch ai={ai} disabled={!canAct || isPending} />
              <SetUpAiAgentButton ai={ai} />
            </div>
            {!canAct && (
              <Text as="div" size="sm" className={styles.note}>
                {RecommendedActionStrings.noPermission}
              </Text>
            )}
            <div className={styles.footer}>
              <Button kind="plain" icon={ArrowBack} disabled={isPending} onClick={onClose}>
                {backLabel}
              </Button>
              <Button
                kind="primary"
                loading={isPending}
                disabled={!canAct || ai.isAiAgentLoading || (isInspecting && !modal.isDirty)}
                onClick={isInspecting ? modal.handleRepublish : modal.handlePrimary}
              >
                {primaryLabel}
              </Button>
            </div>
          </div>
        </div>
      </ModalBase>
    </ModalPortal>
  );
}
