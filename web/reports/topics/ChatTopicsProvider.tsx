/*
 * Keeps the state that the parts of the chat topics report share: the topics of the latest answer,
 * the measure that colours them and the selected topic. The selection is stored as an id and
 * looked up among the current topics, and the result is then written to the URL. In the other
 * direction the URL is used once, to open the topic that a link names. Consumers read everything
 * through useChatTopics, below the provider.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { createContext, type ReactNode, use, useCallback, useEffect, useMemo, useRef, useState } from "react";
import { useSearchParams } from "react-router";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { chatTopicsQuery } from "@/services/reports/chat-topics.get";
import { useChatTopicsFilters } from "../filters/report-filters-hooks";
import { useReportTimezone } from "../filters/report-preferences";
import { buildChatTopicsQueries, type TopicMeasure, toChatTopics } from "./chat-topics";
import { useChatTopicsFeedback } from "./feedback/ChatTopicsFeedbackProvider";

const TOPIC_PARAM = "id";

/**
 * Called by the provider for the topics and by the report for the loading status. Both build the
 * same request, so they share one cache entry. While new filters load, the previous topics stay in
 * place.
 */
export function useChatTopicsQuery() {
  const [filters] = useChatTopicsFilters();
  const [timezone] = useReportTimezone();
  // The report's gate is inside the provider.
  const enabled = usePermission(Permission.MessagingModuleAccess);
  return chatTopicsQuery.useQuery(buildChatTopicsQueries(filters, timezone), {
    enabled,
    placeholderData: keepPreviousData,
  });
}

function useChatTopicsState() {
  const result = useChatTopicsQuery().data?.[0];
  const [coloredBy, setColoredBy] = useState<TopicMeasure>("chats");
  const chatTopics = useMemo(() => toChatTopics(result?.topics ?? [], coloredBy), [result, coloredBy]);

  // New filters clear the selection; a refetch of the same ones leaves the panel open.
  const requestKey = JSON.stringify(result?.request);
  const [selection, setSelection] = useState<{ id: string; requestKey: string } | null>(null);
  // Setting state during rendering makes React render again before it reaches the children, so no
  // outdated selection is shown. The condition is false once the selection is null, which ends the
  // repetition.
  if (selection && selection.requestKey !== requestKey) setSelection(null);
  // Looking the topic up each time gives the panel the recoloured object after a change of
  // measure. An id that is not among the topics counts as no selection.
  const selectedChatTopic = chatTopics.find(({ id }) => id === selection?.id) ?? null;

  const { trackTopicClick } = useChatTopicsFeedback();
  const setSelectedChatTopic = useCallback(
    (id: string | null) => {
      setSelection(id === null ? null : { id, requestKey });
      if (id !== null) trackTopicClick();
    },
    [requestKey, trackTopicClick],
  );

  const idInUrl = useSearchParams()[0].get(TOPIC_PARAM);
  // Keeps the id from the first render. It has to be remembered here, because the effect that
  // writes the URL removes the parameter while nothing is selected yet.
  const linkedId = useRef(idInUrl);
  const hasTopics = chatTopics.length > 0;
  useEffect(() => {
    // Waits for topics, since an id cannot be matched before. Clearing the ref afterwards stops a
    // later run, caused by a new setter, from reopening the linked topic.
    if (!hasTopics || linkedId.current === null) return;
    setSelectedChatTopic(linkedId.current);
    linkedId.current = null;
  }, [hasTopics, setSelectedChatTopic]);

  const write = useSearchParamsWriter();
  const selectedId = selectedChatTopic?.id ?? null;
  useEffect(() => {
    // The comparison ends the cycle: the write changes idInUrl, the effect runs again and finds
    // both equal.
    if (selectedId !== idInUrl) write({ [TOPIC_PARAM]: selectedId });
  }, [selectedId, idInUrl, write]);

  return useMemo(
    () => ({ chatTopics, selectedChatTopic, setSelectedChatTopic, coloredBy, setColoredBy }),
    [chatTopics, selectedChatTopic, setSelectedChatTopic, coloredBy],
  );
}

const ChatTopicsContext = createContext<ReturnType<typeof useChatTopicsState> | null>(null);

/** Shares the topics and the selection between the report's body and the details panel. The URL mirrors the selection. */
export function ChatTopicsProvider({ children }: { children: ReactNode }) {
  return <ChatTopicsContext value={useChatTopicsState()}>{children}</ChatTopicsContext>;
}

export function useChatTopics() {
  const state = use(ChatTopicsContext);
  if (!state) throw new Error("useChatTopics must be used within ChatTopicsProvider");
  return state;
}
