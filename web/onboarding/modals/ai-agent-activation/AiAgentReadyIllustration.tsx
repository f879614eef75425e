/*
 * Draws a short chat as an illustration: a question on the left, the reply on the right and a
 * green panel with the outcome below. Panel widths are worked out from the number of letters, not
 * measured, so the layout needs no text metrics.
 */
import { Illustration, type Tone } from "@/design-system/illustration/Illustration";
import { IconTile, Panel, Person, Words } from "@/design-system/illustration/shapes";
import type { IconComponent } from "@/icons/icon-component";
import { AiAgentFilled } from "@/icons/lib/AiAgentFilled";

const WIDTH = 360;
const HEIGHT = 142;
const LETTER_WIDTH = 5.5;

/**
 * Texts must stay short, as nothing wraps or shrinks here: a question or reply of more than 51
 * letters runs past the edge of the drawing.
 */
export interface ReadyScene {
  tone: Tone;
  question: string;
  reply: string;
  outcome: { icon: IconComponent; label: string };
}

/**
 * The 22 is the inset of 11 on both sides. "New lead" has 8 letters: 8 * 5.5 + 22 = 66.
 */
const getWidth = (text: string) => text.length * LETTER_WIDTH + 22;

/** A customer's question, the AI agent's reply, and what comes of it. */
export function AiAgentReadyIllustration({ tone, question, reply, outcome }: ReadyScene) {
  // Needed ahead of the panel, which is placed from its right edge: a reply of 30 letters is 187
  // wide and starts at 360 - 54 - 187 = 119.
  const replyWidth = getWidth(reply);
  return (
    <Illustration tone={tone} width={WIDTH} height={HEIGHT}>
      <Person x={24} y={19} tone="gray" />
      <Panel x={54} y={16} width={getWidth(question)} height={28}>
        <Words x={11} y={9}>
          {question}
        </Words>
      </Panel>
      <Panel x={WIDTH - 54 - replyWidth} y={54} width={replyWidth} height={28}>
        <Words x={11} y={9}>
          {reply}
        </Words>
      </Panel>
      <IconTile x={WIDTH - 46} y={57} size={22} icon={AiAgentFilled} />
      <Panel x={54} y={92} width={getWidth(outcome.label) + 30} height={36} tone="green">
        <IconTile x={8} y={7} size={22} icon={outcome.icon} />
        <Words x={38} y={13}>
          {outcome.label}
        </Words>
      </Panel>
    </Illustration>
  );
}
