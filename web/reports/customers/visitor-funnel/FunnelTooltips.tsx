/*
 * Renders the tooltips of the visitor funnel, one variant for a step and one for a flow between
 * two steps. Both turn their datum into a title, a visitor count and secondary lines, and pass
 * these to a shared layout whose children are the action links. Labels and link targets come from
 * the step catalogue, while the recommendations come from a hook that is told which step or flow
 * the tooltip belongs to.
 */
import type { ReactNode } from "react";
import { useCanManageCampaigns } from "@/campaigns/access/use-can-manage-campaigns";
import { Heading } from "@/design-system/heading/Heading";
import { Text } from "@/design-system/text/Text";
import { formatCurrency, formatNumber } from "@/foundation/format/numbers";
import { Click } from "@/icons/lib/Click";
import { Report } from "@/icons/lib/Report";
import { track } from "@/services/analytics/analytics.instance";
import { useReportLink } from "../../links/report-link";
import { getReportPath } from "../../report-names";
import { TooltipAction, TooltipActionList } from "./actions/TooltipActionList";
import { useRecommendedActions } from "./actions/use-recommended-actions";
import type { FunnelLink, FunnelNode } from "./funnel-graph";
import { formatShare, getFunnelStep } from "./funnel-steps";
import styles from "./VisitorFunnel.module.css";

/**
 * The hook applies this limit before the list drops excluded routes, so a tooltip can end up with
 * fewer than two recommendations.
 */
const TOOLTIP_OPTIONS = { limit: 2 };

interface FunnelTooltipProps {
  title: string;
  visitors: number;
  /**
   * A `false` entry lets a caller write a conditional line in place. The text doubles as the React
   * key, so the lines of one tooltip must differ.
   */
  lines: (string | false)[];
  children: ReactNode;
}

function FunnelTooltip({ title, visitors, lines, children }: FunnelTooltipProps) {
  return (
    <>
      <div className={styles.tooltip}>
        <Text bold>{title}</Text>
        <Heading as="div" size="md">
          {formatNumber(visitors)}
        </Heading>
        {lines.map(
          (line) =>
            line && (
              <Text key={line} size="sm" className={styles.secondary}>
                {line}
              </Text>
            ),
        )}
      </div>
      <div className={styles.tooltip__actions}>{children}</div>
    </>
  );
}

export function FunnelNodeTooltip({ node: { id, nodeLabel, visitors, percentage, revenue } }: { node: FunnelNode }) {
  const { report, campaignLink } = getFunnelStep(id);
  // Hooks can't be called conditionally, so a step without a report, such as "visit", passes
  // undefined here.
  const reportLink = useReportLink(report && getReportPath(report));
  // Undefined hides the link and also empties `excludeRoutes` below. When the link is shown, a
  // recommendation whose first link has the same path is left out, so the tooltip doesn't offer
  // one destination twice.
  const addCampaignLink = useCanManageCampaigns() ? campaignLink : undefined;
  const { actions } = useRecommendedActions({ kind: "node", stepId: id }, TOOLTIP_OPTIONS);
  // `percentage` is already a ratio and needs no scaling. Comparing revenue with undefined keeps a
  // line for a known amount of zero.
  const lines = [
    id !== "visit" && `${formatShare(percentage)} of all visitors`,
    revenue !== undefined && `${formatCurrency(revenue)} in sales`,
  ];
  return (
    <FunnelTooltip title={nodeLabel} {...{ visitors, lines }}>
      {reportLink && (
        <TooltipAction
          icon={Report}
          to={reportLink}
          onClick={() => track().visitorFunnelViewReportClicked({ step_id: id, target_report: report })}
        >
          View report
        </TooltipAction>
      )}
      {addCampaignLink && (
        <TooltipAction
          icon={Click}
          to={addCampaignLink}
          onClick={() => track().visitorFunnelTooltipCtaClicked({ cta_type: "add_campaign", step_id: id })}
        >
          Add campaign
        </TooltipAction>
      )}
      <TooltipActionList actions={actions} excludeRoutes={addCampaignLink ? [addCampaignLink] : []} />
    </FunnelTooltip>
  );
}

export function FunnelLinkTooltip({ link }: { link: FunnelLink }) {
  const { source: sourceStepId, target: targetStepId } = link;
  const { actions } = useRecommendedActions({ kind: "link", sourceStepId, targetStepId }, TOOLTIP_OPTIONS);
  const source = getFunnelStep(sourceStepId).label;
  // Both figures run from 0 to 100, while `formatShare` takes a ratio, so 2.5 has to go in as
  // 0.025.
  const lines = [
    `${formatShare(link.total_path_conversion_percentage / 100)} of the step “${source}”`,
    `${formatShare(link.totalPercentage / 100)} of all visitors`,
  ];
  return (
    <FunnelTooltip title={`${source} → ${getFunnelStep(targetStepId).label}`} visitors={link.visitors} lines={lines}>
      <TooltipActionList actions={actions} />
    </FunnelTooltip>
  );
}
