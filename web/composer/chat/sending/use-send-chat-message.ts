import type { LexicalEditor } from "lexical";
import { useState } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { newRequestId } from "@/foundation/async/request-id";
import { logError } from "@/foundation/observability/log-error";
import { EventVisibility } from "@/services/agent-chat/chat.types";
import { deliverPendingEvent } from "@/services/agent-chat/sending/deliver-pending-event";
import { runInChatOrder } from "@/services/agent-chat/sending/run-in-chat-order";
import { track } from "@/services/analytics/analytics.instance";
import { isSampleChatId, trackSampleChatStep } from "@/services/analytics/chats/track-sample-chat-step";
import type { PendingEventPayload } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { useChatReplySuggestionsStore } from "@/stores/reply-suggestions";
import { useFileUpload } from "../../attachments/file-upload-context";
import { getSendableFiles, type UploadedFile } from "../../attachments/uploaded-file";
import { clearEditor, getEditorText } from "../../editor/editor-text";
import type { SentText } from "../canned-responses/sent-canned-responses";
import { toCommonmarkText } from "../formatting/to-commonmark-text";
import { sendFormMessages } from "../forms/send-forms";
import { usePendingForms } from "../forms/use-pending-forms";
import { runOnDemand } from "../run-on-demand";
import { isFormattingAllowed } from "../use-chat-channel-rules";
import { chatAttachments } from "./chat-attachments";
import { sendFileMessages } from "./send-files";

/** Everything that follows a delivered text. None of it holds up or fails the send. */
function afterTextSent(sent: SentText): void {
  const { chatId, used } = sent;
  if (used.length > 0) {
    import("../canned-responses/sent-canned-responses")
      .then(({ applyCannedResponseAutotags, trackModifications }) => {
        trackModifications(sent);
        return applyCannedResponseAutotags(sent);
      })
      .catch((error) => logError("Failed to apply auto-tags:", error));
  }
  if (chatId in useChatReplySuggestionsStore.getState().usedSuggestions) {
    runOnDemand(import("../suggestions/chat-reply-suggestions"), ({ chatSuggestions }) =>
      chatSuggestions.sendReplySuggestionsEvent(chatId, sent.text),
    );
  }
  const store = useInboxChatsStore.getState();
  // Responses that were inserted while the text was on its way belong to the next message.
  const usedSince = store.getUsedCannedResponses(chatId).slice(used.length);
  store.clearUsedCannedResponses(chatId);
  for (const { id, type, placement } of usedSince) store.addUsedCannedResponse(id, chatId, type, placement);
  trackSampleChatStep(isSampleChatId(chatId), "message_sent");
}

/** Shows the editor's text in the thread at once and empties the editor for the next message. Returns what sends it. */
async function takeTextMessage(
  editor: LexicalEditor,
  chatId: string,
  threadId: string,
  visibility: EventVisibility,
): Promise<() => Promise<void>> {
  const isNote = visibility === EventVisibility.Agents;
  const text = getEditorText(editor);
  const exported = isFormattingAllowed(chatId, isNote) ? editor.getEditorState().read(toCommonmarkText) : undefined;
  const payload: PendingEventPayload = {
    chatId,
    visibility,
    requestId: newRequestId(),
    ...(exported?.isFormatted ? { text: exported.text, formatting: "commonmark" } : { text }),
  };
  const used = useInboxChatsStore.getState().getUsedCannedResponses(chatId);
  // The draft goes first, so that no other tab reacts to the pending entry while it still has the draft.
  await clearEditor(editor);
  const { addPendingEvent, getFeedScroll } = useInboxChatsStore.getState();
  const entryId = addPendingEvent(chatId, threadId, payload);
  getFeedScroll(chatId)?.scrollToBottom();
  return async () => {
    await deliverPendingEvent(threadId, entryId, payload);
    if (isNote) track().chatNoteSent({ path: location.pathname });
    afterTextSent({ chatId, threadId, text, used });
  };
}

function trackFilesSent(chatId: string, files: readonly UploadedFile[]): void {
  const isSample = isSampleChatId(chatId);
  for (const placement of new Set(files.map((file) => file.placement))) {
    track().chatFileSent({ path: location.pathname, is_sample_chat: isSample, placement });
  }
  trackSampleChatStep(isSample, "files_uploaded");
}

/** Sends the composer's text, then its files, then its forms; a failure of one doesn't stop the others. */
export function useSendChatMessage(
  editor: LexicalEditor,
  chatId: string,
  threadId: string,
  visibility: EventVisibility,
) {
  const [isSending, setIsSending] = useState(false);
  const { files, removeFile } = useFileUpload();
  const { pendingForms, isQueued, removePendingForm } = usePendingForms(chatId, threadId);
  const hasForms = pendingForms.length > 0 && visibility !== EventVisibility.Agents;

  async function sendFiles(sendable: UploadedFile[]): Promise<void> {
    try {
      await sendFileMessages({ chatId, visibility, files: sendable, removeFile });
      trackFilesSent(chatId, sendable);
    } catch (error) {
      logError("Failed to send a file:", error);
      showToast({ kind: "error", content: "Couldn't send the file" });
    }
  }

  async function sendContent(sendText: (() => Promise<void>) | undefined): Promise<void> {
    await sendText?.().catch((error: unknown) => {
      // The pending entry in the thread already shows the failure.
      logError("Failed to send a message:", error);
    });
    // What the agent has removed while the text was on its way stays back, and so does what they have added.
    const attached = chatAttachments.read(chatId).files;
    const sendableFiles = getSendableFiles(files).filter((file) => attached.includes(file));
    if (sendableFiles.length > 0) await sendFiles(sendableFiles);
    const forms = pendingForms.filter(({ ID }) => isQueued(ID));
    if (hasForms) await sendFormMessages(chatId, forms, removePendingForm);
  }

  async function sendMessage(): Promise<void> {
    setIsSending(true);
    try {
      // By the message's turn, the agent may have typed on, or left the chat and with it the editor.
      const hasText = getEditorText(editor).trim() !== "";
      const sendText = hasText ? await takeTextMessage(editor, chatId, threadId, visibility) : undefined;
      await runInChatOrder(chatId, () => sendContent(sendText));
    } catch (error) {
      logError("Failed to send from the composer:", error);
      showToast({ kind: "error", content: "Couldn't send the message" });
    } finally {
      setIsSending(false);
    }
  }

  return { sendMessage, isSending, hasForms };
}
