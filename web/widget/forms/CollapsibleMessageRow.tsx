/*
 * Shows a card in the message list and, if its content is tall enough, lets the customer collapse
 * it. Layout effects measure the content and settle the initial state before the browser paints. A
 * toggle then stores the measured height for a while, because `max-height` can only animate
 * between two definite values. Once the animation no longer needs that height, it is cleared and
 * expanded content can grow freely.
 */
import styled from "@emotion/styled";
import { type ComponentProps, type ReactNode, useId, useLayoutEffect, useRef, useState } from "react";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ChevronUp } from "@/icons/lib/ChevronUp";
import { useLocalize } from "../store/store-context";
import { focusOutline } from "./fields/field-parts";
import { MessageRowIcon, useShowsRowIcons } from "./MessageRowIcon";

const Row = styled.div<{ isCentered: boolean }>(({ isCentered }) => ({
  display: "flex",
  alignItems: "flex-start",
  justifyContent: isCentered ? "center" : "flex-start",
  gap: 8,
  margin: "8px 0",
}));

const Card = styled.div<{ isSlim: boolean }>(({ isSlim, theme }) => ({
  flex: "0 1 340px",
  boxSizing: "border-box",
  minWidth: 0,
  padding: isSlim ? 12 : 16,
  borderRadius: 16,
  background: theme.colors.surface,
  boxShadow: `0 0 0 1px ${theme.colors.borderSubtle}`,
  color: theme.colors.primaryTextColor,
}));

const Clip = styled.div<{ isClipped: boolean; isFaded: boolean }>(({ isClipped, isFaded, theme }) => ({
  overflow: isClipped ? "hidden" : undefined,
  maskImage: isFaded ? "linear-gradient(black 55%, transparent)" : undefined,
  transition: `max-height 300ms ${theme.easings.swift}`,
}));

const Toggle = styled.button(({ theme }) => ({
  display: "flex",
  alignItems: "center",
  gap: 4,
  margin: "6px auto -6px",
  padding: "4px 8px",
  border: 0,
  borderRadius: 8,
  background: "none",
  color: theme.colors.secondaryTextColor,
  font: "inherit",
  fontSize: 13,
  fontWeight: 500,
  cursor: "pointer",
  ":hover": { color: theme.colors.primaryTextColor },
  ":focus-visible": focusOutline(theme),
}));

export interface CollapsibleMessageRowProps extends ComponentProps<"div"> {
  icon?: ReactNode;
  alignStart?: boolean;
  collapsible?: boolean;
  defaultCollapsed?: boolean;
  collapsedHeight?: number;
  /** Content that exceeds the collapsed height by no more than this is shown whole. */
  collapseThreshold?: number;
  dataTestId?: string;
  slim?: boolean;
}

/** A row of the message list that holds a card. */
export function CollapsibleMessageRow({
  icon,
  alignStart = false,
  collapsible = false,
  defaultCollapsed = false,
  collapsedHeight = 100,
  collapseThreshold = 20,
  dataTestId,
  slim = false,
  children,
  ...rowProps
}: CollapsibleMessageRowProps) {
  const localize = useLocalize();
  // The hook comes first in the condition so that it runs on every render, with or without an
  // icon.
  const showsIcon = useShowsRowIcons() && Boolean(icon);
  const contentId = useId();
  const content = useRef<HTMLDivElement>(null);
  const [isTall, setIsTall] = useState(true);
  // Undefined until the row is collapsible; till then `defaultCollapsed` decides.
  const [isCollapsed, setIsCollapsed] = useState<boolean>();
  /** The content's height while the clip animates from or to it. */
  const [transitionHeight, setTransitionHeight] = useState<number>();

  // With the defaults, content of 120 px is shown whole, since 120 - 100 is not above 20, while
  // 121 px gets a toggle. An existing choice of the customer is kept when these props change.
  useLayoutEffect(() => {
    setIsTall((content.current?.offsetHeight ?? 0) - collapsedHeight > collapseThreshold);
    if (collapsible) setIsCollapsed((current) => current ?? defaultCollapsed);
  }, [collapsible, defaultCollapsed, collapsedHeight, collapseThreshold]);

  const hasToggle = collapsible && isTall;
  const showsCollapsed = hasToggle && (isCollapsed ?? defaultCollapsed);

  // Handles collapsing only. Content of 300 px is first clipped at 300; the next frame clears that
  // height, and the clip shrinks to `collapsedHeight`. When expanding, the height has to stay
  // until the transition ends, so the effect returns early.
  useLayoutEffect(() => {
    if (!showsCollapsed || transitionHeight === undefined) return;
    // A transition can't start from "no clip": the full height has to be laid out for a frame first.
    content.current?.getBoundingClientRect();
    const frame = requestAnimationFrame(() => setTransitionHeight(undefined));
    return () => cancelAnimationFrame(frame);
  }, [showsCollapsed, transitionHeight]);

  function toggle() {
    // The ref is on the element inside the clip, so this is the full height even while collapsed.
    setTransitionHeight(content.current?.offsetHeight);
    setIsCollapsed(!showsCollapsed);
  }

  // The stored height takes precedence in both directions. Without it, an expanded card has no
  // limit.
  const maxHeight = transitionHeight ?? (showsCollapsed ? collapsedHeight : undefined);
  const Chevron = showsCollapsed ? ChevronDown : ChevronUp;
  // `transitionend` bubbles, so the clip ignores events from transitions inside the content. While
  // collapsed, `inert` keeps the focus out of the partly hidden content; the toggle lies outside
  // it and stays usable.
  return (
    <Row role="row" isCentered={!showsIcon && !alignStart} {...rowProps}>
      {showsIcon && <MessageRowIcon>{icon}</MessageRowIcon>}
      <Card role="gridcell" data-testid={dataTestId} isSlim={slim}>
        <Clip
          style={{ maxHeight }}
          isClipped={maxHeight !== undefined}
          isFaded={showsCollapsed}
          onTransitionEnd={({ target, currentTarget }) => target === currentTarget && setTransitionHeight(undefined)}
        >
          <div id={contentId} ref={content} aria-hidden={showsCollapsed || undefined} inert={showsCollapsed}>
            {children}
          </div>
        </Clip>
        {hasToggle && (
          <Toggle type="button" aria-controls={contentId} aria-expanded={!showsCollapsed} onClick={toggle}>
            {localize(showsCollapsed ? "show_more" : "show_less")}
            <Chevron width={16} height={16} aria-hidden />
          </Toggle>
        )}
      </Card>
    </Row>
  );
}
