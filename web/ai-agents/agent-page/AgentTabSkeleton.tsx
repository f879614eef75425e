/*
 * Picks a placeholder by tab. Tabs with an entry in the height table get cards beside the chat
 * preview, the skills tab gets a list instead if the sales section is switched on, and the others
 * get a plain page with a table or two cards.
 */
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SkeletonWrapper } from "@/design-system/skeleton/SkeletonWrapper";
import { AiAgentTab, type AiAgentTabId } from "@/foundation/paths/ai-agent-tabs";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { ChatPreviewGrid } from "../skills/ChatPreviewGrid";
import { SkillsListSkeleton } from "../skills/custom/SkillsListSkeleton";
import styles from "./AgentTabSkeleton.module.css";

const Card = ({ height }: { height: number }) => <SkeletonText width="100%" height={height} />;

/** By the heights of the cards that the tab is about to show. */
const SETTINGS_CARDS: Partial<Record<AiAgentTabId, number[]>> = {
  [AiAgentTab.profile.id]: [88, 120, 72, 72, 72],
  [AiAgentTab.sales.id]: [180, 64, 64, 64, 64],
  [AiAgentTab.skills.id]: [64, 64, 64, 64],
};

/** Shown while a tab's page loads. */
export function AgentTabSkeleton({ tab }: { tab: AiAgentTabId }) {
  const { label } = Object.values(AiAgentTab).find(({ id }) => id === tab) ?? AiAgentTab.overview;
  // Undefined for a tab without an entry, such as knowledge, which leads to the last return.
  const heights = SETTINGS_CARDS[tab];
  // The hook stands on the left of `&&` so that it runs on every render. On the right, it would be
  // skipped for other tabs and break the order of hooks.
  const hasSkillsList = useEnvironmentFlag(EnvironmentFlag.AiAgentsSalesSection) && tab === AiAgentTab.skills.id;
  // Has to come before the check of the heights, because the skills tab has those too. They serve
  // while the flag is off.
  if (hasSkillsList) {
    return (
      <ChatPreviewGrid fullWidth mobileSectionLabel={label}>
        <SkillsListSkeleton />
      </ChatPreviewGrid>
    );
  }
  if (heights) {
    return (
      <ChatPreviewGrid mobileSectionLabel={label}>
        <SkeletonWrapper variant="vertical" animated role="status" aria-label="Loading" className={styles.cards}>
          {heights.map((height, at) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the cards never change
            <Card key={at} height={height} />
          ))}
        </SkeletonWrapper>
      </ChatPreviewGrid>
    );
  }
  return (
    <div className={styles.page}>
      {tab === AiAgentTab.knowledge.id ? (
        <TableSkeleton />
      ) : (
        <SkeletonWrapper variant="vertical" animated role="status" aria-label="Loading" className={styles.cards}>
          <SkeletonText width={240} height={24} />
          <Card height={120} />
          <Card height={120} />
        </SkeletonWrapper>
      )}
    </div>
  );
}
