/*
 * Lists the suggested questions as buttons above the full input. Each button enters on its own
 * with a small delay, whereas the list leaves as a whole. When the last entrance is over, the
 * component asks for a resize to the final dimensions. A press hands the question to the parent,
 * and the end of the list's exit is reported there too, so that it can be unmounted.
 */
import styled from "@emotion/styled";
import { useEffect } from "react";
import { focusRing } from "../../elements/buttons";
import { BUTTON_RESET } from "../../elements/layout";
import { staticInteractionProps } from "../../elements/static-interaction-props";
import type { ScreenPosition } from "../../store/config.types";
import { useWidgetStore } from "../../store/store-context";
import { ENTER_MS, enterOrExit, floatingSurface, ownAnimation, SideColumn } from "../minimized-parts";
import { resetMinimizedInput } from "../minimized-state";
import { CloseInputButton } from "./close-buttons";
import { minimizedInputTransitions } from "./input-transitions";
import { FULL_WIDTH } from "./MinimizedMessageInput";

const STAGGER_MS = 50;
const RESIZE_MARGIN_MS = 50;

/**
 * No entrance here, because the buttons bring their own; a second one on the container would run
 * on top of them.
 */
const Questions = styled(SideColumn)<{ isClosing: boolean }>(({ theme, isClosing }) => ({
  gap: 6,
  maxWidth: FULL_WIDTH,
  ...enterOrExit(theme, isClosing ? "exit" : undefined),
}));

/**
 * The delay grows with the position: the first button starts at once, the third after 100 ms.
 */
const Question = styled.button<{ index: number }>(BUTTON_RESET, ({ theme, index }) => ({
  ...floatingSurface(theme),
  padding: "9px 16px",
  borderRadius: 19,
  overflowWrap: "anywhere",
  textAlign: "start",
  ":hover": { background: theme.colors.surfaceVariant },
  ...focusRing(theme),
  ...enterOrExit(theme, "enter", index * STAGGER_MS),
}));

interface SuggestedQuestionButtonsProps {
  /**
   * The texts serve as React keys, so they have to differ from one another.
   */
  questions: string[];
  onQuestionClick: (question: string) => void;
  screenPosition: ScreenPosition;
  isClosing: boolean;
  isAutoExpanded: boolean;
  onAnimationEnd: () => void;
}

export function SuggestedQuestionButtons({
  questions,
  onQuestionClick,
  screenPosition,
  isClosing,
  isAutoExpanded,
  onAnimationEnd,
}: SuggestedQuestionButtonsProps) {
  const store = useWidgetStore();
  // A closing list accompanies an input that is already retracting, so leaving a button is then
  // handled for that phase and not for "full".
  const { handleFocusLeave } = minimizedInputTransitions(store, isClosing ? "retracting" : "full");
  // Runs on mounting and not again on later renders with the same store.
  useEffect(() => resetMinimizedInput(store), [store]);

  useEffect(() => {
    if (isClosing || questions.length === 0) return;
    // The last button starts latest and decides the wait. Three questions give 2 × 50 + ENTER_MS +
    // 50, that is 150 ms more than one entrance.
    const delay = (questions.length - 1) * STAGGER_MS + ENTER_MS + RESIZE_MARGIN_MS;
    const timer = setTimeout(() => store.emit("resize-to-dimensions", { ignoreHorizontalOffset: false }), delay);
    // If the list closes, changes its length or is unmounted before that, the pending resize is
    // dropped.
    return () => clearTimeout(timer);
  }, [store, isClosing, questions.length]);

  return (
    <Questions
      side={screenPosition}
      isClosing={isClosing}
      {...staticInteractionProps({ onAnimationEnd: ownAnimation(onAnimationEnd) }, "suggested-questions-buttons")}
    >
      {isAutoExpanded && (
        <CloseInputButton
          mobile={false}
          hidden={false}
          minimizedMessageInputState="full"
          disableTransition
          isAutoExpanded
        />
      )}
      {questions.map((question, index) => (
        <Question
          key={question}
          type="button"
          index={index}
          data-qtro-focus-target="true"
          {...staticInteractionProps({ onClick: () => onQuestionClick(question), onBlur: handleFocusLeave })}
        >
          {question}
        </Question>
      ))}
    </Questions>
  );
}
