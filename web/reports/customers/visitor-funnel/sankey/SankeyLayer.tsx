/*
 * Draws the funnel's links and nodes as SVG from the layout that nivo computes, and turns pointer
 * and keyboard events into calls on the interaction context. Each render first moves the nodes to
 * the top of their columns, with the link ends following, and then builds the ribbon paths from
 * the moved nodes. It holds no state: the active target and the tab stop come from the context,
 * and focus and hover go back through it. Arrow keys find their next element in the DOM by its
 * `data-step`, so the attributes and the drawing order matter to the keyboard.
 */
import type { CustomSankeyLayerProps, SankeyLinkDatum, SankeyNodeDatum } from "@nivo/sankey";
import { sumBy } from "es-toolkit";
import { createContext, type KeyboardEvent, type SyntheticEvent, use } from "react";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { formatNumber } from "@/foundation/format/numbers";
import type { FunnelLink, FunnelNode } from "../funnel-graph";
import { formatShare, getFunnelStep } from "../funnel-steps";
import styles from "./Sankey.module.css";

export const LABEL_WIDTH = 112;
export const LABEL_HEIGHT = 42;
/**
 * 42 + 16 = 58: the label of a lower node fits above it, with 16 to spare below the node before.
 */
export const NODE_SPACING = LABEL_HEIGHT + 16;
/** A lower node has no room for its share. */
const MIN_SHARE_HEIGHT = 24;
/**
 * A node with hardly any visitors still gets a visible bar that can be pointed at.
 */
const MIN_NODE_HEIGHT = 3;

/** A link, or without `target` a node. */
export interface SankeyTarget {
  source: string;
  target?: string;
}

export interface SankeyInteraction {
  /**
   * The target whose tooltip is open. A node also highlights the links that touch it.
   */
  active: SankeyTarget | undefined;
  /** The chart is one tab stop, so that Tab leads on to the actions of its tooltip. */
  tabStop: SankeyTarget | undefined;
  onFocus: (target: SankeyTarget) => void;
  selectedNodeId: string | undefined;
  isNodeClickable: (node: FunnelNode) => boolean;
  onNodeClick: (node: FunnelNode) => void;
  onEmptyAreaClick: (() => void) | undefined;
  onEnter: (target: SankeyTarget, event: SyntheticEvent) => void;
  onLeave: () => void;
}

/**
 * nivo hands a layer its layout props, so the interaction arrives by context, and the list of
 * layers can stay constant. Without a provider the layer draws nothing.
 */
export const SankeyContext = createContext<SankeyInteraction | null>(null);

type Node = SankeyNodeDatum<FunnelNode, FunnelLink>;

type Layout = CustomSankeyLayerProps<FunnelNode, FunnelLink>;

/** nivo centers a node among its links, where others run behind it. Along the top, the steps read as a funnel. */
function alignToTop({ nodes, links }: Layout) {
  // Sums the heights and gaps of the nodes before this one in its column. Heights of 100, 40 and
  // 20 give tops of 0, 100 + 58 = 158 and 158 + 40 + 58 = 256.
  const getTop = ({ layer, index }: Node) =>
    sumBy(nodes, (other) => (other.layer === layer && other.index < index ? other.height + NODE_SPACING : 0));
  // `link.source` and `link.target` keep the `y` from before the move, which this difference
  // relies on. Afterwards, read `y` from the returned nodes and not through a link.
  const getShift = (node: Node) => getTop(node) - node.y;
  return {
    nodes: nodes.map((node) => ({ ...node, y: getTop(node) })),
    links: links.map((link) => ({
      ...link,
      pos0: link.pos0 + getShift(link.source),
      pos1: link.pos1 + getShift(link.target),
    })),
  };
}

