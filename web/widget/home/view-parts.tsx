/*
 * Holds the shared building blocks of the home screen's views: a scrolling container, cards, text
 * styles and clickable rows. Colors come from the Emotion theme, so the parts that use them need a
 * theme provider above them. Buttons and links share one row style and look the same.
 */
import { css, type Theme } from "@emotion/react";
import styled from "@emotion/styled";
import { focusOutline } from "../forms/fields/field-parts";

/**
 * Without the zero minimum height, this flex item would grow with its content instead of
 * scrolling. The children may not shrink, or they would be squeezed before any overflow arose.
 */
export const ViewScroller = styled.div({
  display: "flex",
  flex: 1,
  flexDirection: "column",
  gap: 16,
  minHeight: 0,
  padding: "4px 16px 16px",
  overflowY: "auto",
  "> *": { flex: "none" },
});

export const ViewHeading = styled.h1(({ theme }) => ({
  margin: 0,
  color: theme.colors.primaryTextColor,
  fontSize: 20,
  fontWeight: 700,
  letterSpacing: "-0.01em",
  lineHeight: "26px",
  overflowWrap: "anywhere",
}));

/**
 * The first shadow acts as a hairline border that takes no room in the layout.
 */
export const Card = styled.div(({ theme }) => ({
  display: "flex",
  flexDirection: "column",
  gap: 12,
  boxSizing: "border-box",
  minWidth: 0,
  padding: 16,
  borderRadius: 16,
  background: theme.colors.surface,
  boxShadow: `0 0 0 1px ${theme.variant === "dark" ? theme.colors.borderSubtle : "rgba(0, 0, 0, 0.04)"}, 0 2px 8px rgba(0, 0, 0, 0.06)`,
  color: theme.colors.primaryTextColor,
  fontSize: 14,
  lineHeight: "20px",
}));

/** A card whose rows reach its edges. */
export const ListCard = styled(Card)({ gap: 0, padding: 4 });

export const CardHeading = styled.h2({
  display: "flex",
  alignItems: "center",
  gap: 8,
  minWidth: 0,
  margin: 0,
  fontSize: 15,
  fontWeight: 600,
  lineHeight: "20px",
  "> svg, > img": { flex: "none", width: 20, height: 20 },
});

/**
 * As a flex item it needs the zero minimum width, or long text would widen the row instead of
 * ending in an ellipsis.
 */
export const OneLine = styled.span({ minWidth: 0, overflow: "hidden", textOverflow: "ellipsis", whiteSpace: "nowrap" });

export const MutedText = styled.div(({ theme }) => ({
  color: theme.colors.secondaryTextColor,
  overflowWrap: "anywhere",
}));

export const clampLines = (lines: number) =>
  ({ display: "-webkit-box", overflow: "hidden", WebkitBoxOrient: "vertical", WebkitLineClamp: lines }) as const;

/**
 * The offset follows the spread so that it wins, and draws the focus ring inside the row, where a
 * scrolling or clipping parent can't cut it off.
 */
const rowStyles = ({ theme }: { theme: Theme }) =>
  css({
    display: "flex",
    alignItems: "center",
    gap: 12,
    boxSizing: "border-box",
    width: "100%",
    minHeight: 44,
    padding: "10px 12px",
    border: 0,
    borderRadius: 12,
    background: "none",
    color: theme.colors.primaryTextColor,
    font: "inherit",
    fontWeight: 500,
    textAlign: "start",
    textDecoration: "none",
    cursor: "pointer",
    "> svg": { flex: "none", width: 20, height: 20 },
    ":hover:not(:disabled)": { background: theme.colors.surfaceVariant },
    ":focus-visible": { ...focusOutline(theme), outlineOffset: -2 },
  });

export const RowButton = styled.button(rowStyles);

export const RowLink = styled.a(rowStyles);

/** The part of a row that takes the room between its icons. */
export const RowText = styled.span({ flex: 1, minWidth: 0, overflowWrap: "anywhere" });

/**
 * The opened page gets neither a reference to this window nor the referrer.
 */
export const NEW_TAB = { target: "_blank", rel: "noopener noreferrer" } as const;
