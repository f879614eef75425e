/*
 * Wraps the launcher beside a greeting. Until the greeting is ready the launcher passes through
 * untouched, and after that a line with the agent's portrait, name and a close button replaces it.
 * A press on the agent maximizes the widget just as the launcher would. The line is as wide as the
 * greeting and can animate in and out with it.
 */
import styled from "@emotion/styled";
import type { ReactNode } from "react";
import { focusRing } from "../../elements/buttons";
import { BUTTON_RESET, VisuallyHidden } from "../../elements/layout";
import { staticInteractionProps } from "../../elements/static-interaction-props";
import { useLocalize } from "../../store/store-context";
import { shorten } from "../../text/shorten";
import { AgentAvatarLauncher } from "../AgentAvatarLauncher";
import { enterOrExit, floatingSurface, LETS_PRESSES_THROUGH } from "../minimized-parts";

const MAX_NAME_LENGTH = 21;

const AgentLine = styled.div<{ phase?: "enter" | "exit"; delay: number }>(({ theme, phase, delay }) => ({
  display: "flex",
  alignItems: "flex-end",
  justifyContent: "space-between",
  gap: 8,
  maxWidth: "100%",
  ...LETS_PRESSES_THROUGH,
  ...enterOrExit(theme, phase, delay),
}));

/**
 * `minWidth: 0` lets the button shrink below the width of its content. Without it a long name
 * could push the close button out of the line.
 */
const Agent = styled.button(BUTTON_RESET, ({ theme }) => ({
  ...floatingSurface(theme),
  display: "flex",
  alignItems: "center",
  minWidth: 0,
  padding: 3,
  borderRadius: 24,
  ...focusRing(theme),
}));

/**
 * `flex: "none"` keeps the circle at 40px when the name needs room. The last rule scales a child
 * to 75% only if it contains no image.
 */
const Portrait = styled.span(({ theme }) => ({
  display: "grid",
  flex: "none",
  placeItems: "center",
  width: 40,
  height: 40,
  overflow: "hidden",
  borderRadius: "50%",
  background: theme.colors.minimizedBackground,
  // The icon that stands in for an avatar is sized for the launcher.
  "> :not(:has(img))": { scale: "0.75" },
}));

/**
 * The ellipsis needs both the hidden overflow and the single line. It catches names that are still
 * too wide after `shorten`, for example in a narrow greeting.
 */
const Name = styled.span({
  paddingInline: "8px 12px",
  overflow: "hidden",
  fontWeight: 600,
  textOverflow: "ellipsis",
  whiteSpace: "nowrap",
});

interface LauncherWrapperProps {
  /** The launcher. */
  children: ReactNode;
  /**
   * Leaves the agent out and puts an empty span there. The line spreads its children apart, so the
   * span keeps the close button at the far end.
   */
  withSelectedText?: boolean;
  animateWidget?: boolean;
  maximize: () => void;
  /**
   * Without a name, or with an empty one, the portrait stands alone.
   */
  agentName?: string | null;
  closeButton: ReactNode;
  /**
   * Takes precedence over `animateWidget`: with both set the line plays its exit.
   */
  isGreetingClosing?: boolean;
  greetingWidth?: number;
  /**
   * When false the children are returned alone, so the close button and the agent are not drawn
   * either.
   */
  showBubbleInGreetingMode: boolean;
  enterAnimationDelay?: number;
}

/** Beside a greeting the launcher gives way to the agent who greets. */
export function LauncherWrapper({
  withSelectedText = false,
  animateWidget = false,
  isGreetingClosing = false,
  greetingWidth = 230,
  enterAnimationDelay = 0,
  ...props
}: LauncherWrapperProps) {
  const localize = useLocalize();
  if (!props.showBubbleInGreetingMode) return props.children;
  // Without `animateWidget` there is no entrance phase, and the line is simply there.
  const entrance = animateWidget ? "enter" : undefined;
  return (
    <AgentLine
      style={{ width: greetingWidth }}
      phase={isGreetingClosing ? "exit" : entrance}
      delay={enterAnimationDelay}
    >
      {withSelectedText ? (
        <span />
      ) : (
        <Agent type="button" {...staticInteractionProps({ onClick: props.maximize }, "greeting-agent")}>
          <VisuallyHidden>{localize("launch_quintaro_widget")}</VisuallyHidden>
          <Portrait aria-hidden>
            <AgentAvatarLauncher />
          </Portrait>
          {props.agentName && (
            <Name data-testid="minimized-message-input-agent-label">{shorten(props.agentName, MAX_NAME_LENGTH)}</Name>
          )}
        </Agent>
      )}
      {props.closeButton}
    </AgentLine>
  );
}
