import type { Theme } from "@emotion/react";

const BUTTON_WIDTH = 36;
/** How much of the base padding a button takes over. */
const BUTTON_ALLOWANCE = 6;
const MULTILINE_PADDING = 14;
const BUTTON_ROW_HEIGHT = 46;

interface FieldLayout {
  leftButtons: number;
  rightButtons: number;
  theme: Pick<Theme, "name">;
  isFullViewportEnabled: boolean;
  isMultiline: boolean;
}

/** Top, right, bottom and left. The buttons lie beside one line of text, and below several. */
export function getFieldPadding({ leftButtons, rightButtons, theme, isFullViewportEnabled, isMultiline }: FieldLayout) {
  if (isMultiline) {
    const bottom = BUTTON_ROW_HEIGHT + (isFullViewportEnabled ? 10 : 0);
    return [MULTILINE_PADDING, MULTILINE_PADDING, bottom, MULTILINE_PADDING] as const;
  }
  const base = isFullViewportEnabled ? 20 : 16;
  const vertical = theme.name === "modern" ? 13 : base - 2;
  const beside = (buttons: number) => (buttons > 0 ? base - BUTTON_ALLOWANCE + BUTTON_WIDTH * buttons : base);
  return [vertical, beside(rightButtons), vertical, beside(leftButtons)] as const;
}
