/*
 * Shows the one-line message field of the minimized launcher with its send button, and animates
 * its width from phase to phase. The phase comes in as a prop, while text, focus and selection are
 * read from the store. Focus, blur and the ends of animations go to the transition handlers built
 * for the current phase; typing, pressing and submitting go to the value handlers. A typewriter
 * may lie over the empty field and then stands in for the placeholder.
 */
import { keyframes } from "@emotion/react";
import styled from "@emotion/styled";
import type { FocusEvent } from "react";
import { staticInteractionProps } from "../../elements/static-interaction-props";
import type { MinimizedInputPhase } from "../../store/application.types";
import { useLocalize, useWidgetSelector, useWidgetStore } from "../../store/store-context";
import { animate, ownAnimation } from "../minimized-parts";
import { getMinimizedInputText } from "../minimized-state";
import { BareInput, InputForm, SendButton } from "./input-parts";
import { minimizedInputTransitions, setInputFocused } from "./input-transitions";
import { type InputValueOptions, minimizedInputValue } from "./input-value";
import { getTypedQuestion, SuggestedQuestionTypewriter } from "./SuggestedQuestionTypewriter";

const CLASSIC_WIDTH = 236;
export const FULL_WIDTH = 296;
const FOCUSED_PHONE_SIZE = { width: "100%", height: "300px" };

/**
 * Phases without an entry are at rest and don't animate. Where "from" or "to" is left out, the
 * browser takes the element's own style: "entering" grows from 50 to the classic 236 pixels, or to
 * the card's width when plain.
 */
const ANIMATIONS: Partial<Record<MinimizedInputPhase, ReturnType<typeof keyframes>>> = {
  entering: keyframes({ from: { width: 50, opacity: 0 } }),
  expanding: keyframes({ from: { width: CLASSIC_WIDTH }, to: { width: FULL_WIDTH } }),
  retracting: keyframes({ from: { width: FULL_WIDTH }, to: { width: CLASSIC_WIDTH } }),
  hiding: keyframes({ to: { width: 50, opacity: 0 } }),
};
/**
 * The remaining moving phases, expanding and retracting, fall back to 150 ms in Form.
 */
const DURATIONS: Partial<Record<MinimizedInputPhase, number>> = { entering: 400, hiding: 250 };

/**
 * The resting width equals the last frame of the animation before it, so nothing jumps when the
 * phase changes: "expanding" ends at 296, which is what "full" sets, and "retracting" ends at 236
 * like "classic". A plain form gets no width and follows its card.
 */
const Form = styled(InputForm)<{ phase: MinimizedInputPhase }>(({ theme, phase, plain }) => ({
  ...(!plain && { width: phase === "full" ? FULL_WIDTH : CLASSIC_WIDTH, maxWidth: "100%" }),
  ...animate(ANIMATIONS[phase] && `${ANIMATIONS[phase]} ${DURATIONS[phase] ?? 150}ms ${theme.easings.swift} both`),
}));

const FieldSlot = styled.span({ position: "relative", display: "flex", flex: 1, minWidth: 0 });

interface MinimizedMessageInputProps extends InputValueOptions {
  state: MinimizedInputPhase;
  /** Inside a greeting, whose card it shares. */
  plain: boolean;
  /**
   * Keeps the typewriter away, so the field shows its placeholder.
   */
  withGreeting: boolean;
}

export function MinimizedMessageInput({ state, plain, withGreeting, ...valueOptions }: MinimizedMessageInputProps) {
  const store = useWidgetStore();
  const label = useLocalize()("embedded_textarea_placeholder");
  const { text, isFocused, showsTypewriter, selectionState } = useWidgetSelector(() => ({
    text: getMinimizedInputText(store),
    isFocused: store.getApplicationState("minimizedMessageInput").isFocused,
    showsTypewriter: getTypedQuestion(store, withGreeting) !== undefined,
    selectionState: store.getApplicationState("websiteTextSelection").state,
  }));
  const { expandInput, handleFocusLeave, handleAnimationEnd, handleAnimationStart } = minimizedInputTransitions(
    store,
    state,
  );
  const { handleChange, handleSubmit, handlePress } = minimizedInputValue(store, valueOptions);

  // Extra room is requested only if a suggested question was running over the field. A phone then
  // gets the full width and 300 pixels of height, other devices the theme's size. Focus is
  // recorded before the input is told to expand.
  function onFocus() {
    if (showsTypewriter && store.getApplicationState("mobile")) store.emit("resize-request", FOCUSED_PHONE_SIZE);
    else if (showsTypewriter) store.emit("resize-to-theme-size");
    setInputFocused(store, true);
    expandInput();
  }

  function onBlur(event: FocusEvent) {
    setInputFocused(store, false);
    handleFocusLeave(event);
  }

  // A quoted selection is enough to send, so the field may then stay empty.
  const needsText = !valueOptions.selectedText;
  const isAtRest = state === "full" || (state === "classic" && needsText);
  // With a selection the input has to be full and the banner's entrance or exit must be over.
  // Three spaces without a selection trim to nothing and keep the button disabled; an empty field
  // in phase "full" with a visible selection enables it.
  const canSend =
    isAtRest && selectionState !== "enter" && selectionState !== "exit" && (!needsText || text.trim() !== "");
  // Animation events bubble, and the typewriter inside this form raises its own, hence the
  // ownAnimation wrapper around both handlers.
  const formHandlers = {
    onSubmit: handleSubmit,
    onClick: handlePress,
    onAnimationStart: ownAnimation(handleAnimationStart),
    onAnimationEnd: ownAnimation(handleAnimationEnd),
  };

  return (
    <Form plain={plain} phase={state} {...staticInteractionProps(formHandlers, "message-form")}>
      <FieldSlot>
        <BareInput
          name="messageInput"
          autoComplete="off"
          enterKeyHint="send"
          aria-label={label}
          placeholder={showsTypewriter ? "" : label}
          value={text}
          data-qtro-focus-target="true"
          data-qtro-focus={isFocused || undefined}
          {...staticInteractionProps(
            { onChange: handleChange, onKeyUp: handleChange, onFocus, onBlur },
            "message-input",
          )}
        />
        <SuggestedQuestionTypewriter withGreeting={withGreeting} />
      </FieldSlot>
      <SendButton disabled={!canSend} needsText={needsText} />
    </Form>
  );
}
