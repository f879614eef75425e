import { partition } from "es-toolkit";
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
  // Responses that are inserted while the text is on its way belong to the next message.
  const store = useInboxChatsStore.getState();
  const used = store.getUsedCannedResponses(chatId);
  store.clearUsedCannedResponses(chatId);
  // The draft goes first, so that no other tab reacts to the pending entry while it still has the draft.
  await clearEditor(editor);
  const entryId = store.addPendingEvent(chatId, threadId, payload);
  return async () => {
    try {
      await deliverPendingEvent(threadId, entryId, payload);
    } catch (error) {
      // The pending entry in the thread already shows the failure.
      logError("Failed to send a message:", error);
      for (const { id, type, placement } of used) store.addUsedCannedResponse(id, chatId, type, placement);
      return;
    }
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

/** The ids of files that go out with a message in progress. The next one, maybe for other eyes, must not take them. */
const takenFiles = new Set<string>();

const isUploading = ({ uploadStatus }: UploadedFile) => uploadStatus === "uploading";

/** The files as they are by now, without those that the agent has removed. */
const refresh = (chatId: string, files: readonly UploadedFile[]) =>
  chatAttachments.read(chatId).files.filter(({ id }) => files.some((file) => file.id === id));

async function waitForUploads(chatId: string, files: readonly UploadedFile[]): Promise<void> {
  const isWaiting = () => refresh(chatId, files).some(isUploading);
  if (!isWaiting()) return;
  await new Promise<void>((resolve) => {
    const stop = chatAttachments.subscribe(() => {
      if (isWaiting()) return;
      stop();
      resolve();
    });
  });
}

/**
 * Sends the composer's text, then its files, then its forms; a failure of one doesn't stop the others. What is sent
 * meanwhile goes out after them. Only a file that is still being uploaded lets the next message go first.
 */
export function useSendChatMessage(
  editor: LexicalEditor,
  chatId: string,
  threadId: string,
  visibility: EventVisibility,
) {
  const [sends, setSends] = useState(0);
  const { files, removeFile } = useFileUpload();
  const { pendingForms, isQueued, removePendingForm } = usePendingForms(chatId, threadId);
  const hasForms = pendingForms.length > 0 && visibility !== EventVisibility.Agents;

  async function sendFiles(own: readonly UploadedFile[]): Promise<void> {
    const attached = refresh(chatId, own);
    const sendable = getSendableFiles(attached);
    try {
      if (sendable.length > 0) {
        await sendFileMessages({ chatId, visibility, files: sendable, removeFile });
        trackFilesSent(chatId, sendable);
      }
      if (sendable.length < attached.length) throw new Error("The upload has failed");
    } catch (error) {
      logError("Failed to send a file:", error);
      showToast({ kind: "error", content: "Couldn't send the file" });
    }
  }

  async function sendMessage(): Promise<void> {
    setSends((count) => count + 1);
    const ownFiles = getSendableFiles(files).filter(({ id }) => !takenFiles.has(id));
    const [late, ready] = partition(ownFiles, isUploading);
    for (const { id } of ownFiles) takenFiles.add(id);
    try {
      const hasText = getEditorText(editor).trim() !== "";
      const sendText = hasText ? await takeTextMessage(editor, chatId, threadId, visibility) : undefined;
      await runInChatOrder(chatId, async () => {
        await sendText?.();
        await sendFiles(ready);
        const forms = pendingForms.filter(({ ID }) => isQueued(ID));
        if (hasForms) await sendFormMessages(chatId, forms, removePendingForm);
      });
      await waitForUploads(chatId, late);
      if (late.length > 0) await runInChatOrder(chatId, () => sendFiles(late));
    } catch (error) {
      logError("Failed to send from the composer:", error);
      showToast({ kind: "error", content: "Couldn't send the message" });
    } finally {
      for (const { id } of ownFiles) takenFiles.delete(id);
      setSends((count) => count - 1);
    }
  }

  return { sendMessage, isSending: sends > 0, hasForms };
}
