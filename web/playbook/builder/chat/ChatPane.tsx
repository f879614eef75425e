/*
 * Runs the conversation that makes a skill, with the history or template prompts on top and an
 * input below. The history and the running request live in the shared store, while the draft text
 * is kept here and handed to whichever input is shown, so it survives a switch between them.
 * Messages and answers go out through the builder actions. A guard asks before leaving once
 * there's a history or text that the user wrote.
 */
import { useEffect, useRef, useState } from "react";
import { useShallow } from "zustand/react/shallow";
import { isFocusFree } from "@/design-system/focus/focus-return";
import { enterText } from "@/foundation/keyboard/enter-text";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import type { BuilderOption } from "@/services/skill-builder/skill-builder.types";
import type { InteractionEntry } from "../conversation/chat-entry";
import { useBuilderActions } from "../conversation/SkillBuilderActionsProvider";
import { useSkillBuilderStore } from "../conversation/skill-builder-store";
import { LeaveGuard } from "../LeaveGuard";
import { ErrorMessage } from "../messages/ErrorMessage";
import { findOpenQuestion } from "../messages/group-entries";
import { MessageList } from "../messages/MessageList";
import { SkillModePicker } from "../mode/SkillModePicker";
import { ClarificationBox } from "../questions/ClarificationBox";
import { isClarification } from "../questions/InteractionView";
import { UnansweredChoicesHint } from "../questions/UnansweredChoicesHint";
import { useIsBuilderBusy } from "../saving/use-create-skill-mutation";
import { SKILL_PROMPT_TEMPLATES } from "../templates/skill-prompt-templates";
import { TemplatePrompts } from "../templates/TemplatePrompts";
import styles from "./chat.module.css";
import { MessageBox } from "./MessageBox";
import { StreamingMessage } from "./StreamingMessage";
import { useStartingPrompt } from "./use-starting-prompt";

/**
 * One shared array, so an entry without options passes on the same reference at each render.
 */
const NONE: BuilderOption[] = [];

interface ClarificationProps {
  entry: InteractionEntry;
  text: string;
  onTextChange: (text: string) => void;
}

function Clarification({ entry, text, onTextChange }: ClarificationProps) {
  const { resolveInteraction } = useBuilderActions();
  const areaRef = useRef<HTMLDivElement>(null);
  const { interactionId, text: question = "", options = NONE } = entry;
  // An option without a value of its own answers with its label twice: `{ label: "Daily" }` gives
  // "Daily" as value and as user text. A value of 0 or false is kept, because `??` replaces only
  // null and undefined.
  const answer = (value: unknown, userText: string) =>
    resolveInteraction({ interactionId, value, userText, answeredQuestion: question });
  return (
    <div ref={areaRef}>
      <ClarificationBox
        {...{ question, options, text, onTextChange }}
        shortcutAreaRef={areaRef}
        onSelectOption={({ value, label }) => answer(value ?? label, label)}
        onSubmitText={(words) => {
          // The draft is shared with the message box, which can take this box's place once the
          // question is resolved. Left uncleared, the answer would turn up there again.
          onTextChange("");
          answer(words, words);
        }}
      />
    </div>
  );
}

/** The conversation with the skill builder. */
export function ChatPane() {
  const { sendMessage, retryLastFailedMessage } = useBuilderActions();
  const { chatHistory, activeRequestId, skippedInteractions } = useSkillBuilderStore(
    useShallow(({ chatHistory, activeRequestId, skippedInteractions }) => ({
      chatHistory,
      activeRequestId,
      skippedInteractions,
    })),
  );
  const [text, setText] = useState("");
  /** A prompt that was filled in, which is no loss as long as it's untouched. */
  const [filledPrompt, setFilledPrompt] = useState("");
  // The prompt of the template being previewed, or null. It serves as the placeholder, and only
  // while the draft is empty.
  const [preview, setPreview] = useState<string | null>(null);
  const isBusy = useIsBuilderBusy();
  const input = useRef<HTMLTextAreaElement>(null);
  const focusInput = () => input.current?.focus();
  // `fill` can be used above its place because function declarations are hoisted; as a `const` it
  // would throw here.
  const hasStartingPrompt = useStartingPrompt({ onFill: fill, onSend: sendMessage });
  useMountEffect(focusInput);
  // An answer takes away the controls that gave it.
  useEffect(() => {
    // Does nothing when a request ends, as the id is null then. The ref is empty while a
    // clarification replaces the message box.
    if (activeRequestId && isFocusFree()) input.current?.focus();
  }, [activeRequestId]);

  // A clarification swaps the message box for its own. Any other open question keeps the box and
  // adds a hint once there's text.
  const question = findOpenQuestion(chatHistory, { activeRequestId, skippedInteractions });
  const isEmpty = chatHistory.length === 0;

  function send(message: string): void {
    sendMessage(message);
    setText("");
    // The button that was clicked is disabled now.
    focusInput();
  }

  // Both states get the same prompt, so the guard stays quiet until it's edited: "Tag refunds" is
  // no loss, "Tag refunds today" is.
  function fill(prompt: string): void {
    setText(prompt);
    setFilledPrompt(prompt);
  }

  // The order counts: the box is focused and its text selected before `enterText`, which isn't
  // told where to write. `setText` isn't called, so the new text has to arrive through the box's
  // `onChange`.
  function takePrompt(prompt: string): void {
    setPreview(null);
    setFilledPrompt(prompt);
    focusInput();
    input.current?.select();
    enterText(prompt);
  }

  return (
    <div className={styles.pane}>
      <LeaveGuard hasUnsavedChanges={!isEmpty || (text.trim() !== "" && text !== filledPrompt)} />
      {isEmpty ? (
        <div className={styles.start}>
          {!hasStartingPrompt && (
            <TemplatePrompts
              templates={SKILL_PROMPT_TEMPLATES}
              onSelectPrompt={takePrompt}
              onPreviewPromptStart={setPreview}
              onPreviewPromptEnd={() => setPreview(null)}
            />
          )}
        </div>
      ) : (
        <MessageList entries={chatHistory} activeRequestId={activeRequestId}>
          {activeRequestId && <StreamingMessage />}
          <ErrorMessage onRetry={retryLastFailedMessage} />
        </MessageList>
      )}
      <div className={styles.composer}>
        {question && isClarification(question) ? (
          <Clarification key={question.id} entry={question} text={text} onTextChange={setText} />
        ) : (
          <>
            {question && <UnansweredChoicesHint visible={text.trim() !== ""} />}
            <MessageBox
              ref={input}
              value={text}
              onChange={setText}
              onSend={send}
              placeholder={(text === "" && preview) || (isEmpty ? "Describe when to act and what to do..." : "Reply")}
              isBlocked={activeRequestId !== null || isBusy}
            >
              {isEmpty && <SkillModePicker />}
            </MessageBox>
          </>
        )}
      </div>
    </div>
  );
}
