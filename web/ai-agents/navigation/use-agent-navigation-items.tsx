/*
 * Combines an agent's tabs with what the menu shows beside them. The tab list and the open tab
 * come from useAgentTabs; the open tab then feeds the discovery dots, and both feed the marks for
 * profile, knowledge and skills. Problems take precedence over hints: a discovery dot appears only
 * where no warning, error or "New" tag takes its place.
 */
import type { ReactNode } from "react";
import { Badge } from "@/design-system/badge/Badge";
import { Icon } from "@/design-system/icon/Icon";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { AiAgentTab, type AiAgentTabId } from "@/foundation/paths/ai-agent-tabs";
import { PointFilled } from "@/icons/lib/PointFilled";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { useHasChatAssignmentConflict } from "@/services/ai-agents/readiness/use-has-chat-assignment-conflict";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { useAiAgentSources } from "@/services/knowledge/use-ai-agent-sources";
import { ChatAssignmentConflictTooltip } from "./ChatAssignmentConflictTooltip";
import styles from "./TabTooltip.module.css";
import { useAgentTabs } from "./use-agent-tabs";
import { useGetOrderStatusBadge } from "./use-get-order-status-badge";
import { useTabDiscoveryDots } from "./use-tab-discovery-dots";

const SOURCE_ISSUES = "Some sources couldn't be learned. Open Knowledge to see which.";

/**
 * Colour alone tells a screen reader nothing, so dots that report a problem pass a label. The
 * discovery dot has none.
 */
const dot = (color: DesignToken, label?: string) => (
  <Icon source={PointFilled} size="xsmall" color={color} aria-label={label} />
);
const DISCOVERY_DOT = dot(DesignToken.ContentBasicInfo);

/** What a tab shows at its right end, and what hovering it explains. */
interface TabMark {
  mark?: ReactNode;
  tooltip?: ReactNode;
}

/**
 * An empty object means neither mark nor tooltip; spread into an item, it adds nothing.
 */
function useProfileMark(agentId: string): TabMark {
  if (!useHasChatAssignmentConflict(agentId)) return {};
  return {
    mark: dot(DesignToken.ContentBasicWarning, "Chat assignment conflict"),
    tooltip: <ChatAssignmentConflictTooltip />,
  };
}

/**
 * The tooltips give way while the tab is open, since the page itself is then in view; the marks
 * stay.
 */
function useKnowledgeMark(agentId: string, isOpen: boolean, shouldShowDot: boolean): TabMark {
  const canManage = useCanManageAiAgents();
  const { attachedSourceCount, hasAnyFailedSource } = useAiAgentSources({ agentId });
  // Without sources the warning replaces everything else, the count and the discovery dot
  // included. The text depends on whether the person can add sources or has to ask an admin.
  if (attachedSourceCount === 0) {
    return {
      mark: dot(DesignToken.ContentBasicWarning, "No knowledge added"),
      tooltip: !isOpen && (
        <div className={styles["tab-tooltip"]}>
          <Text size="sm" semiBold>
            {canManage ? "Train this AI Agent with your knowledge" : "No knowledge sources yet"}
          </Text>
          <Text size="sm">
            {canManage
              ? "Add websites, articles, or files so AI Agent can answer based on your business content."
              : "Ask an admin to train AI Agent to answer based on your content."}
          </Text>
        </div>
      ),
    };
  }
  // A failed source outranks the discovery dot. With 3 sources, one of them failed, the tab shows
  // the count 3 and the error dot; once none fails, the discovery dot may follow the count.
  return {
    mark: (
      <>
        <Badge kind="tertiary" size="sm" count={attachedSourceCount} />
        {hasAnyFailedSource && <span role="status">{dot(DesignToken.ContentBasicNegative, SOURCE_ISSUES)}</span>}
        {!hasAnyFailedSource && shouldShowDot && DISCOVERY_DOT}
      </>
    ),
    tooltip: hasAnyFailedSource && !isOpen && SOURCE_ISSUES,
  };
}

function useSkillsMark(shouldShowDot: boolean): TabMark {
  const isSalesEnabled = useEnvironmentFlag(EnvironmentFlag.AiAgentsSalesSection);
  const { shouldShowBadge } = useGetOrderStatusBadge();
  // The tag is kept to the menu without the sales section. With that flag on, a due badge is
  // passed over and the tab can still show its discovery dot.
  if (shouldShowBadge && !isSalesEnabled) return { mark: <Tag kind="info" size="sm" value="New" /> };
  return { mark: shouldShowDot && DISCOVERY_DOT };
}

export interface AgentNavigationItem extends TabMark {
  tab: AiAgentTab;
  isActive: boolean;
}

/** The tabs of an agent with their counts, warnings and discovery dots. Suspends. */
export function useAgentNavigationItems(agentId: string): AgentNavigationItem[] {
  const { tabs, currentTab } = useAgentTabs(agentId);
  const shouldShowDot = useTabDiscoveryDots(currentTab?.id);
  // All three hooks run on every render, even if a tab is not in the list, because hooks can't be
  // called conditionally. Tabs without an entry here simply get no mark.
  const marks: Partial<Record<AiAgentTabId, TabMark>> = {
    [AiAgentTab.profile.id]: useProfileMark(agentId),
    [AiAgentTab.knowledge.id]: useKnowledgeMark(
      agentId,
      currentTab?.id === AiAgentTab.knowledge.id,
      shouldShowDot(AiAgentTab.knowledge.id),
    ),
    [AiAgentTab.skills.id]: useSkillsMark(shouldShowDot(AiAgentTab.skills.id)),
  };
  // The open tab is found by identity, so the tabs of this list and those that findAgentTab
  // searches must be the same objects, not equal copies. With no open tab, every item is inactive.
  return tabs.map((tab) => ({ ...marks[tab.id], tab, isActive: tab === currentTab }));
}