/** A link that skips steps runs level until it has passed those that its curve would hide behind. */
function getRibbonPath(link: SankeyLinkDatum<FunnelNode, FunnelLink>, nodes: Node[]): string {
  // `pos0` and `pos1` are the vertical middles of the ribbon at its source and its target.
  const { source, target, pos0, pos1, thickness } = link;
  // Half of at least 1, so that the thinnest link is still drawn 1 unit thick.
  const [start, to, half] = [source.x + source.width, target.x, Math.max(thickness, 1) / 2];
  // Nodes in the columns between that reach below the ribbon's upper edge at the target. For
  // `pos1` 80 and `half` 10, a node that ends at 100 counts, since 100 > 70. If it spans x 200 to
  // 252, the ribbon runs level until 252 and bends only then.
  const obstacles = nodes.filter(({ x, y, height }) => x > start && x < to && y + height > pos1 - half);
  const from = Math.max(start, ...obstacles.map(({ x, width }) => x + width));
  // Both control points sit halfway across, so the edge leaves and arrives level. The midpoint is
  // the same in both directions, which lets one helper draw the upper edge forwards and the lower
  // edge backwards.
  const curve = (y0: number, x1: number, y1: number) =>
    `C${(from + to) / 2},${y0} ${(from + to) / 2},${y1} ${x1},${y1}`;
  // Clockwise outline: level and curved along the upper edge, down the target's side, then back
  // along the lower edge to the start.
  return `M${start},${pos0 - half}H${from}${curve(pos0 - half, to, pos1 - half)}V${pos1 + half}${curve(pos1 + half, from, pos0 + half)}H${start}Z`;
}

/** Left and right move through the nodes; up and down cycle through a node and the links that leave it. */
function moveFocus(event: KeyboardEvent<SVGElement>) {
  const across = { ArrowRight: 1, ArrowLeft: -1 }[event.key];
  const down = { ArrowDown: 1, ArrowUp: -1 }[event.key];
  // Other keys give undefined for both directions and pass through untouched, as do arrows with
  // Alt or Meta, which browsers use for shortcuts.
  if ((!across && !down) || event.altKey || event.metaKey) return;
  event.preventDefault();
  const current = event.currentTarget;
  // In document order, links come before nodes. A link carries the step of its source, so one step
  // matches its node and the links that leave it.
  const all = [...(current.ownerSVGElement?.querySelectorAll<SVGElement>("[data-step]") ?? [])];
  const isSameStep = ({ dataset }: SVGElement) => dataset.step === current.dataset.step;
  if (across) {
    // Of the elements with a step, nodes are the rectangles and links are paths.
    const nodes = all.filter((element) => element instanceof SVGRectElement);
    // From a link the move starts at its source node. Past either end the index finds nothing, and
    // the focus stays.
    nodes[nodes.findIndex(isSameStep) + across]?.focus();
  } else if (down) {
    const ring = all.filter(isSameStep);
    // `at` accepts the negative remainder: in a ring of 3, up from 0 gives -1, the last element,
    // and down from 2 gives 3 % 3 = 0.
    ring.at((ring.indexOf(current) + down) % ring.length)?.focus();
  }
}

/**
 * Hidden from assistive technology, as the node's rectangle carries the name and count in its
 * `aria-label`. The box starts above the node and reaches 24 into it, where the share goes if the
 * node is tall enough.
 */
function FunnelNodeLabel({ node: { id, x, y, width, height, nodeLabel, visitors, percentage } }: { node: Node }) {
  return (
    <foreignObject
      aria-hidden
      x={x + (width - LABEL_WIDTH) / 2}
      y={y - LABEL_HEIGHT}
      width={LABEL_WIDTH}
      height={LABEL_HEIGHT + MIN_SHARE_HEIGHT}
      className={styles.label}
    >
      <div className={styles.label__name} style={{ height: LABEL_HEIGHT }}>
        <Text size="sm" bold>
          {nodeLabel}
        </Text>
        <Text as="div" size="sm" className={styles.label__count}>
          <Icon source={getFunnelStep(id).icon} size="xsmall" />
          {formatNumber(visitors)}
        </Text>
      </div>
      {height > MIN_SHARE_HEIGHT && (
        <Text as="div" size="xs" bold className={styles.label__share}>
          {formatShare(percentage)}
        </Text>
      )}
    </foreignObject>
  );
}

