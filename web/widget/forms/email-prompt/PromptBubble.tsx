/*
 * Draws one prompt text as a chat bubble, with an optional icon beside it. The text is either
 * typed out by TypewriterText or rendered at once by MarkdownTemplate.
 */
import styled from "@emotion/styled";
import { Call } from "@/icons/lib/Call";
import { Person } from "@/icons/lib/Person";
import { Time } from "@/icons/lib/Time";
import { TextLink } from "../../text/links";
import { MarkdownTemplate } from "../../text/MarkdownTemplate";
import { TypewriterText } from "../../text/TypewriterText";
import { MessageRowIcon } from "../MessageRowIcon";

/**
 * With "none" the icon holder is still rendered, only empty.
 */
const ICONS = { clock: <Time />, person: <Person />, phone: <Call />, none: null };

export const PromptLine = styled.div({ display: "flex", alignItems: "flex-start", gap: 8 });

const Bubble = styled.div(({ theme }) => ({
  minWidth: 0,
  maxWidth: 300,
  padding: "10px 14px",
  borderRadius: 16,
  background: theme.colors.agentMessageBackground,
  color: theme.colors.agentMessageText,
  fontSize: 14,
  lineHeight: "20px",
  overflowWrap: "anywhere",
  a: { color: "inherit" },
}));

interface PromptBubbleProps {
  text: string;
  iconType?: keyof typeof ICONS;
  avatarsEnabled?: boolean;
  animate?: boolean;
  /**
   * Reaches TypewriterText only, so it is not called when animate is false.
   */
  setIsAnimating?: (isAnimating: boolean) => void;
}

export function PromptBubble({
  text,
  iconType = "clock",
  avatarsEnabled = false,
  animate = true,
  setIsAnimating,
}: PromptBubbleProps) {
  // The text is the key of TypewriterText, so a new text mounts a new one instead of changing a
  // half-typed one. An animated bubble is atomic for screen readers, which makes them read it as a
  // whole rather than in the pieces that are added.
  return (
    <PromptLine>
      {avatarsEnabled && <MessageRowIcon>{ICONS[iconType]}</MessageRowIcon>}
      <Bubble aria-live="polite" aria-atomic={animate || undefined}>
        {animate ? (
          <TypewriterText key={text} text={text} linkComponent={TextLink} setIsAnimating={setIsAnimating} />
        ) : (
          <MarkdownTemplate template={text} linkComponent={TextLink} />
        )}
      </Bubble>
    </PromptLine>
  );
}
