/*
 * Defines the widget's round icon button and its full-width action button, which also comes as a
 * link. Both start from `BUTTON_RESET` and end with the shared focus ring, so the styles in
 * between override the reset. The exported button components add behavior on top, such as the
 * default `type` and the pending state.
 */
import type { CSSObject, Theme } from "@emotion/react";
import styled from "@emotion/styled";
import { Children, type ComponentProps } from "react";
import { kitElement } from "./kit-element";
import { BUTTON_RESET, Text } from "./layout";
import { WidgetLoader } from "./WidgetLoader";

export const focusRing = (theme: Theme, outlineOffset = 2): CSSObject => ({
  "&:focus-visible": { outline: `2px solid ${theme.colors.focusRing}`, outlineOffset },
});

interface IconButtonProps {
  buttonSize?: number;
  /** For a button that lies directly on the chat background. */
  withBackground?: boolean;
}

/**
 * `withBackground` wins over `active` for the resting background, but `active` decides the hover:
 * it darkens the button with a filter, where the others swap the background.
 */
const RoundButton = kitElement("button", { displayName: "IconButton" })<IconButtonProps>(
  BUTTON_RESET,
  ({ theme, buttonSize = 32, withBackground, active }) => ({
    display: "inline-grid",
    placeItems: "center",
    flexShrink: 0,
    width: buttonSize,
    height: buttonSize,
    borderRadius: "50%",
    color: withBackground ? theme.colors.adjustedChatBackgroundTextColor : "inherit",
    background: withBackground
      ? theme.colors.adjustedChatBackground
      : active
        ? theme.colors.surfaceInteractive
        : "transparent",
    transition: "background 150ms, color 150ms, filter 150ms",
    "&:hover:enabled": active
      ? { filter: "brightness(0.92)" }
      : { background: withBackground ? theme.colors.adjustedChatBackgroundHover : "rgba(128, 128, 128, 0.16)" },
    "&:disabled": { opacity: 0.45 },
    ...focusRing(theme, 1),
  }),
);

export function IconButton(props: ComponentProps<typeof RoundButton> & { "aria-label": string }) {
  // Without a `type`, a button inside a form would submit it. It stands before the spread, so a
  // caller can still choose another.
  return <RoundButton type="button" {...props} />;
}

interface ActionLook {
  destructive?: boolean;
  /** "default" is the quieter look, for a button beside the main one. */
  variant?: "primary" | "default";
}

/**
 * The "default" colors are spread after the destructive ones, so a button with both gets the quiet
 * look. Hover tests `:not(:disabled)` because the link made from these styles would never match
 * `:enabled`.
 */
const ActionButton = styled.button<ActionLook>(BUTTON_RESET, ({ theme, destructive, variant }) => ({
  ...theme.typography.basicContrast,
  display: "flex",
  alignItems: "center",
  justifyContent: "center",
  gap: theme.spaces.space3,
  width: "100%",
  minHeight: 44,
  padding: `0 ${theme.spaces.space5}`,
  borderRadius: theme.borderRadius.lg,
  background: destructive ? theme.colors.error : theme.colors.cta,
  color: destructive ? theme.colors.errorContrast : theme.colors.ctaText,
  ...(variant === "default" && { background: theme.colors.surfaceInteractive, color: theme.colors.primaryTextColor }),
  boxSizing: "border-box",
  textDecoration: "none",
  transition: "filter 150ms, opacity 150ms",
  "& > svg": { flexShrink: 0 },
  "&:hover:not(:disabled)": { filter: "brightness(0.92)" },
  "&:disabled, &[aria-disabled]": { opacity: 0.6 },
  ...focusRing(theme),
}));

export const WidgetActionLink = ActionButton.withComponent("a");

interface WidgetActionButtonProps extends ComponentProps<"button">, ActionLook {
  pending?: boolean;
}

/** The widget's call-to-action button. While it is pending, a press does nothing, but it keeps the focus. */
export function WidgetActionButton({ pending = false, onClick, children, ...props }: WidgetActionButtonProps) {
  // Pending sets `aria-disabled` instead of `disabled`, which would take the button out of the
  // focus order. The attribute is left out when not pending, since the style matches its mere
  // presence, even "false". `preventDefault` also stops a submit button from sending its form.
  // Text children are wrapped so that a long label is cut while an icon beside it stays whole.
  return (
    <ActionButton
      type="button"
      aria-disabled={pending || undefined}
      onClick={pending ? (event) => event.preventDefault() : onClick}
      {...props}
    >
      {pending && <WidgetLoader size="small" useCurrentColor />}
      {Children.map(children, (child) => (typeof child === "string" ? <Text ellipsis>{child}</Text> : child))}
    </ActionButton>
  );
}
