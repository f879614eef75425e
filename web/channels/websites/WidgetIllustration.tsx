/*
 * Composes a static picture from the design system's illustration shapes: a wide page panel, a
 * smaller chat panel and an icon tile at the bottom right. It keeps no state, and its one input,
 * the optional label, goes straight to the frame.
 */
import { Illustration } from "@/design-system/illustration/Illustration";
import { Bubble, Chip, IconTile, Lines, Panel, Person, Words } from "@/design-system/illustration/shapes";
import { ChatDots } from "@/icons/lib/ChatDots";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";

/** A shop's page with the widget open in its corner. */
export function WidgetIllustration({ label }: { label?: string }) {
  // The page spans x 28 to 260 and the chat panel starts at x 200, so the two overlap by 60 units.
  return (
    <Illustration label={label}>
      <Panel x={28} y={26} width={232} height={160}>
        <Chip x={14} y={12} width={104} tone="gray">
          yourwebsite.com
        </Chip>
        <IconTile x={14} y={46} size={52} icon={ShoppingCart} tone="green" />
        <Lines x={78} y={52} widths={[64, 80, 48]} heading />
        <Lines x={14} y={116} widths={[140, 124, 88]} />
      </Panel>
      <Panel x={200} y={48} width={132} height={118}>
        <Person x={10} y={10} tone="purple" />
        <Words x={39} y={16}>
          Hi there!
        </Words>
        <Bubble x={10} y={42} widths={[66, 42]} />
        <Bubble x={48} y={84} widths={[54]} own />
      </Panel>
      <IconTile x={300} y={174} size={32} icon={ChatDots} />
    </Illustration>
  );
}
