/*
 * Draws a ranked list in a panel, with two message bubbles after it so that they lie over the
 * panel's left edge.
 */
import { Illustration } from "./Illustration";
import { Bubble, Chip, Lines, Panel } from "./shapes";

/**
 * Rows are 38 units apart and their bars shrink by 28: 96, 68, then 40. Each topic is also a React
 * key, so it must be unique.
 */
const TOPICS = ["Delivery", "Returns", "Payments"];

/** Chat messages that become a ranking of topics. */
export function ChatTopicsIllustration({ label }: { label?: string }) {
  return (
    <Illustration height={190} label={label}>
      <Panel x={120} y={28} width={196} height={134}>
        {TOPICS.map((topic, index) => (
          <g key={topic}>
            <Chip x={16} y={20 + index * 38} width={56}>
              {topic}
            </Chip>
            <Lines x={82} y={26 + index * 38} widths={[96 - index * 28]} />
          </g>
        ))}
      </Panel>
      <Bubble own x={36} y={52} widths={[52, 34]} />
      <Bubble own x={50} y={102} widths={[40]} tone="green" />
    </Illustration>
  );
}
