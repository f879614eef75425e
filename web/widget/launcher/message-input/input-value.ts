import type { SyntheticEvent } from "react";
import { sendMessage } from "../../store/customer-actions";
import { quintaroChatId } from "../../store/ids";
import type { WidgetStore } from "../../store/widget-store";
import { stopPropagation } from "../minimized-parts";
import { getMinimizedInputText, updateMinimizedView } from "../minimized-state";
import { maximizeWidget } from "../visibility";

export interface InputValueOptions {
  selectedText?: string;
  onSubmit?: () => void;
  /** Called when the field turns blank or stops being so. */
  onChange?: (hadText: boolean, hasText: boolean) => void;
}

/** Sends a message from the minimized widget, and opens the chat in which it appears. */
export function sendFromLauncher(store: WidgetStore, text: string, source: string): void {
  sendMessage(store, quintaroChatId, text, { source });
  store.setCurrentView("Chat");
  maximizeWidget(store);
}

export function minimizedInputValue(
  store: WidgetStore,
  { selectedText = "", onSubmit, onChange }: InputValueOptions = {},
) {
  const getInputValue = () => getMinimizedInputText(store);
  // The key-up of Enter arrives after the submit, with the text that was just sent.
  let isSubmitted = false;

  return {
    getInputValue,
    handlePress: stopPropagation,

    handleChange({ currentTarget: { value } }: SyntheticEvent<HTMLInputElement>) {
      if (isSubmitted) return;
      const previous = getInputValue();
      if (value !== previous) updateMinimizedView(store, { messageInput: value }, { scheduleRerender: false });
      const [hadText, hasText] = [previous.trim() !== "", value.trim() !== ""];
      if (hadText !== hasText) onChange?.(hadText, hasText);
    },

    handleSubmit(event: SyntheticEvent) {
      event.preventDefault();
      const text = [selectedText && `"${selectedText}"`, getInputValue().trim()].filter(Boolean).join("\n\n");
      if (!text || isSubmitted) return;
      isSubmitted = true;
      onSubmit?.();
      updateMinimizedView(store, { messageInput: "" });
      sendFromLauncher(store, text, selectedText ? "select_to_chat" : "minimized_input");
    },
  };
}
