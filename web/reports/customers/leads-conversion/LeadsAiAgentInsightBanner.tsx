/*
 * Shows one line of advice on getting an AI agent to ask for contact details, with a button that
 * leads to where that is done and another that dismisses it. The kind of insight picks an entry of
 * the banner table, which supplies the wording, the analytics names and the id for dismissal. The
 * outer component decides whether there is anything to show, and the inner one mounts only then,
 * so a hidden banner is not reported as displayed.
 */
import { useEffect } from "react";
import { Button } from "@/design-system/button/Button";
import { passFocusOn } from "@/design-system/focus/focus-return";
import { Text } from "@/design-system/text/Text";
import { Close } from "@/icons/lib/Close";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { track } from "@/services/analytics/analytics.instance";
import { useBannerInteractions } from "../../banners/use-banner-interactions";
import { onMiddleClick, useReportLinkClick } from "../../links/use-report-link-click";
import styles from "./LeadsConversion.module.css";
import { type LeadsInsight, useLeadsAiAgentInsight } from "./use-leads-ai-agent-insight";

/**
 * The keys must match the kinds of LeadsInsight, since the kind indexes this table. Each entry
 * needs its own id, or dismissing one piece of advice would hide the other too.
 */
const BANNERS = {
  hireAiAgent: {
    id: "leads-conversion-hire-ai-agent",
    name: "leads_conversion_hire_ai_agent",
    message: "An AI Agent can ask every visitor for contact details, day and night.",
    label: "Hire AI Agent",
    action: "hire_ai_agent",
  },
  customizeAiAgent: {
    id: "leads-conversion-customize-ai-agent",
    name: "leads_conversion_customize_ai_agent",
    message: "Your AI Agent doesn't ask for contact details yet. Turn on that skill to get more leads.",
    label: "Customize AI Agent",
    action: "customize_ai_agent",
  },
};

/**
 * Comparing the kind also narrows the type, as only the customize insight carries an agentId.
 */
const getPath = (insight: LeadsInsight) =>
  insight.kind === "hireAiAgent" ? getAiAgentPaths().section : getAiAgentPaths().agent(insight.agentId, "skills");

export function LeadsAiAgentInsightBanner({ insight, onDismiss }: { insight: LeadsInsight; onDismiss: () => void }) {
  const { name, message, label, action } = BANNERS[insight.kind];
  const { onClick } = useReportLinkClick(getPath(insight));
  // The void keeps the effect from returning a value that React would take for a cleanup. A switch
  // to the other advice counts as a new display, while a new agentId under the same kind does not.
  useEffect(() => void track().reportsBannerDisplayed({ banner_name: name }), [name]);
  // Serves both the normal and the middle click, so that opening the link either way is tracked.
  const follow: typeof onClick = (event) => {
    track().reportsBannerAction({ banner_action_name: action, banner_name: name });
    onClick(event);
  };
  return (
    <div className={styles.insight}>
      <Text className={styles.secondary}>{message}</Text>
      <Button kind="text" size="sm" onClick={follow} onAuxClick={onMiddleClick(follow)}>
        {label}
      </Button>
      <Button
        kind="plain"
        size="xs"
        icon={Close}
        aria-label="Dismiss"
        className={styles.insight__close}
        onClick={passFocusOn(onDismiss)}
      />
    </div>
  );
}

export function LeadsAiAgentInsight() {
  const canManage = useCanManageAiAgents();
  const insight = useLeadsAiAgentInsight();
  // The hook below needs an id on each render, even while there is no insight. The hiring id then
  // merely fills the gap, because the component returns null in that case anyway.
  const { id } = BANNERS[insight?.kind ?? "hireAiAgent"];
  const { dismissed, dismissBanner } = useBannerInteractions(id);
  if (!canManage || !insight || dismissed) return null;
  return <LeadsAiAgentInsightBanner insight={insight} onDismiss={() => dismissBanner(id)} />;
}
