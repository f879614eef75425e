/*
 * Lets the agent write a question to the Copilot or pick a suggested one, and passes its text to
 * `onAsk`. The draft lives in the Copilot store under the context, and so does the streaming flag
 * that blocks sending. From these, the length limit and the workspace's agents the box derives a
 * single `canAsk`, which both the button and the Enter key obey. Suggestions go straight to
 * `onAsk`, without touching the draft.
 */
import { type KeyboardEvent, useLayoutEffect } from "react";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { useDetailsColumn } from "@/design-system/details-column/details-column-context";
import { GrowingTextarea } from "@/design-system/textarea/GrowingTextarea";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { ArrowUpward } from "@/icons/lib/ArrowUpward";
import { internalAgentsQuery } from "@/services/ai-agents/internal-agents/internal-agents.list";
import type { CopilotEntity } from "@/services/copilot/copilot-chat.types";
import { findInternalAgent, InternalAgentTemplate } from "@/services/copilot/internal-agents";
import { useIsDetailsDrawerOpen } from "../drawer/details-drawer.context";
import styles from "./Copilot.module.css";
import { TELL_ME_ABOUT_THIS_CUSTOMER } from "./copilot-conversation";
import { focusAwaitedCopilot } from "./copilot-focus";
import { useCopilotContext, useCopilotStore } from "./copilot-store";

/**
 * Counts the UTF-16 units of the trimmed question: 2000 can still be sent, 2001 can't.
 */
const MESSAGE_LIMIT = 2000;
const ORDERS = "What has this customer ordered?";
/**
 * The `Record` type demands a list for each entity mode. A text is the button's label, its React
 * key and the question that is sent, so it must be unique within its list.
 */
const PROMPT_SUGGESTIONS: Record<CopilotEntity["entityMode"], string[]> = {
  chat: ["Summarize this chat", "How should I reply?", TELL_ME_ABOUT_THIS_CUSTOMER],
  ticket: ["Summarize this ticket", "How should I reply?", TELL_ME_ABOUT_THIS_CUSTOMER],
  customer: [TELL_ME_ABOUT_THIS_CUSTOMER, ORDERS],
};

/** Only a workspace that is known to have no Copilot lacks it: otherwise a question reports its own failure. */
function useCopilotAvailability(): boolean {
  const { data: agents } = internalAgentsQuery.useQuery();
  return !agents || findInternalAgent(agents, InternalAgentTemplate.Copilot) !== undefined;
}

interface CopilotMessageBoxProps extends CopilotEntity {
  showSuggestions: boolean;
  onAsk: (question: string) => void;
}

export function CopilotMessageBox({ contextId, entityMode, showSuggestions, onAsk }: CopilotMessageBoxProps) {
  const { isExpanded } = useDetailsColumn();
  const isDrawerOpen = useIsDetailsDrawerOpen();
  const isAvailable = useCopilotAvailability();
  const isStreaming = useCopilotContext(contextId, (context) => context.isStreaming);
  // Kept in the store rather than in component state, so it outlives this box, and `CopilotPanel`
  // can look it up while unmounting.
  const draft = useCopilotContext(contextId, (context) => context.draft);
  const setDraft = (text: string) => useCopilotStore.getState().updateContext(contextId, { draft: text });
  // biome-ignore lint/correctness/useExhaustiveDependencies: both hide the box.
  useLayoutEffect(focusAwaitedCopilot, [isExpanded, isDrawerOpen]);
  // Only the question is trimmed. A draft of one space can't be sent, yet it already hides the
  // suggestions, which need a draft that is really empty.
  const question = draft.trim();
  const isAboveLimit = question.length > MESSAGE_LIMIT;
  const canAsk = isAvailable && !isStreaming && question !== "" && !isAboveLimit;

  // Enter gets here even while the button is disabled, hence the check. The draft is cleared only
  // after it, so pressing Enter during an answer loses no text.
  function ask(): void {
    if (!canAsk) return;
    onAsk(question);
    setDraft("");
  }

  // Shift+Enter keeps its default, a line break, and an Enter that confirms composed input must
  // not send half a word. Any other Enter is prevented even if `ask` then refuses, so a blank
  // draft doesn't grow by a line.
  function handleKeyDown(event: KeyboardEvent): void {
    if (event.key !== "Enter" || event.shiftKey || isComposing(event)) return;
    event.preventDefault();
    ask();
  }

  // Streaming takes precedence over length, so one reason shows at a time. With neither, this is
  // `false` and the button stands without a tooltip.
  const hint =
    (isStreaming && isAvailable && "You can send next message once the reply is generated") ||
    (isAboveLimit && `You can send up to ${MESSAGE_LIMIT} characters in a single message`);
  const button = (
    <Button kind="primary" size="sm" icon={ArrowUpward} iconPosition="right" disabled={!canAsk} onClick={ask}>
      Ask
    </Button>
  );
  return (
    <div className={styles.composer}>
      {showSuggestions && isAvailable && draft === "" && (
        <div className={styles.suggestions}>
          {PROMPT_SUGGESTIONS[entityMode].map((text) => (
            <button key={text} type="button" className={styles.suggestion} onClick={() => onAsk(text)}>
              {text}
            </button>
          ))}
        </div>
      )}
      {/* biome-ignore lint/a11y/noLabelWithoutControl: the text is the control. */}
      <label className={classNames(styles.box, !isAvailable && styles["box--disabled"])}>
        <GrowingTextarea
          name="CopilotEditor"
          aria-label="Ask Copilot"
          placeholder={isAvailable ? "Ask Copilot anything" : "Copilot isn't available in this workspace"}
          rows={1}
          readOnly={!isAvailable}
          value={draft}
          className={styles.box__input}
          onChange={(event) => setDraft(event.target.value)}
          onKeyDown={handleKeyDown}
        />
        {hint ? (
          <Tooltip kind="invert" placement="top-end" portal triggerRenderer={button}>
            {hint}
          </Tooltip>
        ) : (
          button
        )}
      </label>
    </div>
  );
}
