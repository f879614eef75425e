import styled from "@emotion/styled";
import { useEffect } from "react";
import { quintaroChatId } from "../../store/ids";
import { useWidgetSelector, useWidgetStore } from "../../store/store-context";
import { greetingContentState } from "./greeting-rules";

const GreetingText = styled.div({ padding: "14px 16px", overflowWrap: "anywhere", whiteSpace: "pre-line" });

interface GreetingContentProps {
  eventId: string;
  disableTransitions: boolean;
  allowRoundedBottom: boolean;
}

export function GreetingContent({ eventId }: GreetingContentProps) {
  const store = useWidgetStore();
  // The displayed event is a copy, which never compares equal: follow what it is made of.
  useWidgetSelector(() => store.getEvent(quintaroChatId, eventId));
  const { event, isExitIntent } = greetingContentState(store, eventId);

  useEffect(() => {
    if (isExitIntent) store.emit("resize-to-theme-size");
  }, [store, isExitIntent]);

  const { text, card } = event?.properties ?? {};
  return <GreetingText>{[text, card?.title, card?.subtitle].filter(Boolean).join("\n")}</GreetingText>;
}
