import { useRef, useState } from "react";
import { useShallow } from "zustand/react/shallow";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import type { BuilderOption } from "@/services/skill-builder/skill-builder.types";
import type { InteractionEntry } from "../conversation/chat-entry";
import { useBuilderActions } from "../conversation/SkillBuilderActionsProvider";
import { useSkillBuilderStore } from "../conversation/skill-builder-store";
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

const NONE: BuilderOption[] = [];

function Clarification({ entry }: { entry: InteractionEntry }) {
  const { resolveInteraction } = useBuilderActions();
  const areaRef = useRef<HTMLDivElement>(null);
  const { interactionId, text = "", options = NONE } = entry;
  const answer = (value: unknown, userText: string) =>
    resolveInteraction({ interactionId, value, userText, answeredQuestion: text });
  return (
    <div ref={areaRef}>
      <ClarificationBox
        question={text}
        options={options}
        shortcutAreaRef={areaRef}
        onSelectOption={({ value, label }) => answer(value ?? label, label)}
        onSubmitText={(words) => answer(words, words)}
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
  const [preview, setPreview] = useState<string | null>(null);
  const isBusy = useIsBuilderBusy();
  const input = useRef<HTMLTextAreaElement>(null);
  const focusInput = () => input.current?.focus();
  const hasStartingPrompt = useStartingPrompt({ onFill: setText, onSend: sendMessage });
  useMountEffect(focusInput);

  const question = findOpenQuestion(chatHistory, { activeRequestId, skippedInteractions });
  const isEmpty = chatHistory.length === 0;

  function send(message: string): void {
    sendMessage(message);
    setText("");
    // The button that was clicked is disabled now.
    focusInput();
  }

  function takePrompt(prompt: string): void {
    setPreview(null);
    setText(prompt);
    focusInput();
  }

  return (
    <div className={styles.pane}>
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
          <Clarification key={question.id} entry={question} />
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
