/*
 * Shows a bubble with moving dots while the agent types, and adds a title and subtitle while it
 * thinks. Both texts pass through `useDelayedContent`, which keeps the old one on screen until it
 * has faded out. The title's box follows its measured width, so the bubble grows and shrinks
 * smoothly. When not thinking, a hidden text tells screen readers that the agent is typing.
 */
import { useTheme } from "@emotion/react";
import styled from "@emotion/styled";
import { useCallback, useLayoutEffect, useRef, useState } from "react";
import { useTimeout } from "../../elements/behavior/effects";
import { kitElement } from "../../elements/kit-element";
import { Row, VisuallyHidden } from "../../elements/layout";
import { TypingDots } from "../../elements/TypingDots";
import { useLocalize } from "../../store/store-context";
import { Bubble } from "../../text/WidgetMessageBubble";

/** Swaps a text only after `delay`, during which the old one fades out. */
function useDelayedContent(isActive: boolean, content: string | undefined, delay = 150) {
  // Being inactive counts as a change to no text, so leaving the thinking mode fades out the same
  // way as a swap.
  const wanted = isActive ? content : undefined;
  const [displayedContent, setDisplayed] = useState<string>();
  // The callback changes only with `wanted`, so other renders pass the same one. The delay is null
  // when the right text is already displayed and nothing is due.
  useTimeout(
    useCallback(() => setDisplayed(wanted), [wanted]),
    wanted === displayedContent ? null : delay,
  );
  // From "Reading" to "Writing", `isVisible` turns false at once while "Reading" is still
  // returned. After 150 ms "Writing" takes its place and `isVisible` is true again.
  return { displayedContent, isVisible: wanted !== undefined && wanted === displayedContent };
}

const Content = kitElement("div", { displayName: "TypingIndicator" })({ padding: "10px 14px" });

/**
 * The opacity takes 150 ms, the same as the default delay above, so a text is gone just as it is
 * replaced. Changing one means changing both.
 */
const FadingText = styled.div<{ isVisible: boolean }>(({ theme, isVisible }) => ({
  overflow: "hidden",
  opacity: isVisible ? 1 : 0,
  color: theme.colors.agentMessageText,
  transition: `opacity 150ms, width 250ms ${theme.easings.smooth}`,
}));

interface AgentActivityIndicatorProps {
  mode: string;
  thinkingTitle?: string;
  thinkingSubtitle?: string;
  withoutBackground?: boolean;
}

export function AgentActivityIndicator({
  mode,
  thinkingTitle,
  thinkingSubtitle,
  withoutBackground = false,
}: AgentActivityIndicatorProps) {
  const theme = useTheme();
  const localize = useLocalize();
  const isThinking = mode === "thinking";
  // `||` also replaces an empty title with the localized one. An empty subtitle becomes undefined,
  // so its row isn't rendered.
  const title = useDelayedContent(isThinking, thinkingTitle || localize("thinking"));
  const subtitle = useDelayedContent(isThinking, thinkingSubtitle || undefined);

  const clipRef = useRef<HTMLDivElement>(null);
  const titleRef = useRef<HTMLDivElement>(null);
  // Runs after each render, since the displayed text may have changed. The inner element is sized
  // by its text and not by the clip, so a title 80 pixels wide is read correctly even while the
  // clip is at 0, and sets it to 81. The extra pixel makes up for rounding, and 0 closes the box
  // as soon as thinking ends.
  useLayoutEffect(() => {
    if (clipRef.current)
      clipRef.current.style.width = `${title.displayedContent && isThinking ? (titleRef.current?.offsetWidth ?? 0) + 1 : 0}px`;
  });

  return (
    <Bubble withoutBackground={withoutBackground}>
      <Content style={withoutBackground ? { padding: 0 } : undefined}>
        <Row verticalAlign="center" style={{ minHeight: 20 }}>
          <TypingDots
            mode={isThinking ? "rotating" : "typing"}
            color={theme.colors.agentMessageText}
            animationDuration={1.4}
            width={24}
            height={16}
            style={{ flex: "none" }}
          />
          <FadingText ref={clipRef} isVisible={title.isVisible}>
            <div ref={titleRef} style={{ width: "max-content", maxWidth: 220, paddingInlineStart: 8 }}>
              {title.displayedContent}
            </div>
          </FadingText>
        </Row>
        {subtitle.displayedContent && (
          <FadingText isVisible={subtitle.isVisible} style={theme.typography.caption}>
            {subtitle.displayedContent}
          </FadingText>
        )}
        {!isThinking && <VisuallyHidden>{localize("agent_is_typing")}</VisuallyHidden>}
      </Content>
    </Bubble>
  );
}
