/*
 * Composes a static scene from the shared shapes: a conversation, and a small result card over its
 * lower right corner. SVG paints in document order, so the card must come second: it starts at
 * 196, 162, inside the first panel, which reaches 266, 196.
 */
import { Check } from "@/icons/lib/Check";
import { Illustration } from "./Illustration";
import { Bubble, IconTile, Lines, Panel, Person, Words } from "./shapes";

/** A customer's question, answered. */
export function ChatIllustration() {
  return (
    <Illustration>
      <Panel x={62} y={24} width={204} height={172}>
        <Person x={14} y={14} size={26} tone="purple" />
        <Lines x={48} y={20} widths={[58, 36]} heading />
        <Bubble x={14} y={52} widths={[104, 64]} />
        <Bubble x={74} y={93} widths={[96, 72]} own />
        <Bubble x={14} y={134} widths={[52]} />
      </Panel>
      <Panel x={196} y={162} width={116} height={42}>
        <IconTile x={9} y={9} size={24} icon={Check} tone="green" />
        <Words x={41} y={10}>
          Solved
        </Words>
        <Words x={41} y={23} size={8} muted>
          in 2 minutes
        </Words>
      </Panel>
    </Illustration>
  );
}
