/*
 * Shows in the widget preview what a customer sees when nobody replies. The texts come straight
 * from the unsaved form values. Without the email question, the message ends the conversation;
 * with it, the message labels the email field and the confirmation ends the conversation. Both
 * variants start from the same customer question.
 */
import { useEffect, useMemo } from "react";
import { FormType } from "@/services/configuration/forms/forms.types";
import type { WidgetFormField } from "@/widget/preview/preview.types";
import { PREVIEW_AGENT_ID } from "@/widget/preview/preview-ids";
import { useWidgetPreviewControls } from "@/widget/preview/use-widget-preview-controls";
import { WidgetPreviewPanel } from "@/widget/preview/WidgetPreviewPanel";
import { ChatFormPreview, ConversationPreview } from "../../form-builder/ChatFormPreview";
import type { NoResponseValues } from "./no-response-values";

const QUESTION = [{ author: "customer" as const, text: "Hi, is anyone there?" }];

/** Keeps an agent's message at the end of the conversation. */
function useClosingMessage(text: string) {
  const { isInitialized, upsertEvent } = useWidgetPreviewControls();
  // Waits for the widget to be initialized, then runs again for each new text. The fixed event id
  // makes an edit replace the message instead of adding another one per keystroke.
  useEffect(() => {
    const properties = { text, formatting: "commonmark" };
    if (isInitialized)
      upsertEvent("closing-message", { type: "message", author: PREVIEW_AGENT_ID, seen: true, properties });
  }, [isInitialized, text, upsertEvent]);
}

function MessageOnly({ message }: { message: string }) {
  useClosingMessage(message);
  return <ConversationPreview initialMessages={QUESTION} />;
}

function WithEmailForm({ message, confirmation }: { message: string; confirmation: string }) {
  useClosingMessage(confirmation);
  // Keeps the same form object until a text changes, so that other renders don't hand the preview
  // a new form.
  const form = useMemo(() => {
    const fields: WidgetFormField[] = [
      // Without a confirmation, the widget would take the form for a plain message and show no input.
      { type: "information", name: "confirmation", label: confirmation || message },
      { type: "email", name: "email", label: message, required: true },
    ];
    return { id: "no-response-form", type: FormType.AskForEmail, fields };
  }, [message, confirmation]);
  return <ChatFormPreview form={form} initialMessages={QUESTION} />;
}

/**
 * The key remounts the panel when the email question is switched, so neither variant inherits the
 * conversation of the other.
 */
export function NoResponsePreview({ isEmailEnabled, ...texts }: Omit<NoResponseValues, "timeoutMin">) {
  return (
    <WidgetPreviewPanel key={String(isEmailEnabled)}>
      {isEmailEnabled ? <WithEmailForm {...texts} /> : <MessageOnly message={texts.message} />}
    </WidgetPreviewPanel>
  );
}
