import styled from "@emotion/styled";
import { REDUCED_MOTION } from "../elements/layout";

/** Starts the widget's own styles: it inherits nothing from the page around it. */
export const WidgetSurface = styled.div(({ theme }) => ({
  all: "initial",
  visibility: "inherit",
  display: "block",
  boxSizing: "border-box",
  color: theme.colors.primaryTextColor,
  colorScheme: theme.variant,
  fontFamily: theme.fontFamily,
  ...theme.typography.basic,
  WebkitFontSmoothing: "antialiased",
  WebkitTapHighlightColor: "transparent",
  // An inherited colour also turns off the page's `::-webkit-scrollbar` rules.
  scrollbarColor: "rgba(128, 128, 128, 0.5) transparent",
  // `:where` keeps these below every component's own styles. Emotion puts the class in front of a selector that
  // starts with a colon, and of each in a list, hence the leading `*` and one selector a rule.
  "*:where(&) *": { boxSizing: "border-box" },
  "*:where(&) ::before": { boxSizing: "border-box" },
  "*:where(&) ::after": { boxSizing: "border-box" },
  // The application's element rules reach into a preview, and a website's frame has none. These make both alike.
  "*:where(&) a": { color: "inherit", textDecoration: "underline" },
  "*:where(&) :is(button, input, select, textarea)": { fontFamily: "inherit" },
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
