/*
 * Draws a ring of icons around the agent's icon and marks the ring as merged once useMergeProgress
 * says so for the element in the ref. The component only sets classes and an angle for each badge;
 * the stylesheet does the placing and moving. On mobile the static class is set and the hook is
 * told not to run. The whole visual is decoration and hidden from screen readers.
 */
import { type CSSProperties, useRef } from "react";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { AiAgentFilled } from "@/icons/lib/AiAgentFilled";
import { Book } from "@/icons/lib/Book";
import { Chats } from "@/icons/lib/Chats";
import { Discount } from "@/icons/lib/Discount";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { Sparkles } from "@/icons/lib/Sparkles";
import { Tickets } from "@/icons/lib/Tickets";
import styles from "./MergeVisual.module.css";
import { useMergeProgress } from "./use-merge-progress";
import { useWalkthroughMobile } from "./WalkthroughSection";

/**
 * The angles divide the circle by this list's length: six badges stand 60 degrees apart, so the
 * cart, at index 4, gets 240deg. Adding one respaces them all.
 */
const BADGES = [
  { key: "chats", icon: Chats },
  { key: "knowledge", icon: Book },
  { key: "skills", icon: Sparkles },
  { key: "tickets", icon: Tickets },
  { key: "cart", icon: ShoppingCart },
  { key: "discounts", icon: Discount },
];

/** What an agent is made of, which comes together as the page is scrolled to its end. */
export function MergeVisual() {
  const isMobile = useWalkthroughMobile();
  const ref = useRef<HTMLDivElement>(null);
  // The hook is called on mobile too, with false as its second argument, since hooks can't be
  // skipped between renders.
  const isMerged = useMergeProgress(ref, !isMobile);
  return (
    <div
      ref={ref}
      aria-hidden
      className={classNames(styles.visual, isMobile && styles["visual--static"], isMerged && styles["visual--merged"])}
    >
      <span className={styles.ripple} />
      {BADGES.map(({ key, icon }, index) => (
        <span
          key={key}
          className={styles.badge}
          style={{ "--angle": `${(index * 360) / BADGES.length}deg` } as CSSProperties}
        >
          <Icon source={icon} />
        </span>
      ))}
      <span className={styles.center}>
        <Icon source={AiAgentFilled} size="xlarge" />
      </span>
    </div>
  );
}
