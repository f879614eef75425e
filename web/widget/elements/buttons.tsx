import type { CSSObject, Theme } from "@emotion/react";
import styled from "@emotion/styled";
import type { ComponentProps } from "react";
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
  return <RoundButton type="button" {...props} />;
}

const ActionButton = styled.button<{ destructive?: boolean }>(BUTTON_RESET, ({ theme, destructive }) => ({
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
  transition: "filter 150ms, opacity 150ms",
  "&:hover:enabled": { filter: "brightness(0.92)" },
  "&:disabled": { opacity: 0.6 },
  ...focusRing(theme),
}));

interface WidgetActionButtonProps extends ComponentProps<"button"> {
  destructive?: boolean;
  pending?: boolean;
}

/** The widget's call-to-action button. */
export function WidgetActionButton({ disabled = false, pending = false, children, ...props }: WidgetActionButtonProps) {
  return (
    <ActionButton type="button" disabled={disabled || pending} {...props}>
      {pending && <WidgetLoader size="small" useCurrentColor />}
      <Text ellipsis>{children}</Text>
    </ActionButton>
  );
}