export function SankeyLayer(layout: Layout) {
  const { nodes, links } = alignToTop(layout);
  const interaction = use(SankeyContext);
  if (!interaction) return null;
  const { active, tabStop, selectedNodeId, isNodeClickable, onNodeClick, onEmptyAreaClick } = interaction;
  const { onEnter, onLeave, onFocus } = interaction;
  const getTabIndex = (source: string, target?: string) =>
    tabStop?.source === source && tabStop.target === target ? 0 : -1;
  function getHandlers(target: SankeyTarget) {
    const enter = (event: SyntheticEvent) => onEnter(target, event);
    // Each focus moves the tab stop, but only a visible one opens the tooltip. Otherwise a mouse
    // click would move the tooltip from the pointer to the middle of the element.
    function focus(event: SyntheticEvent) {
      onFocus(target);
      if (event.currentTarget.matches(":focus-visible")) enter(event);
    }
    return { "data-step": target.source, onMouseEnter: enter, onFocus: focus, onMouseLeave: onLeave, onBlur: onLeave };
  }
  // An active link highlights itself alone; an active node highlights the links on both its sides.
  const isActive = (source: string, target: string) =>
    active?.target
      ? active.source === source && active.target === target
      : [source, target].includes(active?.source ?? "");

  // Paint order matters: the transparent rectangle lies behind and takes the clicks that hit
  // neither a link nor a node, and nodes cover the ends of the ribbons.
  return (
    <>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the focus chip does the same from the keyboard. */}
      <rect width={layout.width} height={layout.height} fill="transparent" onClick={onEmptyAreaClick} />
      {links.map((link) => {
        const { source, target, visitors } = link;
        return (
          // biome-ignore lint/a11y/noInteractiveElementToNoninteractiveRole: a link takes the focus only to show its tooltip.
          <path
            key={`${source.id} ${target.id}`}
            d={getRibbonPath(link, nodes)}
            fill={getFunnelStep(target.id).color}
            role="img"
            aria-label={`${source.nodeLabel} to ${target.nodeLabel}: ${formatNumber(visitors)}`}
            tabIndex={getTabIndex(source.id, target.id)}
            className={classNames(styles.link, isActive(source.id, target.id) && styles["link--active"])}
            onKeyDown={moveFocus}
            {...getHandlers({ source: source.id, target: target.id })}
          />
        );
      })}
      {nodes.map((node) => {
        const isClickable = isNodeClickable(node);
        return (
          <g key={node.id}>
            {/* biome-ignore lint/a11y/useSemanticElements: SVG has no button element. */}
            <rect
              x={node.x}
              y={node.y}
              width={node.width}
              height={Math.max(node.height, MIN_NODE_HEIGHT)}
              rx={4}
              role="button"
              tabIndex={getTabIndex(node.id)}
              aria-label={`${node.nodeLabel}: ${formatNumber(node.visitors)}`}
              aria-disabled={!isClickable}
              aria-pressed={node.id === selectedNodeId}
              className={styles.node}
              style={{ color: getFunnelStep(node.id).color }}
              onClick={() => isClickable && onNodeClick(node)}
              onKeyDown={(event) => {
                // Arrow keys must work on nodes that can't be clicked too, so this comes before
                // the check.
                moveFocus(event);
                if (!isClickable || (event.key !== "Enter" && event.key !== " ")) return;
                // Keeps the space bar from scrolling the page.
                event.preventDefault();
                onNodeClick(node);
              }}
              {...getHandlers({ source: node.id })}
            />
            <FunnelNodeLabel node={node} />
          </g>
        );
      })}
    </>
  );
}
