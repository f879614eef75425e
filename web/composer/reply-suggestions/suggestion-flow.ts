/*
 * Takes a reply suggestion through its life: requested, shown, inserted into the editor, and
 * reported once the message is sent. The state lives in the given store under the chat's or
 * ticket's key, and the flow itself keeps none. `request` files a session ID there, which ties the
 * later steps together: it tells a current answer from an outdated one and names the suggestion in
 * the usage report. `markUsed` must come before `sendReplySuggestionsEvent`, which otherwise finds
 * nothing to report. Closing and sending both end in `cleanUp`.
 */
import { unwrap } from "@/foundation/http/api-client";
import { ApiError, getErrorMessage } from "@/foundation/http/api-error";
import { logError } from "@/foundation/observability/log-error";
import type { AppLocation } from "@/foundation/paths/location";
import { internalAgentsQuery } from "@/services/ai-agents/internal-agents/internal-agents.list";
import { readReasonCode } from "@/services/ai-agents/reason-code";
import { track } from "@/services/analytics/analytics.instance";
import { copilotClient } from "@/services/copilot/copilot.instance";
import { findInternalAgent, InternalAgentTemplate } from "@/services/copilot/internal-agents";
import type { ReplySuggestionResponse } from "@/services/copilot/reply-suggestions.types";
import { KnowledgeErrorCode } from "@/services/knowledge/knowledge-error-codes";
import type { ReplySuggestion, ReplySuggestionError, ReplySuggestionsStore } from "@/stores/reply-suggestions";

/**
 * `request` supplies both IDs. The session ID must reach the service, since the usage report later
 * refers to it as `request_id`.
 */
type Fetch<Content> = (ids: { session_id: string; agent_id: string }) => Promise<ReplySuggestionResponse<Content>>;

/** Asking again won't help while the knowledge stays the same. */
export const isRetryable = ({ reasonCode }: ReplySuggestionError): boolean =>
  reasonCode !== KnowledgeErrorCode.NoKnowledge && reasonCode !== KnowledgeErrorCode.NoSkills;

export const isSuggestionReady = (suggestion?: ReplySuggestion<{ length: number }>): boolean =>
  suggestion !== undefined && !suggestion.isLoading && !suggestion.error && suggestion.response.length > 0;

/** Ctrl+Enter pressed a moment early must not send the draft, so a loading suggestion claims it too. */
export const claimsUseShortcut = (suggestion?: ReplySuggestion<{ length: number }>): boolean =>
  suggestion?.isLoading === true || isSuggestionReady(suggestion);

/**
 * Brings whatever was thrown into the one shape that the store keeps. An error that isn't an
 * `ApiError` has no status or data, so it gets the code 500 and `UnwantedStatusCode`, which
 * `isRetryable` accepts. The `||` also turns a status of 0 into 500.
 */
function toSuggestionError(error: unknown): ReplySuggestionError {
  const { status, data } = error instanceof ApiError ? error : { status: undefined, data: undefined };
  return {
    code: status || 500,
    message: getErrorMessage(error, "Unknown error"),
    reasonCode: readReasonCode(data) ?? KnowledgeErrorCode.UnwantedStatusCode,
  };
}

