/*
 * Draws two fixed pictures from the design system's shapes: a chat whose message waits beside a
 * "Reply later" card, and a message form beside a "New ticket" card. Neither component takes props
 * or holds state. Both use the same height and panel positions, so they match when shown side by
 * side, and a change of size in one belongs in the other too.
 */
import { Illustration } from "@/design-system/illustration/Illustration";
import { Bubble, Chip, IconTile, Lines, Panel, Person, Words } from "@/design-system/illustration/shapes";
import { Tickets } from "@/icons/lib/Tickets";
import { Time } from "@/icons/lib/Time";

/** A message that waits in the chat for its reply. */
export function ChatPreview() {
  // The small panel starts at x 196, y 112, while the large one reaches x 260 (70 + 190) and y 150
  // (20 + 130), so they overlap by 64 by 38.
  return (
    <Illustration height={170}>
      <Panel x={70} y={20} width={190} height={130}>
        <Person x={14} y={12} size={24} tone="purple" />
        <Lines x={46} y={17} widths={[58, 36]} heading />
        <Bubble x={66} y={46} widths={[90, 60]} own />
        <Bubble x={14} y={90} widths={[72]} />
      </Panel>
      <Panel x={196} y={112} width={112} height={42}>
        <IconTile x={9} y={9} size={24} icon={Time} />
        <Words x={41} y={16}>
          Reply later
        </Words>
      </Panel>
    </Illustration>
  );
}

/** A form that becomes a ticket. */
export function TicketPreview() {
  return (
    <Illustration height={170} tone="purple">
      <Panel x={70} y={20} width={190} height={130}>
        <Words x={14} y={14}>
          Leave a message
        </Words>
        <Bubble x={14} y={34} widths={[142]} />
        <Bubble x={14} y={64} widths={[142, 84]} />
        <Chip x={14} y={105} width={44}>
          Send
        </Chip>
      </Panel>
      <Panel x={196} y={112} width={112} height={42}>
        <IconTile x={9} y={9} size={24} icon={Tickets} />
        <Words x={41} y={16}>
          New ticket
        </Words>
      </Panel>
    </Illustration>
  );
}
