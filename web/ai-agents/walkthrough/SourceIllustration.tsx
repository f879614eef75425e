/*
 * Draws a source panel joined by a line to an agent's panel with a reply. The layout is fixed:
 * both panels are centered at height 110 (40 + 140 / 2 and 62 + 96 / 2), where the connector
 * bridges the gap from 160 to 200.
 */
import { Illustration, type Tone } from "@/design-system/illustration/Illustration";
import { Bubble, Connector, IconTile, Lines, Panel, Words } from "@/design-system/illustration/shapes";
import type { IconComponent } from "@/icons/icon-component";
import { AiAgentFilled } from "@/icons/lib/AiAgentFilled";

interface SourceIllustrationProps {
  icon: IconComponent;
  /**
   * Drawn at 14 in a panel 136 wide whose size doesn't follow the text, so it has to be short.
   */
  title: string;
  tone: Tone;
}

/** What an AI agent has read becomes its reply. */
export const SourceIllustration = ({ icon, title, tone }: SourceIllustrationProps) => (
  <Illustration tone={tone}>
    <Panel x={24} y={40} width={136} height={140}>
      <IconTile x={14} y={14} icon={icon} />
      <Words x={14} y={54}>
        {title}
      </Words>
      <Lines x={14} y={74} widths={[104, 88, 96, 52]} />
    </Panel>
    <Connector d="M160 110 H200" />
    <Panel x={200} y={62} width={136} height={96}>
      <IconTile x={12} y={12} size={22} icon={AiAgentFilled} />
      <Bubble x={12} y={44} widths={[88, 60]} own />
    </Panel>
  </Illustration>
);
