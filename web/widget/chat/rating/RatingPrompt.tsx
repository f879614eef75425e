/*
 * Floats a small rating offer over the chat once the conversation is due for one. Two sources must
 * agree: the store, on whether to ask, and the list's scroll state, on whether the agent bar is
 * out of view.
 */
import styled from "@emotion/styled";
import { useSubscription } from "../../elements/behavior/observable";
import { useChatScrollContext } from "../../elements/chat-scroll-context";
import { Fade } from "../../elements/Presence";
import { useLocalize, useWidgetSelector } from "../../store/store-context";
import { RatingButtons, type RatingButtonsProps } from "./RatingButtons";
import { shouldShowRatingPrompt } from "./rating-state";

/**
 * Positioned absolutely, so it hangs 8px below its positioned ancestor and moves no messages when
 * it comes or goes.
 */
const Prompt = styled(Fade)(({ theme }) => ({
  ...theme.typography.caption,
  position: "absolute",
  top: "calc(100% + 8px)",
  left: "50%",
  translate: "-50%",
  display: "flex",
  alignItems: "center",
  gap: 8,
  paddingBlock: 4,
  paddingInline: "14px 6px",
  borderRadius: theme.borderRadius.round,
  background: theme.colors.surface,
  color: theme.colors.primaryTextColor,
  boxShadow: theme.boxShadow.xl,
  whiteSpace: "nowrap",
}));

/** Offers the rating buttons while the agent bar, which has its own, is scrolled away. */
export function RatingPrompt({ chatId, onRate }: { chatId: string } & Pick<RatingButtonsProps, "onRate">) {
  const localize = useLocalize();
  const isAgentBarExpanded = useSubscription(useChatScrollContext().isAgentBarExpandedSource);
  // Turns false once the chat has a rate, so the prompt leaves after a press. Whatever follows a
  // rate therefore belongs to the owner of `onRate`.
  const isDue = useWidgetSelector((store) => shouldShowRatingPrompt(store, chatId));
  return (
    <Prompt in={isDue && !isAgentBarExpanded} duration={100}>
      {localize("rate_agent")}
      <RatingButtons source="prompt" variant="small" onRate={onRate} />
    </Prompt>
  );
}
