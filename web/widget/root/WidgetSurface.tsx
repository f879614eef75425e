import styled from "@emotion/styled";
import { REDUCED_MOTION } from "../elements/layout";

/** Starts the widget's own styles: it inherits nothing from the page around it. */
export const WidgetSurface = styled.div(({ theme }) => ({
  all: "initial",
  display: "block",
  boxSizing: "border-box",
  color: theme.colors.primaryTextColor,
  colorScheme: theme.variant,
  fontFamily: theme.fontFamily,
  ...theme.typography.basic,
  WebkitFontSmoothing: "antialiased",
  WebkitTapHighlightColor: "transparent",
  // `:where` keeps these below every component's own styles.
  ":where(&) *, :where(&) ::before, :where(&) ::after": { boxSizing: "border-box" },
  [REDUCED_MOTION]: {
    // Animations still run, because the launcher and greetings move on when one ends.
    "& *, & ::before, & ::after": {
      animationDuration: "1ms !important",
      animationDelay: "0s !important",
      animationIterationCount: "1 !important",
      transitionDuration: "1ms !important",
    },
  },
}));
