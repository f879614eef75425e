import type { WidgetEvent } from "../../store/records.types";
import { useWidgetSelector } from "../../store/store-context";
import { ClassicEmailPrompt } from "./ClassicEmailPrompt";
import { ConversationalEmailPrompt } from "./ConversationalEmailPrompt";
import { type EmailPromptState, emailPromptState } from "./email-prompt-state";

export function EmailPromptMessage({ thread, ...state }: EmailPromptState & { thread: string | null }) {
  const { email, emailConfirmed, alwaysShowInput, message, confirmation } = state;
  if (state.hidden) return null;
  const props = {
    ...state,
    label: emailConfirmed && !alwaysShowInput ? confirmation : message,
    shouldRenderMessageOnly: Boolean(message) && !confirmation && !email,
  };
  return state.useConversationalExperience ? (
    <ConversationalEmailPrompt {...props} thread={thread} />
  ) : (
    <ClassicEmailPrompt {...props} />
  );
}

export function EmailPromptRow({ event }: { event: WidgetEvent }) {
  return <EmailPromptMessage {...useWidgetSelector((store) => emailPromptState(store, event))} thread={event.thread} />;
}
