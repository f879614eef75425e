/*
 * Arranges the minimized launcher together with its message input, greeting, privacy notice and
 * suggested questions. On each render it takes a snapshot of the store, derives display flags from
 * it and hands both down, so the children don't decide among themselves who is visible. Events
 * travel the other way: submitting, typing and ending animations write to the store, and the next
 * snapshot changes the arrangement. The surrounding frame is asked to resize once the input has
 * come to rest.
 */
import styled from "@emotion/styled";
import type { ReactNode } from "react";
import { useUpdateEffect } from "../../elements/behavior/effects";
import { staticInteractionProps } from "../../elements/static-interaction-props";
import { getFeature, isMinimizedInputAvailable } from "../../store/conditions";
import type { ScreenPosition } from "../../store/config.types";
import { dismissPrivacyPolicyBanner } from "../../store/customer-actions";
import { useWidgetSelector, useWidgetStore } from "../../store/store-context";
import { TextLink } from "../../text/links";
import { MarkdownTemplate } from "../../text/MarkdownTemplate";
import { getGreetingMaxHeight } from "../greeting/greeting-rules";
import { LauncherWrapper } from "../greeting/LauncherWrapper";
import {
  enterOrExit,
  floatingSurface,
  isAtStart,
  LETS_PRESSES_THROUGH,
  ownAnimation,
  SideColumn,
} from "../minimized-parts";
import { updateMinimizedMessageInput } from "../minimized-state";
import { CloseGreetingButton } from "./close-buttons";
import { GreetingBubbleWithInput } from "./GreetingBubbleWithInput";
import { minimizedInputLayoutFlags, minimizedInputLayoutState } from "./input-layout";
import { sendFromLauncher } from "./input-value";
import { FULL_WIDTH } from "./MinimizedMessageInput";
import { SuggestedQuestionButtons } from "./SuggestedQuestionButtons";
import { useInputSchedule } from "./use-input-schedule";
import { clearSelection } from "./WebsiteSelectionBanner";

/** One element for both arrangements, so that the field keeps its focus when a greeting arrives. */
const Arrangement = styled.div<{ side: ScreenPosition; isStacked: boolean }>(({ theme, side, isStacked }) => {
  // The bubble comes before the launcher in the markup. In a row the launcher therefore lands at
  // the screen's edge: last for the end side, and first, through the reversal, for the start side.
  // When stacked, column-reverse puts the launcher above the bubble.
  const rowDirection = isAtStart(theme, side) ? "row-reverse" : "row";
  return {
    display: "flex",
    flexDirection: isStacked ? "column-reverse" : rowDirection,
    alignItems: "flex-end",
    gap: 8,
    maxWidth: "100%",
    ...LETS_PRESSES_THROUGH,
  };
});

/**
 * As wide as the full input, because the notice appears with that phase. Changing isClosing swaps
 * the entrance for the exit, whose end then removes the notice.
 */
const PrivacyNotice = styled.div<{ isClosing: boolean }>(({ theme, isClosing }) => ({
  ...floatingSurface(theme),
  ...theme.typography.caption,
  width: FULL_WIDTH,
  maxWidth: "100%",
  padding: "10px 14px",
  color: theme.colors.secondaryTextColor,
  a: { color: "inherit" },
  ...enterOrExit(theme, isClosing ? "exit" : "enter"),
}));

interface MinimizedInputLayoutProps {
  screenPosition: ScreenPosition;
  launcher: ReactNode;
  /**
   * Undefined when no greeting is shown. Its presence takes precedence over a website selection
   * and also hides the suggested questions and the privacy notice, unless these are just closing.
   */
  visibleGreetingId?: string;
  maximize: () => void;
}

