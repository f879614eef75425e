/*
 * Holds the feedback state of the topics report and shares it through a context. The banner
 * becomes due after three topic clicks or two minutes, whichever comes first, and opening it by
 * hand is a separate flag.
 */
import { createContext, type ReactNode, use, useCallback, useEffect, useMemo, useState } from "react";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";

const CLICKS_BEFORE_ASKING = 3;
const AUTO_DISPLAY_DELAY = 2 * MS_PER_MINUTE;

function useFeedbackState() {
  const [isFeedbackModalOpened, setIsOpened] = useState(false);
  const [topicClicks, setTopicClicks] = useState(0);
  const [hasDelayPassed, setHasDelayPassed] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setHasDelayPassed(true), AUTO_DISPLAY_DELAY);
    return () => clearTimeout(timer);
  }, []);
  const trackTopicClick = useCallback(() => setTopicClicks((clicks) => clicks + 1), []);
  // Once true, this stays true while the provider is mounted, as clicks only add up and the delay
  // is never reset.
  const shouldShowFeedbackBanner = topicClicks >= CLICKS_BEFORE_ASKING || hasDelayPassed;
  // The click count is not part of the value, so the first two clicks leave the context unchanged
  // and don't render its consumers.
  return useMemo(
    () => ({
      isFeedbackModalOpened,
      shouldShowFeedbackBanner,
      showFeedbackModal: () => setIsOpened(true),
      hideFeedbackModal: () => setIsOpened(false),
      trackTopicClick,
    }),
    [isFeedbackModalOpened, shouldShowFeedbackBanner, trackTopicClick],
  );
}

const FeedbackContext = createContext<ReturnType<typeof useFeedbackState> | null>(null);

/** Decides when a visitor of the report has seen enough of it to be asked for feedback. */
export function ChatTopicsFeedbackProvider({ children }: { children: ReactNode }) {
  return <FeedbackContext value={useFeedbackState()}>{children}</FeedbackContext>;
}

export function useChatTopicsFeedback() {
  const state = use(FeedbackContext);
  if (!state) throw new Error("useChatTopicsFeedback must be used within ChatTopicsFeedbackProvider");
  return state;
}
