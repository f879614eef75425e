/*
 * Merges a custom colour and alignment into a caller's inline style, where they win because they
 * are spread last.
 */
import type { CSSProperties } from "react";

export type TextWrap = "pretty" | "balance" | "nowrap" | "wrap" | "stable";

export interface TextStyleProps {
  /** A CSS colour. */
  customColor?: string;
  textAlign?: CSSProperties["textAlign"];
  textWrap?: TextWrap;
}

export function getTextStyle(
  { customColor, textAlign }: TextStyleProps,
  style: CSSProperties | undefined,
): CSSProperties | undefined {
  // With nothing to add, the caller's own object or undefined is passed on uncopied.
  if (!customColor && !textAlign) return style;
  return { ...style, ...(customColor && { color: customColor }), ...(textAlign && { textAlign }) };
}