export function MinimizedInputLayout({
  screenPosition,
  launcher,
  visibleGreetingId,
  maximize,
}: MinimizedInputLayoutProps) {
  const store = useWidgetStore();
  const state = useWidgetSelector(() => minimizedInputLayoutState(store, visibleGreetingId));
  const isInputAvailable = useWidgetSelector(isMinimizedInputAvailable);
  // Derived from the same snapshot that is passed to the children, so that flags and values can't
  // contradict each other within a render.
  const flags = minimizedInputLayoutFlags(state, Boolean(visibleGreetingId));
  const phase = state.minimizedMessageInputState;
  useInputSchedule(Boolean(visibleGreetingId));

  // While the input is entering, expanding, retracting or hiding, its width is still moving and a
  // measurement would be outdated at once. Reaching the next resting phase changes the dependency
  // and runs the effect again: "expanding" emits nothing, the "full" that follows does. A notice
  // or a list of questions that comes or goes at rest changes the needed height, so both flags are
  // dependencies too.
  useUpdateEffect(() => {
    const isAtRest = phase === "classic" || phase === "full" || phase === "hidden";
    if (isAtRest && !flags.isGreetingTransitioning)
      store.emit("resize-to-dimensions", { ignoreHorizontalOffset: false });
  }, [phase, flags.showPrivacyPolicyBanner, flags.showSuggestedQuestions]);

  // The phase is read from the store when this is called, not taken from the render, so an
  // animation that ends late can't bring back an older phase. The closing flags keep their
  // elements mounted for the exit: emptying the field makes hasInputValue false, which alone would
  // drop the privacy notice at once. Typing again before the exit has ended sets the flag to
  // false, and the notice stays.
  const setClosing = (change: { isPrivacyPolicyBannerClosing?: boolean; isSuggestedQuestionsClosing?: boolean }) =>
    updateMinimizedMessageInput(store, { ...change, state: store.getApplicationState("minimizedMessageInput").state });

  return (
    <SideColumn side={screenPosition}>
      {flags.showPrivacyPolicyBanner && (
        <PrivacyNotice
          isClosing={state.isPrivacyPolicyBannerClosing}
          {...staticInteractionProps(
            { onAnimationEnd: ownAnimation(() => setClosing({ isPrivacyPolicyBannerClosing: false })) },
            "privacy-notice",
          )}
        >
          <MarkdownTemplate template={getFeature(store, "privacyPolicy")?.text ?? ""} linkComponent={TextLink} />
        </PrivacyNotice>
      )}
      {flags.showSuggestedQuestions && (
        <SuggestedQuestionButtons
          questions={state.suggestedQuestions}
          screenPosition={screenPosition}
          isClosing={state.isSuggestedQuestionsClosing}
          isAutoExpanded={state.autoExpanded}
          onQuestionClick={(question) => sendFromLauncher(store, question, "suggested_question")}
          onAnimationEnd={() => setClosing({ isSuggestedQuestionsClosing: false })}
        />
      )}
      <Arrangement side={screenPosition} isStacked={flags.showBubbleInGreetingMode}>
        {flags.showGreetingWithInput && (
          <GreetingBubbleWithInput
            withInput={flags.isInputVisible && isInputAvailable}
            screenPosition={screenPosition}
            minimizedMessageInputState={phase}
            greeting={state.greeting}
            withSelectedText={flags.withSelectedTextGreeting}
            selectedText={flags.withSelectedTextGreeting ? state.websiteTextSelection.text : ""}
            animateGreeting={flags.animateGreetingEntrance}
            withGreetingLayout={flags.isGreetingFullLayout}
            maximize={maximize}
            greetingWidth={flags.greetingWidth}
            greetingBubbleMaxHeight={getGreetingMaxHeight(state.clientHeight, state.screenOffsetY)}
            mobile={state.mobile}
            hideCloseInputButton={phase !== "classic"}
            disableCloseButtonTransition={flags.isGreetingTransitioning}
            isAutoExpanded={state.autoExpanded}
            onSubmit={() => {
              // Sending while the notice is on display counts as having dealt with it, so it is
              // dismissed. The selection is cleared in either case, because it belonged to the
              // message just submitted.
              if (flags.showPrivacyPolicyBanner) dismissPrivacyPolicyBanner(store);
              clearSelection(store);
            }}
            onChange={(_, hasText) =>
              setClosing({ isPrivacyPolicyBannerClosing: !hasText && flags.showPrivacyPolicyBanner })
            }
          />
        )}
        {flags.showBubble && (
          <LauncherWrapper
            withSelectedText={flags.withSelectedTextGreeting}
            animateWidget={state.greetingAnimationState === "enter"}
            maximize={maximize}
            agentName={state.agentName}
            isGreetingClosing={flags.isGreetingClosing}
            greetingWidth={flags.greetingWidth}
            showBubbleInGreetingMode={flags.showBubbleInGreetingMode}
            closeButton={
              <CloseGreetingButton
                visibleGreetingId={visibleGreetingId}
                withSelectedText={flags.withSelectedTextGreeting}
                minimizedMessageInputState={phase}
              />
            }
          >
            {launcher}
          </LauncherWrapper>
        )}
      </Arrangement>
    </SideColumn>
  );
}
