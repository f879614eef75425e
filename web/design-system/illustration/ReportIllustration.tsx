/*
 * Composes a static scene in green: a panel with a total and a bar chart, and a smaller card over
 * its top right corner.
 */
import { ThumbUp } from "@/icons/lib/ThumbUp";
import { Illustration } from "./Illustration";
import { Bars, Chip, IconTile, Panel, Words } from "./shapes";

/** A good week in figures. */
export function ReportIllustration() {
  // Bar heights are fractions of 80 units, so 0.35 is 28 high. The 1 is the highest value, which
  // gives the sixth bar the solid fill.
  return (
    <Illustration tone="green">
      <Panel x={48} y={36} width={216} height={160}>
        <Words x={16} y={16} size={8} muted>
          Total chats
        </Words>
        <Words x={16} y={29} size={18}>
          1,284
        </Words>
        <Chip x={74} y={30} width={36}>
          +12%
        </Chip>
        <Bars x={16} y={64} width={184} height={80} values={[0.35, 0.55, 0.45, 0.7, 0.6, 1, 0.8]} />
      </Panel>
      <Panel x={212} y={20} width={108} height={44}>
        <IconTile x={10} y={10} size={24} icon={ThumbUp} tone="blue" />
        <Words x={42} y={11}>
          96%
        </Words>
        <Words x={42} y={24} size={8} muted>
          satisfaction
        </Words>
      </Panel>
    </Illustration>
  );
}
