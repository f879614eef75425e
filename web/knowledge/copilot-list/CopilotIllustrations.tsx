/*
 * Draws three pictures from shared shapes, placed by hand in coordinates on one common canvas
 * size. Nothing is measured, so moving a shape means moving what touches it. In the sources
 * picture the small tiles end at x = 48 + 30 = 78 and the lines start at 80. The lines meet at
 * (120, 70), just left of the large tile that starts at 130 and has its middle at y = 48 + 23 =
 * 71.
 */
import { Illustration } from "@/design-system/illustration/Illustration";
import { Bubble, Chip, Connector, IconTile, Lines, Panel, Words } from "@/design-system/illustration/shapes";
import { FiletypePdf } from "@/icons/lib/FiletypePdf";
import { Search } from "@/icons/lib/Search";
import { Sparkles } from "@/icons/lib/Sparkles";
import { TextFields } from "@/icons/lib/TextFields";
import { World } from "@/icons/lib/World";

/**
 * The const assertion keeps the tone as the literal "purple" instead of a plain string, so it
 * still fits a narrower prop type when spread.
 */
const SIZE = { width: 240, height: 140, tone: "purple" } as const;

/** A question to the Copilot, answered from a source. */
export const AnswersIllustration = () => (
  <Illustration {...SIZE}>
    <Panel x={30} y={16} width={180} height={108}>
      <Bubble x={82} y={12} widths={[66]} own />
      <IconTile x={12} y={44} size={20} icon={Search} />
      <Lines x={40} y={46} widths={[120, 104, 60]} />
      <Chip x={40} y={80} width={54}>
        1 source
      </Chip>
    </Panel>
  </Illustration>
);

/** A reply that the Copilot suggests in the message box. */
export const SuggestionsIllustration = () => (
  <Illustration {...SIZE}>
    <Bubble x={24} y={16} widths={[104, 70]} />
    <Panel x={50} y={62} width={166} height={62}>
      <IconTile x={10} y={10} size={18} icon={Sparkles} />
      <Words x={36} y={14} size={9}>
        Suggested reply
      </Words>
      <Lines x={12} y={38} widths={[138, 96]} />
    </Panel>
  </Illustration>
);

/** Sources that the Copilot learns from. */
export const SourcesIllustration = () => (
  <Illustration {...SIZE}>
    <Connector d="M80 34H120V70" />
    <Connector d="M80 70H120" />
    <Connector d="M80 106H120V70" />
    <IconTile x={48} y={18} size={30} icon={World} tone="blue" />
    <IconTile x={48} y={55} size={30} icon={FiletypePdf} tone="yellow" />
    <IconTile x={48} y={92} size={30} icon={TextFields} tone="green" />
    <IconTile x={130} y={48} size={46} icon={Sparkles} />
  </Illustration>
);
