/*
 * Quotes the text that was selected on the website, above the message input. The selection moves
 * through the store's states "enter", "visible", "exit" and "hidden", and the end of the banner's
 * animation takes it from the first to the second and from the third to the last. At the end of
 * the exit the banner also decides what becomes of the input.
 */
import styled from "@emotion/styled";
import { TextBlock } from "@/icons/lib/TextBlock";
import { staticInteractionProps } from "../../elements/static-interaction-props";
import type { AnimationPhase } from "../../store/application.types";
import { useApplicationState, useLocalize, useWidgetStore } from "../../store/store-context";
import type { WidgetStore } from "../../store/widget-store";
import { shorten } from "../../text/shorten";
import { enterOrExit, ownAnimation } from "../minimized-parts";
import { updateMinimizedMessageInput } from "../minimized-state";

const MAX_SELECTION_LENGTH = 260;

/**
 * Text and state are reset together, since the layout goes by the text and the banner by the
 * state.
 */
export const clearSelection = (store: WidgetStore) =>
  store.setApplicationState({ websiteTextSelection: { text: "", state: "hidden" } });

/**
 * A visible banner gets no animation, so a later render doesn't replay the entrance.
 */
const Banner = styled.div<{ phase: AnimationPhase }>(({ theme, phase }) => ({
  display: "grid",
  gap: 6,
  padding: "14px 16px 4px",
  ...enterOrExit(theme, phase === "enter" || phase === "exit" ? phase : undefined),
}));

const Caption = styled.span(({ theme }) => ({
  ...theme.typography.caption,
  display: "flex",
  alignItems: "center",
  gap: 6,
  color: theme.colors.secondaryTextColor,
  fontWeight: 600,
}));

const Quote = styled.span(({ theme }) => ({
  paddingInlineStart: 10,
  borderInlineStart: `2px solid ${theme.colors.quickRepliesColor}`,
  overflowWrap: "anywhere",
}));

export function WebsiteSelectionBanner() {
  const store = useWidgetStore();
  const localize = useLocalize();
  const { text, state } = useApplicationState("websiteTextSelection");
  if (state === "hidden") return null;

  function finishAnimation() {
    // Asked for after the entrance and the exit alike, to undo the theme size requested when the
    // animation started.
    store.emit("resize-to-dimensions");
    if (state === "enter") {
      store.setApplicationState({ websiteTextSelection: { text, state: "visible" } });
      store.emit("render-minimized");
    } else if (state === "exit") {
      // An input that was closed, or was deferred, goes straight to "hidden"; any other shrinks
      // back through "retracting". CloseGreetingButton sets closed before it starts the exit, so
      // the choice is already made here.
      const { closed, deferred } = store.getApplicationState("minimizedMessageInput");
      clearSelection(store);
      updateMinimizedMessageInput(store, { state: closed || deferred ? "hidden" : "retracting" });
    }
  }

  const handlers = {
    onAnimationStart: () => store.emit("resize-to-theme-size"),
    onAnimationEnd: ownAnimation(finishAnimation),
  };
  return (
    <Banner phase={state} {...staticInteractionProps(handlers, "website-selection")}>
      <Caption>
        <TextBlock width={16} height={16} aria-hidden />
        {localize("ask_about")}
      </Caption>
      <Quote>{shorten(text, MAX_SELECTION_LENGTH)}</Quote>
    </Banner>
  );
}
