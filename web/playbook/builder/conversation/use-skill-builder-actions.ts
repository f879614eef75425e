/*
 * Turns what the user does in the conversation into requests to the skill builder service. Each
 * action builds a turn and hands it to `run`, which registers the request in the store, opens the
 * stream and passes its events to the stream handlers. The store's `activeRequestId` acts as the
 * lock: while it is set, `run` returns without sending. The turn that failed last is kept in the
 * closure, outside the store, so that a retry can send the same action under a new request id.
 */
import { useState } from "react";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import { chatWithSkillBuilder } from "@/services/skill-builder/skill-builder.chat";
import {
  type SkillBuilderAction,
  SkillBuilderActionKind,
  type SkillBuilderRequest,
  SkillModeKind,
} from "@/services/skill-builder/skill-builder.types";
import type { UserTurn } from "./chat-entry";
import { useSkillBuilderStore } from "./skill-builder-store";
import { useSkillBuilderStreamHandlers } from "./use-skill-builder-stream-handlers";

interface Turn {
  action: SkillBuilderAction;
  /** What the user's bubble shows. */
  userTurn?: UserTurn;
}

export interface InteractionAnswer {
  interactionId: string;
  value?: unknown;
  /** The answer in words; without it the conversation shows no bubble. */
  userText?: string;
  /** The question, if it was a clarification. */
  answeredQuestion?: string;
}

export interface SkillBuilderActions {
  sendMessage: (text: string) => void;
  retryLastFailedMessage: () => void;
  resolveInteraction: (answer: InteractionAnswer) => void;
  dismissInteraction: (interaction: { interactionId: string }) => void;
}

const store = useSkillBuilderStore.getState;

/**
 * An empty text gives no bubble, just as a missing one does. The question only decides the kind of
 * the entry; its wording isn't copied into the turn.
 */
function toUserTurn({ userText, answeredQuestion }: InteractionAnswer): UserTurn | undefined {
  if (!userText) return;
  return answeredQuestion === undefined
    ? { owner: "user", kind: "user_text", text: userText }
    : { owner: "user", kind: "clarification_answer", answer: userText };
}

const canAnswer = (interactionId: string): boolean =>
  store().sessionId !== null &&
  store().chatHistory.some((entry) => entry.kind === "interaction" && entry.interactionId === interactionId);

type StreamHandlers = ReturnType<typeof useSkillBuilderStreamHandlers>;

export function createActions({ handleMessage, handleError, handleClose, handleAbort }: StreamHandlers) {
  let current: { requestId: string; control: AbortController } | null = null;
  let failed: Turn | null = null;

  function run(turn: Turn, { isRetry = false } = {}): void {
    const { activeRequestId, sessionId, startRequest } = store();
    const { action, userTurn } = turn;
    if (activeRequestId !== null) return;
    // Without a session id only a start can go out. If the page has proposed an id, the start
    // carries it as `session_id`.
    if (sessionId === null && action.kind !== SkillBuilderActionKind.BuilderStart) return;

    const requestId = crypto.randomUUID();
    const data: SkillBuilderRequest = { request_id: requestId, ...(sessionId && { session_id: sessionId }), action };
    const control = new AbortController();
    const request = { requestId, control };
    failed = null;
    current = request;
    // A retry adds no second bubble, because the first attempt has already put the user's entry
    // into the history.
    startRequest(requestId, userTurn && !isRetry ? { ...userTurn, id: crypto.randomUUID() } : undefined);

    function fail(): void {
      // An error event ends the request before the stream does and has then recorded the failed
      // turn itself, so a later failure of the same stream must change nothing.
      if (store().activeRequestId !== requestId) return;
      failed = turn;
      handleError(requestId);
      // An unreadable event leaves the stream open.
      control.abort();
    }

    void chatWithSkillBuilder({
      data,
      signal: control.signal,
      handlers: {
        onMessage(event) {
          // Worked out before `handleMessage`, which clears `activeRequestId` on an error event;
          // afterwards the failed turn would no longer be recorded.
          const isCurrent = store().activeRequestId === requestId && event.data.request_id === requestId;
          // Any event but an error counts as the service accepting the answer. Later events repeat
          // the mark without effect, since the store joins the ids as a union.
          if (event.event === "error" && isCurrent) failed = turn;
          else if (isCurrent && action.kind === SkillBuilderActionKind.InteractionResolve)
            store().markInteractionAnswered(action.payload.interaction_id);
          handleMessage(requestId, event);
        },
        onError: fail,
        onClose: () => handleClose(requestId),
      },
    })
      .catch(() => (control.signal.aborted ? handleAbort(requestId) : fail()))
      .finally(() => {
        // A newer request may have taken the place of this one by the time the promise settles.
        // Its controller has to stay, or `abort` could not reach it.
        if (current === request) current = null;
      });
  }

  return {
    actions: {
      sendMessage(input) {
        const text = input.trim();
        if (!text) return;
        const { mode, isSessionStarted } = store();
        const start = {
          text,
          mode: mode.kind,
          ...(mode.kind === SkillModeKind.AiAgent && { ai_agent_id: mode.agentId }),
        };
        // The choice rests on `isSessionStarted`, not on the session id, because a proposed id
        // exists before the service knows the session.
        run({
          action: isSessionStarted
            ? { kind: SkillBuilderActionKind.MessageSend, payload: { text } }
            : { kind: SkillBuilderActionKind.BuilderStart, payload: start },
          userTurn: { owner: "user", kind: "user_text", text },
        });
      },
      retryLastFailedMessage() {
        if (!failed) return;
        // A failed start is repeated under a newly proposed session id. This has to come before
        // `run`, which reads the id from the store.
        if (failed.action.kind === SkillBuilderActionKind.BuilderStart)
          store().setSessionId(crypto.randomUUID(), false);
        run(failed, { isRetry: true });
      },
      resolveInteraction(answer) {
        const { interactionId, value } = answer;
        if (!canAnswer(interactionId)) return;
        run({
          action: {
            kind: SkillBuilderActionKind.InteractionResolve,
            payload: { interaction_id: interactionId, ...(value !== undefined && { value }) },
          },
          userTurn: toUserTurn(answer),
        });
      },
      dismissInteraction({ interactionId }) {
        if (!canAnswer(interactionId)) return;
        store().markInteractionSkipped(interactionId);
        run({
          action: { kind: SkillBuilderActionKind.InteractionDismiss, payload: { interaction_id: interactionId } },
        });
      },
    } satisfies SkillBuilderActions,
    abort() {
      if (!current) return;
      // The handler is called directly so that the turn ends at once, without waiting for the
      // promise to reject. The call that follows from `catch` finds the request inactive and does
      // nothing.
      current.control.abort();
      handleAbort(current.requestId);
    },
  };
}

/** The user's turns in the conversation, one request each. While one runs, the others do nothing. */
export function useSkillBuilderActions(): SkillBuilderActions {
  const handlers = useSkillBuilderStreamHandlers();
  // Created once per mounted component, so `current` and `failed` survive its renders.
  const [{ actions, abort }] = useState(() => createActions(handlers));
  useUnmountEffect(abort);
  return actions;
}
