/*
 * Picks a small picture for a step of the writing guide by the step's id. Three steps share a
 * frame that looks like a prompt field and differ in its contents, the slash menu has a scene of
 * its own, and the apps step has none. The wording inside follows the kind of skill, to match the
 * example in the guide.
 */
import type { ReactNode } from "react";
import { Illustration } from "@/design-system/illustration/Illustration";
import { Chip, Lines, Panel, Words } from "@/design-system/illustration/shapes";
import type { GuideStepId } from "./guide-steps";
import { SlashMenuScene } from "./SlashMenuScene";

/**
 * The panel in the frame is 240 by 40 at 20, 16, which leaves equal margins: 20 + 240 + 20 = 280.
 */
const WIDTH = 280;
/**
 * Likewise 16 + 40 + 16 = 72. A change here needs the panel changed too, or it is no longer
 * centred.
 */
const HEIGHT = 72;

/** A prompt of which one part has just been written. */
function Prompt({ children }: { children: ReactNode }) {
  return (
    <Illustration tone="purple" width={WIDTH} height={HEIGHT}>
      <Panel x={20} y={16} width={240} height={40}>
        {children}
      </Panel>
    </Illustration>
  );
}

/** Shows what a step of the writing guide adds. */
export function GuideIllustration({ id, isAiAgent }: { id: GuideStepId; isAiAgent: boolean }) {
  // Each GuideStepId has a case. A new id needs one as well, since there is no default picture.
  switch (id) {
    // An AI agent's skill starts from a described situation, shown as muted words; the other kind
    // starts from a trigger, shown as a chip.
    case "when":
      return (
        <Prompt>
          <Words x={12} y={15}>
            When
          </Words>
          {isAiAgent ? (
            <Words x={44} y={15} muted>
              a customer asks for a discount
            </Words>
          ) : (
            <Chip x={46} y={12} width={62} tone="blue">
              Chat ended
            </Chip>
          )}
        </Prompt>
      );
    // Grey lines stand for the text already written, so that the new part stands out.
    case "action":
      return (
        <Prompt>
          <Lines x={12} y={17} widths={[56]} />
          <Words x={78} y={15}>
            then
          </Words>
          <Chip x={106} y={12} width={72}>
            {isAiAgent ? "Send message" : "Create ticket"}
          </Chip>
        </Prompt>
      );
    // The lines are longer than in the step before, 100 instead of 56, as the prompt has grown.
    // The chip ends at 146 + 80 = 226, within the panel's 240.
    case "next-action":
      return (
        <Prompt>
          <Lines x={12} y={17} widths={[100]} />
          <Words x={122} y={15}>
            and
          </Words>
          <Chip x={146} y={12} width={80} tone="green">
            {isAiAgent ? "Add tag" : "Send to Slack"}
          </Chip>
        </Prompt>
      );
    case "slash-menu":
      return <SlashMenuScene />;
    // GuideStepView lists the app icons for this step instead.
    case "apps":
      return null;
  }
}
