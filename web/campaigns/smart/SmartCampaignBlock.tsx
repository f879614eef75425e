/*
 * Shows one smart campaign as an article with a preview, its figures, its controls and the teams
 * where it runs. `useSmartBlock` derives the shared state from the block and from whether the
 * opportunity has any reach, and both the controls and the list of instances work on that state.
 * Use of the controls travels up through `setIsActive` and down to the preview, which shows the
 * personalized look and rotates while it lasts.
 */
import { useId, useState } from "react";
import { Heading } from "@/design-system/heading/Heading";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { useCampaignGroupAccess } from "../access/use-campaign-group-access";
import { CampaignAnalyticsElement } from "../campaign-analytics";
import { toCampaign } from "../model/greeting-serialization";
import { opportunityPresentation } from "../opportunities/opportunity-presentation";
import { useOpportunityReach } from "../opportunities/use-opportunity-reach";
import { RecommendedCampaignPreview } from "../recommended/preview/RecommendedCampaignPreview";
import { useVariantIndex } from "../recommended/preview/use-personalized-preview-rotation";
import { DEFAULT_GROUP_ID } from "../recommended/recommended-greetings";
import { buildTemplatePreviewCampaign } from "../templates/build-campaign";
import { trackCampaignAction } from "../track-campaign-action";
import { SmartCampaignActions } from "./SmartCampaignActions";
import { SmartCampaignInstance, SmartCampaignInstances } from "./SmartCampaignInstances";
import { SmartCampaignPerformance } from "./SmartCampaignPerformance";
import { SmartReachBlock } from "./SmartReachBlock";
import styles from "./smart.module.css";
import type { SmartBlock } from "./smart-catalogue";
import { useSmartBlock } from "./use-smart-block";
import type { SmartCampaignConversion } from "./use-smart-campaign-conversion";

/**
 * The two flags are separate because a campaign with AI on shows the personalized look all the
 * time: with its controls idle, `showPersonalized` is true, `isRotating` is false and the example
 * stands still.
 */
interface SmartCampaignPreviewProps {
  block: SmartBlock;
  showPersonalized: boolean;
  isRotating: boolean;
}

/**
 * When the controls fall idle, a campaign with AI on stays at the example it had reached. With AI
 * off, `showPersonalized` changes as well, so the index goes back to 0.
 */
function SmartCampaignPreview({ block, showPersonalized, isRotating }: SmartCampaignPreviewProps) {
  const { opportunityId, template, greetings } = block;
  const variantIndex = useVariantIndex(showPersonalized, isRotating);
  // The template comes first, so a block that has one doesn't preview its stored greetings.
  // Without a template the first greeting stands in, and with neither the frame stays empty.
  const campaign = template
    ? buildTemplatePreviewCampaign(template, DEFAULT_GROUP_ID)
    : greetings[0] && toCampaign(greetings[0]);
  return (
    <div className={styles.preview}>
      {campaign && (
        <RecommendedCampaignPreview
          size="compact"
          shoppingOpportunityId={opportunityId}
          {...{ campaign, showPersonalized, variantIndex }}
        />
      )}
    </div>
  );
}

interface SmartCampaignBlockProps {
  block: SmartBlock;
  conversion: SmartCampaignConversion;
  /** The URL's fragment names one of its greetings. */
  isLinked: boolean;
}

/**
 * Defined outside the component to keep one identity. React calls a ref callback again whenever
 * the function changes, so an inline one would scroll the page back on each render. The element
 * can be null because React may pass null on detaching.
 */
const reveal = (element: HTMLElement | null) => void element?.scrollIntoView({ block: "center" });

export function SmartCampaignBlock({ block, conversion, isLinked }: SmartCampaignBlockProps) {
  const { title, opportunityId, greetings } = block;
  const reach = useOpportunityReach(opportunityId);
  // A reach that is missing and a total of 0 both become false.
  const state = useSmartBlock(block, Boolean(reach.reach?.total));
  const { canManageCampaignGroup } = useCampaignGroupAccess();
  // Only the preview whose controls are in use rotates, so that the page stays calm.
  const [isActive, setIsActive] = useState(false);
  // The teams where the campaign ran when the block mounted; the list has no setter and stays as
  // it was. If it holds "0" and an instance for "5" appears later, only "5" gets `isEntering`. A
  // team from the first list that stops and starts again doesn't.
  const [initialGroupIds] = useState(() => state.instances.map(([groupId]) => groupId));
  // Undefined for a block without an opportunity, which then shows neither the signal and action
  // text nor the reach. Its controls appear only if `state.groupIds` has an entry.
  const presentation = opportunityId && opportunityPresentation[opportunityId];
  const titleId = useId();

  // Tracks one event for each greeting, and only after `state.deactivate` has reported success.
  // The greetings are passed in by the instance whose button was pressed, so other teams'
  // campaigns aren't part of the call.
  async function deactivate(running: typeof greetings): Promise<void> {
    if (!(await state.deactivate(running))) return;
    for (const greeting of running) trackCampaignAction(CampaignAnalyticsElement.Deactivate, toCampaign(greeting));
  }

  return (
    <article ref={isLinked ? reveal : undefined} aria-labelledby={titleId} className={styles.block}>
      <div className={styles.block__main}>
        <SmartCampaignPreview
          block={block}
          showPersonalized={state.ai.isAiCampaign || isActive}
          isRotating={isActive}
        />
        <div className={styles.block__details}>
          <div>
            <div className={styles.row}>
              <Heading as="h2" size="sm" id={titleId}>
                {title}
              </Heading>
              {state.instances.length > 0 && (
                <Tag kind="success" size="sm">
                  Running
                </Tag>
              )}
            </div>
            {presentation && (
              <Text as="div" className={styles.secondary}>
                {presentation.signal} {presentation.action}
              </Text>
            )}
          </div>
          <div className={styles.block__figures}>
            {opportunityId && <SmartReachBlock {...reach} />}
            {greetings.length > 0 && (
              <SmartCampaignPerformance campaignIds={greetings.map(({ id }) => id)} conversion={conversion} />
            )}
          </div>
          {(opportunityId || state.groupIds.length > 0) && (
            <SmartCampaignActions state={state} onActiveChange={setIsActive} />
          )}
        </div>
      </div>
      {state.instances.length > 0 && (
        <SmartCampaignInstances title={title}>
          {state.instances.map(([groupId, campaigns]) => (
            <SmartCampaignInstance
              key={groupId}
              {...{ title, groupId, campaigns, conversion }}
              canManage={canManageCampaignGroup(groupId)}
              isDeactivateDisabled={state.isPending}
              isEntering={!initialGroupIds.includes(groupId)}
              onDeactivate={() => void deactivate(campaigns)}
            />
          ))}
        </SmartCampaignInstances>
      )}
    </article>
  );
}
