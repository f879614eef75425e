/*
 * Composes a static scene in which a dotted line leads from an email card to a panel of tickets,
 * whose rows come from one table.
 */
import { EmailLetter } from "@/icons/lib/EmailLetter";
import { Illustration } from "./Illustration";
import { Chip, Connector, IconTile, Lines, Panel, Person, Words } from "./shapes";

/**
 * `y` is relative to the panel, in steps of 34. `status` is both the chip's text and the row's
 * key, so it must be unique.
 */
const TICKETS = [
  { y: 40, status: "Open", tone: "blue", widths: [66, 44] },
  { y: 74, status: "Pending", tone: "yellow", widths: [52, 70] },
  { y: 108, status: "Solved", tone: "green", widths: [72, 38] },
] as const;

/** An email that becomes a ticket. */
export function TicketsIllustration() {
  // The connector runs from 50, 66 to 114, 120: it starts 6 units below the email card and ends 4
  // before the tickets panel, so moving either means redrawing it.
  return (
    <Illustration tone="purple">
      <Connector d="M50 66v38q0 16 16 16h48" />
      <Panel x={118} y={52} width={210} height={144}>
        <Words x={14} y={15}>
          Tickets
        </Words>
        {TICKETS.map(({ y, status, tone, widths }) => (
          <g key={status}>
            <Person x={14} y={y} tone={tone} />
            <Lines x={44} y={y + 4} widths={widths} heading />
            <Chip x={150} y={y + 3} width={46} tone={tone}>
              {status}
            </Chip>
          </g>
        ))}
      </Panel>
      <Panel x={28} y={16} width={120} height={44}>
        <IconTile x={10} y={10} size={24} icon={EmailLetter} />
        <Lines x={42} y={15} widths={[46, 64]} heading />
      </Panel>
    </Illustration>
  );
}
