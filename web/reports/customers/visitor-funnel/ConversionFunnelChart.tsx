/*
 * Draws the funnel as a Sankey chart under its row of filters, and picks what to show when there
 * are no flows to draw. Two graphs come in: drawnGraph is the one on display, while graph tells
 * whether there were any flows at all once drawnGraph turns out empty. The focused step lives in a
 * hook that the filter row reads too, so a click in the chart and the tag above it stay in step.
 */
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SkeletonWrapper } from "@/design-system/skeleton/SkeletonWrapper";
import { useHasAnyChannelInstalled } from "@/services/channels/use-channel-statuses";
import { ChartCard } from "../../cards/ChartCard";
import { NoDataEmptyState } from "../../cards/empty/NoDataEmptyState";
import { ReportEmptyState } from "../../cards/empty/ReportEmptyState";
import { ReportName } from "../../report-names";
import { FunnelFiltersRow } from "./FunnelFiltersRow";
import { FunnelLinkTooltip, FunnelNodeTooltip } from "./FunnelTooltips";
import type { FunnelGraph } from "./funnel-graph";
import { isFocusable } from "./funnel-steps";
import { SankeyChart } from "./sankey/SankeyChart";
import { useFunnelPathFocus, useTrackedFunnelFilters } from "./use-funnel-path-focus";

const TITLE = "Conversion funnel";
const DIMENSIONS = { minWidth: 820, height: 480 };

interface ConversionFunnelChartProps {
  graph: FunnelGraph;
  drawnGraph: FunnelGraph;
  /**
   * Merely passed on to the scale filter; the chart draws drawnGraph as it comes.
   */
  logScaleValue: string;
  isFetching: boolean;
}

export function ConversionFunnelChart({ graph, drawnGraph, logScaleValue, isFetching }: ConversionFunnelChartProps) {
  const { focusedStep, toggleFocus, clearFocus } = useFunnelPathFocus();
  const [, change] = useTrackedFunnelFilters();
  const { hasAnyChannelInstalled, isLoading: isLoadingChannels } = useHasAnyChannelInstalled();

  function renderBody() {
    // Tested before the loading state, so that existing flows stay visible during a refetch and
    // only the card shows that it is loading.
    if (drawnGraph.links.length > 0) {
      // The handler for empty areas exists only while a step is focused, as there is nothing to
      // clear otherwise.
      return (
        <SankeyChart
          data={drawnGraph}
          dimensions={DIMENSIONS}
          sort="input"
          ariaLabel={TITLE}
          selectedNodeId={focusedStep}
          nodeTooltipRenderer={(node) => <FunnelNodeTooltip node={node} />}
          linkTooltipRenderer={(link) => <FunnelLinkTooltip link={link} />}
          isNodeClickable={({ id }) => isFocusable(id)}
          onNodeClick={({ id }) => toggleFocus(id)}
          onEmptyAreaClick={focusedStep && clearFocus}
        />
      );
    }
    // The channel status is awaited too, because the empty state below depends on it and could
    // otherwise blame a missing channel too early.
    if (isFetching || isLoadingChannels) {
      return (
        <SkeletonWrapper animated>
          <SkeletonText width="100%" height={340} />
        </SkeletonWrapper>
      );
    }
    // Clearing resets the visible steps and the focus in a single change and leaves the chosen
    // scale alone.
    if (graph.links.length > 0) {
      // There are visitors, but none moved between the visible steps or reached the focused one.
      return <ReportEmptyState onClearFilters={() => change({ funnelNodes: undefined, funnelPathFocus: undefined })} />;
    }
    // With a channel installed the lack of data is put down to missing chats; without one the
    // general variant is used.
    const variant = hasAnyChannelInstalled ? "visitorFunnelNoChats" : "visitorFunnel";
    return <NoDataEmptyState variant={variant} reportName={ReportName.VisitorFunnel} />;
  }

  // The filter row counts as loading only while there are no nodes yet, so the scale filter isn't
  // swapped for a skeleton on later refetches.
  return (
    <ChartCard
      title={TITLE}
      tooltip="How visitors move from step to step. A step is as tall as its flows. Click a step to see only those who reached it. With the keyboard, left and right move through the steps, up and down through a step's flows."
      loading={isFetching}
      headerRight={
        <FunnelFiltersRow logScaleValue={logScaleValue} isLoading={isFetching && graph.nodes.length === 0} />
      }
      chart={renderBody()}
    />
  );
}
