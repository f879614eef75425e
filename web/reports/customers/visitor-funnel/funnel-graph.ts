import { partition, sumBy, uniq } from "es-toolkit";
import type { FunnelFlow, FunnelResult } from "@/services/reports/visitor-funnel.types";
import { getShare } from "../../query/ai-resolution-rate";
import { type FunnelNodeType, getFunnelStep } from "./funnel-steps";

export interface FunnelNode {
  id: string;
  nodeLabel: string;
  nodeType: FunnelNodeType;
  /** A ratio of all visitors. */
  percentage: number;
  visitors: number;
  /** In dollars. */
  revenue?: number;
}

/** `value` is the thickness; `visitors` stays the true count. */
export interface FunnelLink extends FunnelFlow {
  visitors: number;
  /** Of all visitors, from 0 to 100. */
  totalPercentage: number;
}

export interface FunnelGraph {
  nodes: FunnelNode[];
  links: FunnelLink[];
}

/** A sankey can't show a loop. Flows that run against the order are kept only where they close none. */
function dropLoops(flows: FunnelFlow[], order: string[]): FunnelFlow[] {
  const [kept, backward] = partition(flows, ({ source, target }) => order.indexOf(source) < order.indexOf(target));
  const reaches = (from: string, to: string): boolean =>
    from === to || kept.some(({ source, target }) => source === from && reaches(target, to));
  for (const flow of backward) if (!reaches(flow.target, flow.source)) kept.push(flow);
  return flows.filter((flow) => kept.includes(flow));
}

/** Shares are of the first step's visitors, or of `allVisitors` when the result covers only some of them. */
export function buildFunnelGraph(result: FunnelResult | undefined, allVisitors?: number): FunnelGraph {
  const { paths = [], nodes = [], step_list = [] } = result ?? {};
  const used = paths.filter(
    ({ source, target, value, total_value }) => value > 0 && total_value > 0 && source !== target,
  );
  const order = uniq([...step_list, ...used.flatMap(({ source, target }) => [source, target])]);
  const flows = dropLoops(used, order);
  const countAt = (id: string, end: "source" | "target") =>
    sumBy(flows, (flow) => (flow[end] === id ? flow.total_value : 0));

  const steps = order.flatMap((id) => {
    const throughput = Math.max(countAt(id, "source"), countAt(id, "target"));
    const entry = nodes.find((node) => node.id === id);
    return throughput > 0 ? { id, visitors: entry?.total_value ?? throughput, revenue: entry?.total_usd } : [];
  });
  const base = allVisitors ?? steps[0]?.visitors ?? 0;
  return {
    nodes: steps.map((step) => {
      const { label, type } = getFunnelStep(step.id);
      return { ...step, nodeLabel: label, nodeType: type, percentage: getShare(step.visitors, base) };
    }),
    links: flows.map((flow) => ({
      ...flow,
      value: flow.total_value,
      visitors: flow.total_value,
      totalPercentage: getShare(flow.total_value, base) * 100,
    })),
  };
}

type Side = "incoming" | "outgoing";

/** Thickens the links of small nodes to `factor` times the largest node, and passes that on along the funnel. */
export function balanceFunnelLinks(graph: FunnelGraph, factor: number): FunnelGraph {
  const links = graph.links.map((link) => ({ ...link }));
  const listLinks = (id: string, side: Side) =>
    links.filter((link) => link[side === "incoming" ? "target" : "source"] === id);
  const getSum = (id: string, side: Side) => sumBy(listLinks(id, side), ({ value }) => value);
  const getThroughput = (id: string) => Math.max(getSum(id, "incoming"), getSum(id, "outgoing"));
  const floor = factor * Math.max(0, ...graph.nodes.map(({ id }) => getThroughput(id)));
  const isSmall = ({ id }: FunnelNode) => getThroughput(id) > 0 && getThroughput(id) < floor;
  if (!graph.nodes.some(isSmall)) return graph;

  function raise(id: string, side: Side, amount: number): void {
    const sum = getSum(id, side);
    if (sum === 0 || amount <= 0) return;
    for (const [link, share] of listLinks(id, side).map((one) => [one, one.value / sum] as const)) {
      const farEnd = side === "incoming" ? link.source : link.target;
      const before = getThroughput(farEnd);
      link.value += amount * share;
      raise(farEnd, side, getThroughput(farEnd) - before);
    }
  }
  for (const node of graph.nodes) {
    if (!isSmall(node)) continue;
    for (const side of ["incoming", "outgoing"] as const) raise(node.id, side, floor - getSum(node.id, side));
  }
  return { nodes: graph.nodes, links };
}

export const DEFAULT_SCALE = "balanced";
export const SCALE_OPTIONS = [
  { key: DEFAULT_SCALE, value: DEFAULT_SCALE, label: "Balanced" },
  { key: "log", value: "log", label: "Logarithmic" },
  { key: "linear", value: "linear", label: "Linear" },
];

const BALANCE_FACTOR = 0.1;

/** Sets the thickness of the links. An unknown scale counts as the default. */
export function scaleFunnelGraph(graph: FunnelGraph, scale: string): FunnelGraph {
  if (scale === "linear") return graph;
  if (scale !== "log") return balanceFunnelLinks(graph, BALANCE_FACTOR);
  return { ...graph, links: graph.links.map((link) => ({ ...link, value: Math.log1p(link.value) })) };
}
