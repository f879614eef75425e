/*
 * Provides the two close buttons of the minimized launcher, one for the input and one for the
 * greeting or quoted selection. Neither removes anything itself: they put the input or the
 * selection into a closing phase, and the animation of that phase leads on to the final state.
 */
import styled from "@emotion/styled";
import type { MinimizedInputPhase } from "../../store/application.types";
import { useLocalize, useWidgetStore } from "../../store/store-context";
import { DismissButton } from "../minimized-parts";
import { resetMinimizedInput, updateMinimizedMessageInput } from "../minimized-state";
import { closeGreeting } from "../visibility";
import { endAutoExpansion } from "./input-transitions";

interface CloseInputButtonProps {
  mobile: boolean;
  hidden: boolean;
  minimizedMessageInputState: MinimizedInputPhase;
  disableTransition?: boolean;
  isAutoExpanded?: boolean;
}

/** With a mouse it shows on hover only. */
const QuietButton = styled(DismissButton, {
  // These three drive the styles alone and are kept from DismissButton, which would otherwise
  // receive them as props.
  shouldForwardProp: (name) => !["isQuiet", "isGone", "fades"].includes(name),
})<{ isQuiet: boolean; isGone: boolean; fades: boolean }>(({ isQuiet, isGone, fades }) => ({
  visibility: isGone ? "hidden" : undefined,
  opacity: isQuiet ? 0 : 1,
  transition: fades ? "opacity 150ms" : undefined,
  "*:hover > &, :focus-visible": { opacity: 1 },
}));

export function CloseInputButton({
  mobile,
  hidden,
  minimizedMessageInputState,
  disableTransition,
  isAutoExpanded = false,
}: CloseInputButtonProps) {
  const store = useWidgetStore();
  const localize = useLocalize();

  // An input that opened by itself is taken back through endAutoExpansion; one in its usual place
  // plays its "hiding" animation.
  function close() {
    resetMinimizedInput(store);
    if (isAutoExpanded) endAutoExpansion(store);
    else updateMinimizedMessageInput(store, { state: "hiding" });
  }

  // A hidden button keeps its space, so the field doesn't shift, and it leaves the tab order.
  // Touch screens have no hover, so on mobile the button is visible from the start.
  return (
    <QuietButton
      label={localize("close_message_input")}
      stableName="close-input-button"
      tabIndex={hidden ? -1 : 0}
      isQuiet={!mobile && !isAutoExpanded}
      isGone={hidden || minimizedMessageInputState === "hiding"}
      fades={!disableTransition}
      onDismiss={close}
    />
  );
}

interface CloseGreetingButtonProps {
  visibleGreetingId?: string;
  withSelectedText: boolean;
  minimizedMessageInputState: MinimizedInputPhase;
}

export function CloseGreetingButton({
  visibleGreetingId,
  withSelectedText,
  minimizedMessageInputState: state,
}: CloseGreetingButtonProps) {
  const store = useWidgetStore();
  const localize = useLocalize();

  // A greeting takes precedence over a selection, and with neither the press does nothing. For a
  // selection the phase stays as it is and closed is noted for the banner, which hides the input
  // once its exit is over. Rendering is held back in the first update, so that closed and "exit"
  // are both in place when "render-minimized" goes out.
  function close() {
    if (visibleGreetingId) return closeGreeting(store, visibleGreetingId);
    if (!withSelectedText) return;
    updateMinimizedMessageInput(store, { state, closed: true }, { render: false });
    store.setApplicationState({
      websiteTextSelection: { ...store.getApplicationState("websiteTextSelection"), state: "exit" },
    });
    store.emit("render-minimized");
  }

  return <DismissButton label={localize("hide_greeting")} stableName="close-greeting-button" onDismiss={close} />;
}
