import { keyframes, type Theme } from "@emotion/react";
import styled from "@emotion/styled";
import type { AnimationEvent, ComponentProps, SyntheticEvent } from "react";
import { focusRing } from "../elements/buttons";
import { CloseIcon } from "../elements/icons/widget-icons";
import { BUTTON_RESET, REDUCED_MOTION } from "../elements/layout";
import { staticInteractionProps } from "../elements/static-interaction-props";
import type { ScreenPosition } from "../store/config.types";

export const ENTER_MS = 300;
export const EXIT_MS = 200;

export const rise = keyframes({ from: { opacity: 0, transform: "translateY(12px) scale(0.96)" } });
const sink = keyframes({ to: { opacity: 0, transform: "translateY(8px) scale(0.96)" } });

/** These elements move on when an animation ends, so with reduced motion it is short, never absent. */
export const animate = (animation: string | false | undefined) => ({
  animation: animation || undefined,
  [REDUCED_MOTION]: { animationDuration: "1ms", animationDelay: "0s" },
});

export function enterOrExit(theme: Theme, phase: "enter" | "exit" | undefined, delay = 0) {
  if (phase === "exit") return animate(`${sink} ${EXIT_MS}ms ease-in forwards`);
  return animate(phase && `${rise} ${ENTER_MS}ms ${theme.easings.strongEaseOut} ${delay}ms backwards`);
}

/** Animation events bubble: this ignores those of an element's children. */
export const ownAnimation = (handler: () => void) => (event: AnimationEvent) => {
  if (event.target === event.currentTarget) handler();
};

export const stopPropagation = (event: SyntheticEvent) => event.stopPropagation();

/** Whether the widget's side of the screen is where lines of text start. */
export const isAtStart = (theme: Theme, side: ScreenPosition) => (side === "left") !== theme.isRtl;

/** For an element that only arranges others. What lies behind it, such as a button of the host page, can be pressed. */
export const LETS_PRESSES_THROUGH = {
  "&&": { pointerEvents: "none" },
  "& > *": { pointerEvents: "auto" },
} as const;

/** A column whose items keep to the widget's side of the screen. */
export const SideColumn = styled.div<{ side: ScreenPosition }>(({ theme, side }) => ({
  display: "flex",
  flexDirection: "column",
  flexShrink: 0,
  alignItems: isAtStart(theme, side) ? "flex-start" : "flex-end",
  gap: 10,
  maxWidth: "100%",
  ...LETS_PRESSES_THROUGH,
}));

/** The look of whatever floats over the host page. */
export const floatingSurface = (theme: Theme) =>
  ({
    ...theme.typography.basic,
    boxSizing: "border-box",
    borderRadius: 16,
    background: theme.colors.surface,
    boxShadow: "0 0 0 1px rgba(128, 128, 128, 0.12), 0 1px 3px rgba(0, 0, 0, 0.1), 0 4px 12px rgba(0, 0, 0, 0.12)",
    color: theme.colors.primaryTextColor,
  }) as const;

const RoundButton = styled.button(BUTTON_RESET, ({ theme }) => ({
  ...floatingSurface(theme),
  display: "grid",
  flex: "none",
  placeItems: "center",
  minWidth: 26,
  minHeight: 26,
  padding: 3,
  borderRadius: "50%",
  color: theme.colors.secondaryTextColor,
  ":hover": { color: theme.colors.primaryTextColor },
  ...focusRing(theme),
}));

interface DismissButtonProps extends Omit<ComponentProps<"button">, "onClick"> {
  label: string;
  stableName: string;
  iconSize?: number;
  onDismiss: () => void;
}

export function DismissButton({ label, stableName, iconSize = 14, onDismiss, ...props }: DismissButtonProps) {
  function onClick(event: SyntheticEvent) {
    event.stopPropagation();
    onDismiss();
  }
  return (
    <RoundButton type="button" aria-label={label} {...props} {...staticInteractionProps({ onClick }, stableName)}>
      <CloseIcon size={iconSize} />
    </RoundButton>
  );
}