/** A suggestion's way from request to sent message, which chats and tickets share. `key` is the chat or ticket. */
export function createSuggestionFlow<Content>(
  store: ReplySuggestionsStore<Content>,
  location: AppLocation,
  toText: (content: Content) => string,
) {
  // Removing the session ID also disowns a request still in flight: its `isCurrent` turns false,
  // and its late result is dropped.
  function cleanUp(key: string): void {
    const state = store.getState();
    state.removeSuggestion(key);
    state.removeCurrentContextSessionId(key);
    state.removeUsedSuggestion(key);
  }

  return {
    /** `tracked` is added to the request's analytics event. By default the workspace's own agent is asked. */
    async request(
      key: string,
      fetch: Fetch<Content>,
      tracked: Record<string, string | boolean>,
      agentId = findInternalAgent(internalAgentsQuery.read(undefined), InternalAgentTemplate.ReplySuggestions)?.id,
    ): Promise<void> {
      // Leaves before the store is touched, so no loading state stays behind when there is no
      // agent to ask.
      if (!agentId) return logError("Failed to suggest a reply:", new Error("No reply suggestions agent found"));
      const { setLoading, setCurrentContextSessionId, setSuggestion, setError } = store.getState();
      const sessionId = crypto.randomUUID();
      // The fetch is never aborted, so answers can arrive out of order. If a second request starts
      // for the same chat, the store holds the second ID; the first answer then compares unequal
      // and can't overwrite the newer one.
      const isCurrent = () => store.getState().currentContextSessionIds[key] === sessionId;
      setLoading(key, true);
      setCurrentContextSessionId(key, sessionId);
      track().replySuggestionRequested({ location, ...tracked });
      try {
        const result = await fetch({ session_id: sessionId, agent_id: agentId });
        if (!isCurrent()) return;
        const { response, sources, knowledge_status: knowledgeStatus, trace_id: traceId } = result;
        setSuggestion(key, { isLoading: false, response, sources, knowledgeStatus, traceId, sessionId });
        track().replySuggestionReceived({ location });
      } catch (failure) {
        // A failure of an outdated request is dropped as well, or it would put an error over the
        // suggestion that replaced it.
        if (!isCurrent()) return;
        const error = toSuggestionError(failure);
        setError(key, error);
        if (error.reasonCode === KnowledgeErrorCode.NoKnowledge)
          track().replySuggestionErrorSmallKnowledge({ location });
        else track().replySuggestionError({ location });
      }
    },

    /** `inserted` is the response in the form in which it went into the editor. */
    markUsed(key: string, inserted: Content, isShortcut: boolean): void {
      // Moves the suggestion from the shown ones to the used ones but leaves the current session
      // ID in place, because `sendReplySuggestionsEvent` requires it.
      const { suggestions, setUsedSuggestion, removeSuggestion } = store.getState();
      const suggestion = suggestions[key];
      if (!suggestion) return;
      // Keeping the inserted form instead of the original response means that conversion for the
      // editor doesn't later count as a change by the user.
      setUsedSuggestion(key, { ...suggestion, response: inserted });
      removeSuggestion(key);
      track().replySuggestionUsed({ location, is_shortcut_used: isShortcut });
    },

    close(key: string): void {
      // Has to run before `cleanUp`, which removes the very suggestion whose loading state picks
      // the event.
      if (store.getState().suggestions[key]?.isLoading) track().replySuggestionLoadingCancelled({ location });
      else track().replySuggestionDissmissed({ location });
      cleanUp(key);
    },

    trackSourceOpened: () => void track().replySuggestionSourceOpened({ location }),

    /** Reports what became of the suggestion that a sent message was made from, if there was one. */
    sendReplySuggestionsEvent(key: string, sentText: string): void {
      const { usedSuggestions, currentContextSessionIds } = store.getState();
      const used = usedSuggestions[key];
      // A message written without a suggestion has no used entry, so sending it reports nothing.
      if (!used?.sessionId || !currentContextSessionIds[key]) return;
      const request = copilotClient().sendKnowledgeEvent({
        project: "knowledge-buddy",
        type: "answer_usage",
        request_id: used.sessionId,
        template_version: "1.0.0",
        data: { version: "1.0.0", use_button_click: true, agent_response: sentText, is_automatic_suggestion: false },
      });
      // Not awaited: the caller goes on at once, and a failed report is only logged.
      unwrap(request).catch((error) => logError("Failed to report the use of a reply suggestion:", error));
      // Space at the ends doesn't count as a change: a used "Hello " sent as "Hello" gives false,
      // while "Hello Ann" gives true.
      track().replySuggestionSent({ location, is_rs_modified: toText(used.response).trim() !== sentText.trim() });
      // Without this, the next message under the same key would be reported as made from this
      // suggestion too.
      cleanUp(key);
    },
  };
}
