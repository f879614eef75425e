/*
 * Draws the top of the browsing view from the menu's intent. An insertion gets a row of tabs with
 * an indicator that is measured from the selected tab, and a replacement gets a fixed title, since
 * a chip keeps its kind. The selected kind belongs to the parent, which hears of a click through
 * onKindChange; just the indicator's place is kept here.
 */
import { useLayoutEffect, useRef, useState } from "react";
import { Text } from "@/design-system/text/Text";
import { type CommandMenuIntent, getOfferedKinds } from "./command-items";
import styles from "./command-menu.module.css";
import { IconTile } from "./ItemRow";

/**
 * Derived from getOfferedKinds, so a kind added there makes the lookup in TAB_LABELS fail to
 * compile until it has a label.
 */
type Kind = ReturnType<typeof getOfferedKinds>[number];

interface BrowseHeaderProps {
  intent: CommandMenuIntent;
  kind: Kind;
  onKindChange: (kind: Kind) => void;
}

const TAB_LABELS = { trigger: "Triggers", task: "Actions" };

/** Chooses between triggers and actions, or says which of the two a chip can be exchanged for. */
export function BrowseHeader({ intent, kind, onKindChange }: BrowseHeaderProps) {
  const selectedTab = useRef<HTMLButtonElement>(null);
  // Has no width until the first measurement. The layout effect sets it before the browser paints,
  // so the empty state isn't seen.
  const [indicator, setIndicator] = useState({ left: 0, width: 0 });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another kind has another tab.
  useLayoutEffect(() => {
    // A replacement renders no tabs, so the ref is null and nothing is measured.
    if (selectedTab.current)
      setIndicator({ left: selectedTab.current.offsetLeft, width: selectedTab.current.offsetWidth });
  }, [kind]);

  if (intent.type === "replace") {
    return (
      <div className={styles.header}>
        {intent.icon && <IconTile icon={intent.icon} provider={intent.provider} />}
        <Text size="sm" semiBold>
          {kind === "trigger" ? "Change trigger" : "Change action"}
        </Text>
      </div>
    );
  }
  // The tabs stay out of the tab order because the focus remains in the text. The trigger tab is
  // shown but disabled once the text has a trigger, and a click on the selected tab does nothing.
  return (
    <div role="tablist" aria-label="What to add" className={styles.header}>
      {getOfferedKinds(intent).map((offered) => (
        <button
          key={offered}
          ref={offered === kind ? selectedTab : undefined}
          type="button"
          role="tab"
          tabIndex={-1}
          aria-selected={offered === kind}
          disabled={offered === "trigger" && intent.hasTrigger}
          className={styles.tab}
          onClick={() => offered !== kind && onKindChange(offered)}
        >
          {TAB_LABELS[offered]}
        </button>
      ))}
      <span aria-hidden className={styles.indicator} style={indicator} />
    </div>
  );
}
