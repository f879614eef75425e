/*
 * Folds the events of a skill builder stream into the conversation store. `handleMessage` lets an
 * event through while its request is the active one, and `apply` then turns it into a store
 * change. Errors, closing, aborting and a foreign request id all go through `endTurn`, which keeps
 * half-arrived text as an interrupted message and frees the store for the next request. Since
 * `endTurn` ignores a request that is no longer active, a close that follows an error changes
 * nothing.
 */
import { useState } from "react";
import type { SkillBuilderEvent } from "@/services/skill-builder/skill-builder.types";
import { toInteractionEntry } from "./chat-entry";
import { toInterruptedMessage, useSkillBuilderStore } from "./skill-builder-store";

const store = useSkillBuilderStore.getState;
const isActive = (requestId: string) => store().activeRequestId === requestId;

/** Ends the request, keeping what has arrived of its message. */
function endTurn(requestId: string): void {
  if (!isActive(requestId)) return;
  const { streamingMessage, commitAssistantMessage, setStreamingMessage, finishRequest } = store();
  // Committing also clears the streaming message, because the ids match. One without text is
  // dropped, so that no empty bubble stays behind.
  if (streamingMessage?.text) commitAssistantMessage(toInterruptedMessage(requestId, streamingMessage));
  else setStreamingMessage(null);
  finishRequest();
}

function isCompleted(messageId: string): boolean {
  const entry = store().chatHistory.find(({ id }) => id === messageId);
  return entry?.kind === "assistant_text" && entry.status === "completed";
}

export function createStreamHandlers() {
  /** The request whose `session.created` has been applied; only the first one of a request counts. */
  let sessionRequestId: string | null = null;

  function apply(requestId: string, { event, data }: SkillBuilderEvent): void {
    const { appendChatHistoryEntry } = store();
    const origin = { requestId, owner: "assistant" } as const;
    switch (event) {
      case "session.created":
        if (sessionRequestId !== requestId) store().setSessionId(data.session_id);
        sessionRequestId = requestId;
        break;
      case "assistant.delta":
        // A message that is already in the history takes no more deltas; otherwise it would appear
        // a second time as a streaming one.
        if (!store().chatHistory.some(({ id }) => id === data.message_id))
          store().appendStreamingDelta({ messageId: data.message_id, text: data.text });
        break;
      case "assistant.completed": {
        const { message_id: messageId, text } = data;
        // The first completed text stands when the event is repeated. An interrupted entry doesn't
        // count as completed, so the full text replaces it in its place.
        if (isCompleted(messageId)) break;
        store().commitAssistantMessage({
          ...origin,
          id: messageId,
          kind: "assistant_text",
          messageId,
          text,
          status: "completed",
        });
        break;
      }
      case "interaction.requested":
        appendChatHistoryEntry(toInteractionEntry(requestId, data));
        break;
      case "workflow.updated":
        store().setWorkflowPlan(data.workflow_plan);
        break;
      case "workflow.finished": {
        const { validation, summary } = data;
        store().finishWorkflow(validation);
        // The id comes from the request, so a second finish within one request replaces the first
        // entry and moves to the end.
        appendChatHistoryEntry({
          ...origin,
          id: `finished:${requestId}`,
          kind: "workflow_finished",
          isValid: validation.isValid,
          ...(summary !== undefined && { summary }),
        });
        break;
      }
      case "request.unsupported": {
        const { title, hint } = data;
        appendChatHistoryEntry({ ...origin, id: `unsupported:${requestId}`, kind: "unsupported", title, hint });
        break;
      }
      case "error":
        endTurn(requestId);
        store().setError({ kind: "request_failed", code: data.code, message: data.message });
    }
  }

  return {
    handleMessage(requestId: string, event: SkillBuilderEvent): void {
      if (!isActive(requestId)) return;
      if (event.data.request_id !== requestId) {
        endTurn(requestId);
        return;
      }
      // Once this is set, the user's next message goes out as a message instead of another start.
      if (event.event !== "error") store().markSessionStarted();
      apply(requestId, event);
    },
    handleError(requestId: string): void {
      // Checked here as well as in `endTurn`, since a late failure would otherwise put its error
      // on a conversation that has moved on.
      if (!isActive(requestId)) return;
      endTurn(requestId);
      store().setError({ kind: "connection_lost" });
    },
    handleClose: endTurn,
    handleAbort: endTurn,
  };
}

/** Applies the events of the running request to the conversation. Those of any other request change nothing. */
export const useSkillBuilderStreamHandlers = () => useState(createStreamHandlers)[0];
