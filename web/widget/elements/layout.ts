/*
 * Provides the flex containers, text element and shared style objects from which other widget
 * elements are built.
 */
import type { CSSObject } from "@emotion/react";
import { kitElement } from "./kit-element";

interface RowProps {
  /** "top", "bottom", or a value of `align-items`. */
  verticalAlign?: string;
  /** True spreads the items; otherwise "left", "right", or a value of `justify-content`. */
  justify?: boolean | string;
  reverse?: boolean;
  gap?: number;
}

const FLEX_EDGES: Record<string, string> = {
  top: "flex-start",
  left: "flex-start",
  bottom: "flex-end",
  right: "flex-end",
};
/**
 * Edge names are translated and other values pass through: "top" gives "flex-start", "center"
 * stays "center". False, empty or missing gives undefined, which sets no alignment.
 */
const toFlexValue = (value?: string | false) => (value ? (FLEX_EDGES[value] ?? value) : undefined);

/**
 * `minWidth: 0` lets the row shrink below its content's width, which an ellipsis inside it depends
 * on.
 */
export const Row = kitElement("div", { displayName: "Row" })<RowProps>(({ verticalAlign, justify, reverse, gap }) => ({
  display: "flex",
  minWidth: 0,
  flexDirection: reverse ? "row-reverse" : "row",
  alignItems: toFlexValue(verticalAlign),
  justifyContent: justify === true ? "space-between" : toFlexValue(justify),
  gap,
}));

export const Column = kitElement("div", { displayName: "Column" })<{ gap?: number }>(({ gap }) => ({
  display: "flex",
  flexDirection: "column",
  minWidth: 0,
  gap,
}));

export const Text = kitElement("div", { displayName: "Text" })({ minWidth: 0 });

/**
 * Clips the element instead of using `display: none`, which would hide it from screen readers too.
 */
export const VISUALLY_HIDDEN: CSSObject = {
  position: "absolute",
  width: 1,
  height: 1,
  margin: -1,
  overflow: "hidden",
  clipPath: "inset(50%)",
  whiteSpace: "nowrap",
};

export const VisuallyHidden = kitElement("span", { displayName: "VisuallyHidden" })(VISUALLY_HIDDEN);

export const BUTTON_RESET: CSSObject = {
  appearance: "none",
  margin: 0,
  padding: 0,
  border: 0,
  background: "none",
  color: "inherit",
  font: "inherit",
  cursor: "pointer",
  "&:disabled": { cursor: "not-allowed" },
};

/**
 * Meant as a key in a style object, with the reduced styles as its value.
 */
export const REDUCED_MOTION = "@media (prefers-reduced-motion: reduce)";
