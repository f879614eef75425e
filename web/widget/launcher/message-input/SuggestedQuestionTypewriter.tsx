/*
 * Types the suggested questions over the empty message field, one after another, and erases each
 * again. The position, made up of a question index and the phase "typing" or "erasing", lives in
 * the store, and CSS does the moving. The end of each CSS animation advances the position, which
 * restyles the text and starts the next animation, so no timer is needed. If the text isn't
 * rendered, no animation ends and the sequence stands still.
 */
import { keyframes } from "@emotion/react";
import styled from "@emotion/styled";
import { staticInteractionProps } from "../../elements/static-interaction-props";
import { useWidgetSelector, useWidgetStore } from "../../store/store-context";
import type { WidgetStore } from "../../store/widget-store";
import { getMinimizedInputText, updateMinimizedMessageInput } from "../minimized-state";
import { getSuggestedQuestions } from "./input-layout";
import { typewriterKeyframes } from "./typewriter-keyframes";

/**
 * A question of 20 characters takes 1200 ms to type, rests for 1800 ms and is erased in 300 ms.
 */
const TYPING_MS_PER_CHARACTER = 60;
const ERASING_MS_PER_CHARACTER = 15;
const READING_MS = 1800;

/** The question that is being typed over the field, if any. */
export function getTypedQuestion(store: WidgetStore, withGreeting: boolean) {
  const { minimizedMessageInput, suggestedQuestions } = store.getApplicationState();
  const { animation } = suggestedQuestions;
  const text = animation && getSuggestedQuestions(store)[animation.questionIndex];
  // An index beyond the list gives no text and so no typewriter. The same goes for a greeting, a
  // phase other than "classic", or anything typed apart from spaces.
  if (!text || withGreeting || minimizedMessageInput.state !== "classic" || getMinimizedInputText(store).trim())
    return undefined;
  return { text, phase: animation.phase };
}

/** Each question is typed and erased. After the last one the input opens, unless the visitor has declined that. */
function advanceTypewriter(store: WidgetStore): void {
  const { suggestedQuestions, suggestedQuestionsAutoExpandDismissed, mobile } = store.getApplicationState();
  if (!suggestedQuestions.animation) return;
  const { questionIndex, phase } = suggestedQuestions.animation;
  // With three questions, typing index 2 leads to erasing index 2, and that to typing index 0, as
  // (2 + 1) % 3 is 0. A single question returns to itself.
  const animation =
    phase === "typing"
      ? { questionIndex, phase: "erasing" }
      : { questionIndex: (questionIndex + 1) % getSuggestedQuestions(store).length, phase: "typing" };
  store.setApplicationState({ suggestedQuestions: { animation } });

  // Typing follows upon erasing, so index 0 comes up here only after the last question has wrapped
  // around. On mobile, or once dismissed, the sequence simply starts over.
  const hasShownAll = animation.phase === "typing" && animation.questionIndex === 0;
  if (hasShownAll && !suggestedQuestionsAutoExpandDismissed && !mobile)
    updateMinimizedMessageInput(store, { state: "full", autoExpanded: true });
  store.emit("render-minimized");
}

const Overlay = styled.span(({ theme }) => ({
  position: "absolute",
  inset: 0,
  display: "flex",
  alignItems: "center",
  overflow: "hidden",
  color: theme.colors.secondaryTextColor,
  whiteSpace: "nowrap",
  pointerEvents: "none",
}));

/** As wide as the whole question, which is what the animation's percentages refer to. */
const Line = styled.span({ display: "flex", minWidth: 0 });

/**
 * The percentages refer to Line, which is why that element has to be as wide as the text.
 */
const erase = keyframes({ from: { maxWidth: "100%" }, to: { maxWidth: "0%" } });

/**
 * The phase turns to "erasing" as soon as typing ends, and the reading time is the delay of the
 * erasing animation. Filling in both directions holds the text at full width during that delay and
 * at zero afterwards. One step for each character makes it vanish in jumps, not smoothly.
 */
const Typed = styled.span<{ length: number; phase: string }>(({ length, phase }) => ({
  overflow: "hidden",
  textOverflow: phase === "typing" ? "clip" : "ellipsis",
  animation:
    phase === "typing"
      ? `${keyframes(typewriterKeyframes(length))} ${length * TYPING_MS_PER_CHARACTER}ms both`
      : `${erase} ${length * ERASING_MS_PER_CHARACTER}ms steps(${length}) ${READING_MS}ms both`,
}));

export function SuggestedQuestionTypewriter({ withGreeting }: { withGreeting: boolean }) {
  const store = useWidgetStore();
  const question = useWidgetSelector(() => getTypedQuestion(store, withGreeting));
  if (!question) return null;
  return (
    <Overlay aria-hidden>
      <Line>
        <Typed
          length={question.text.length}
          phase={question.phase}
          {...staticInteractionProps({ onAnimationEnd: () => advanceTypewriter(store) }, "typewriter-text")}
        >
          {question.text}
        </Typed>
        |
      </Line>
    </Overlay>
  );
}
