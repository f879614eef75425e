/*
 * Draws a short chat as SVG: bubbles that alternate between customer and agent, and a green panel
 * with the outcome below them. Nothing is measured in the browser; widths are estimated from the
 * number of characters, and heights follow from the number of messages. The same index sets a
 * message's side, its vertical place and its delay when animated.
 */
import { classNames } from "@/design-system/class-names";
import { Illustration, type Tone } from "@/design-system/illustration/Illustration";
import { IconTile, Panel, Person, Words } from "@/design-system/illustration/shapes";
import type { IconComponent } from "@/icons/icon-component";
import { AiAgentFilled } from "@/icons/lib/AiAgentFilled";
import styles from "./ConversationIllustration.module.css";

const WIDTH = 360;
const HEIGHT = 220;
/**
 * A bubble is 28 high, so this leaves a gap of 9 before the next one.
 */
const MESSAGE_PITCH = 37;
const OUTCOME_HEIGHT = 40;
/**
 * Room kept on both sides for the icons, which leaves 360 - 2 * 48 = 264 for a bubble.
 */
const EDGE = 48;
const LETTER_WIDTH = 5.5;

export interface Conversation {
  tone: Tone;
  /** By turns, the customer's first. A bubble has room for some 40 characters. */
  messages: string[];
  /** What comes of it. */
  outcome: { icon: IconComponent; label: string };
}

/**
 * The 22 is the padding of 11 on both sides. A text of 30 characters gets 30 * 5.5 + 22 = 187.
 */
const getWidth = (text: string) => text.length * LETTER_WIDTH + 22;

function Message({ text, index }: { text: string; index: number }) {
  const width = getWidth(text);
  // Even indexes are the customer's, on the left; odd ones are the agent's, aligned to the right
  // edge.
  const isAgent = index % 2 === 1;
  return (
    <>
      {isAgent ? (
        <IconTile x={WIDTH - 40} y={3} size={22} icon={AiAgentFilled} />
      ) : (
        <Person x={18} y={3} size={22} tone="gray" />
      )}
      <Panel x={isAgent ? WIDTH - EDGE - width : EDGE} y={0} width={width} height={28}>
        <Words x={11} y={9}>
          {text}
        </Words>
      </Panel>
    </>
  );
}

interface ConversationIllustrationProps extends Conversation {
  label?: string;
  /** The messages appear one after another. The style property `--play-state` of a parent pauses that. */
  isAnimated?: boolean;
}

/** A customer's short chat with an AI agent. */
export function ConversationIllustration({
  tone,
  messages,
  outcome,
  label,
  isAnimated = false,
}: ConversationIllustrationProps) {
  // The extra 38 makes room for the icon, since the label starts at 42 and not at 11.
  const outcomeWidth = getWidth(outcome.label) + 38;
  const outcomeTop = messages.length * MESSAGE_PITCH + 10;
  // Centers messages and outcome as one block. With two messages outcomeTop is 84, so top is (220
  // - 84 - 40) / 2 = 48; the bubbles start at 48 and 85, and the outcome spans 132 to 172, which
  // leaves 48 below.
  const top = (HEIGHT - outcomeTop - OUTCOME_HEIGHT) / 2;
  // The outcome takes the index after the last message and so comes last: two messages start at
  // 0.6s and 2.4s, the outcome at 4.2s. The class goes on an outer group and the offset on an
  // inner one, because a CSS transform would replace a transform attribute on the same element.
  // The texts serve as keys, so they must differ within a conversation.
  const step = (index: number) => ({
    className: classNames(isAnimated && styles.step),
    style: { animationDelay: `${0.6 + index * 1.8}s` },
  });
  return (
    <Illustration tone={tone} label={label}>
      {messages.map((text, index) => (
        <g key={text} {...step(index)}>
          <g transform={`translate(0 ${top + index * MESSAGE_PITCH})`}>
            <Message text={text} index={index} />
          </g>
        </g>
      ))}
      <g {...step(messages.length)}>
        <Panel
          x={(WIDTH - outcomeWidth) / 2}
          y={top + outcomeTop}
          width={outcomeWidth}
          height={OUTCOME_HEIGHT}
          tone="green"
        >
          <IconTile x={9} y={8} size={24} icon={outcome.icon} />
          <Words x={42} y={15}>
            {outcome.label}
          </Words>
        </Panel>
      </g>
    </Illustration>
  );
}
