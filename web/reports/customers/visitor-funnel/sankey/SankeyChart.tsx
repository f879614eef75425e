import { Sankey, type SankeySortType } from "@nivo/sankey";
import { type KeyboardEvent, type ReactNode, type SyntheticEvent, useCallback, useMemo, useRef, useState } from "react";
import { sharedResizeObserver } from "@/design-system/floating/shared-resize-observer";
import type { FunnelGraph, FunnelLink, FunnelNode } from "../funnel-graph";
import { type Anchor, AnchoredTooltip } from "./AnchoredTooltip";
import styles from "./Sankey.module.css";
import {
  LABEL_HEIGHT,
  LABEL_WIDTH,
  NODE_SPACING,
  SankeyContext,
  type SankeyInteraction,
  SankeyLayer,
  type SankeyTarget,
} from "./SankeyLayer";
import { useTooltipHoverState } from "./use-tooltip-hover-state";

const NODE_WIDTH = 52;
const SIDE = (LABEL_WIDTH - NODE_WIDTH) / 2;
const MARGIN = { top: LABEL_HEIGHT, right: SIDE, bottom: 4, left: SIDE };
const LAYERS = [SankeyLayer];
/** Half the side of the square around the pointer that a tooltip points at. */
const POINTER_RADIUS = 6;

interface SankeyChartProps extends Pick<SankeyInteraction, "selectedNodeId" | "isNodeClickable" | "onNodeClick"> {
  data: FunnelGraph;
  /** Below `minWidth` the chart scrolls. */
  dimensions: { minWidth: number; height: number };
  sort: SankeySortType;
  ariaLabel: string;
  nodeTooltipRenderer: (node: FunnelNode) => ReactNode;
  linkTooltipRenderer: (link: FunnelLink) => ReactNode;
  onEmptyAreaClick?: () => void;
}

/** Nodes and links can be as tall as the chart, so the tooltip points at where the pointer entered, or at the middle. */
function getAnchor({ currentTarget, nativeEvent }: SyntheticEvent, container: DOMRect, isNode: boolean): Anchor {
  const box = currentTarget.getBoundingClientRect();
  const pointer = nativeEvent instanceof MouseEvent ? nativeEvent : undefined;
  const x = (pointer && !isNode ? pointer.clientX : box.left + box.width / 2) - container.left;
  const y = (pointer?.clientY ?? box.top + box.height / 2) - container.top;
  return { left: x - POINTER_RADIUS, right: x + POINTER_RADIUS, top: y - POINTER_RADIUS, bottom: y + POINTER_RADIUS };
}

/** With short links on top, those that skip steps pass below them and cross the least. */
function sortLinksByLength({ nodes, links }: FunnelGraph): FunnelGraph {
  const getIndex = (id: string) => nodes.findIndex((node) => node.id === id);
  const getLength = ({ source, target }: FunnelLink) => getIndex(target) - getIndex(source);
  return { nodes, links: links.toSorted((a, b) => getLength(a) - getLength(b)) };
}

function findTarget({ nodes, links }: FunnelGraph, wanted: SankeyTarget | undefined) {
  return {
    node: nodes.find(({ id }) => id === wanted?.source && !wanted.target),
    link: links.find(({ source, target }) => source === wanted?.source && target === wanted.target),
  };
}

/** nivo lays the graph out; its nodes and links are our own layer, which takes the pointer and the keyboard. */
export function SankeyChart(props: SankeyChartProps) {
  const { data, dimensions, sort, ariaLabel, selectedNodeId, isNodeClickable, onNodeClick, onEmptyAreaClick } = props;
  const containerRef = useRef<HTMLElement>(null);
  const [size, setSize] = useState<DOMRectReadOnly>();
  const measure = useCallback((element: Element | null) => sharedResizeObserver.observe(element, setSize), []);
  const hover = useTooltipHoverState<SankeyTarget & { anchor: Anchor }>();
  const { target } = hover;
  const [lastFocused, setLastFocused] = useState<SankeyTarget>();
  const sorted = useMemo(() => sortLinksByLength(data), [data]);

  // Looked up on every render, so that an open tooltip follows new data.
  const { node, link } = findTarget(data, target);
  const tooltip = node ? props.nodeTooltipRenderer(node) : link && props.linkTooltipRenderer(link);

  const focused = findTarget(data, lastFocused);
  const [first] = data.nodes;

  function closeOnEscape({ key, currentTarget }: KeyboardEvent) {
    if (key !== "Escape") return;
    // The focus may be in the tooltip, and would be lost with it.
    currentTarget.querySelector<SVGElement>('[data-step][tabindex="0"]')?.focus();
    hover.open(undefined);
  }

  const interaction: SankeyInteraction = {
    ...{ selectedNodeId, isNodeClickable, onNodeClick, onEmptyAreaClick },
    active: tooltip ? target : undefined,
    tabStop: focused.node || focused.link ? lastFocused : first && { source: first.id },
    onFocus: setLastFocused,
    onEnter(entered, event) {
      const container = containerRef.current?.getBoundingClientRect();
      if (container) hover.open({ ...entered, anchor: getAnchor(event, container, !entered.target) });
    },
    onLeave: hover.scheduleClose,
  };
  return (
    <figure ref={containerRef} aria-label={ariaLabel} className={styles.chart} onKeyDown={closeOnEscape}>
      <div ref={measure} className={styles.scroller} style={{ minHeight: dimensions.height }}>
        <SankeyContext value={interaction}>
          {size && (
            <Sankey<FunnelNode, FunnelLink>
              data={sorted}
              sort={sort}
              width={Math.max(Math.floor(size.width), dimensions.minWidth)}
              height={dimensions.height}
              margin={MARGIN}
              align="start"
              nodeThickness={NODE_WIDTH}
              nodeSpacing={NODE_SPACING}
              layers={LAYERS}
              role="presentation"
              isInteractive={false}
              animate={false}
            />
          )}
        </SankeyContext>
      </div>
      {size && target && tooltip && (
        <AnchoredTooltip container={size} anchor={target.anchor} onMouseEnter={hover.hold} onMouseLeave={hover.release}>
          {tooltip}
        </AnchoredTooltip>
      )}
    </figure>
  );
}
