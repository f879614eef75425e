/*
 * Draws a small scene out of the design system's illustration shapes: a shop page first, then a
 * chat button and a conversation on top of it. The page lies outside any `Step` and so has no
 * delay, while the order of the rest is set by the `at` values 0.5, 1.2, 2.2 and 3.2.
 */
import type { ReactNode } from "react";
import { Illustration } from "@/design-system/illustration/Illustration";
import { Bubble, Chip, IconTile, Lines, Panel, Person, Words } from "@/design-system/illustration/shapes";
import { ChatDots } from "@/icons/lib/ChatDots";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import styles from "./InstallCodeReminderModal.module.css";

/**
 * Starts the CSS animation of its group `at` seconds late. The class is the same for each step, so
 * the delay has to be set inline: `at={1.2}` becomes `1.2s`.
 */
function Step({ at, children }: { at: number; children: ReactNode }) {
  return (
    <g className={styles.step} style={{ animationDelay: `${at}s` }}>
      {children}
    </g>
  );
}

/** The widget appears on a shop's page, and a visitor starts a chat. */
export const FirstChatIllustration = () => (
  <Illustration height={169}>
    <Panel x={28} y={18} width={214} height={133}>
      <Chip x={14} y={11} width={104} tone="gray">
        yourwebsite.com
      </Chip>
      <IconTile x={14} y={40} size={44} icon={ShoppingCart} tone="green" />
      <Lines x={70} y={44} widths={[64, 80, 48]} heading />
      <Lines x={14} y={98} widths={[128, 104]} />
    </Panel>
    <Step at={0.5}>
      <IconTile x={306} y={126} size={30} icon={ChatDots} />
    </Step>
    <Step at={1.2}>
      <Panel x={192} y={20} width={132} height={98}>
        <Person x={10} y={9} tone="purple" />
        <Words x={39} y={15}>
          Hi there!
        </Words>
      </Panel>
    </Step>
    <Step at={2.2}>
      <Bubble x={202} y={58} widths={[66]} />
    </Step>
    <Step at={3.2}>
      <Bubble x={244} y={88} widths={[50]} own />
    </Step>
  </Illustration>
);
