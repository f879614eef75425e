import { useRef } from "react";
import { guardShortcutHandler, isTypingTarget, modifierKeyLabel } from "@/foundation/keyboard/guard-shortcut-handler";
import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useShortcut } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { isFocusFree, takesFocus } from "../focus/focus-return";
import { isClicked } from "../focus/go-on-to-field";
import { KeyboardShortcut } from "../keyboard-shortcut/KeyboardShortcut";
import styles from "./DetailsPanel.module.css";

const DETAILS = "[data-details-panel]";

interface ToggleOptions {
  isExpanded: boolean;
  onExpand: () => void;
  onCollapse: () => void;
  enabled?: boolean;
}

export function useDetailsPanelToggleShortcut({ isExpanded, onExpand, onCollapse, enabled = true }: ToggleOptions) {
  const toggle = guardShortcutHandler(isExpanded ? onCollapse : onExpand);
  // The guard prevents the default action only when it toggles, so that "]" can still be typed.
  useShortcut(ShortcutName.ToggleDetailsPanel, toggle, enabled, false);
  useShortcut(ShortcutName.ToggleDetailsPanelWithModifier, toggle, enabled, false);
}

/** For a key that opens the details. The tab may only show once they are open. */
export function focusDetailsTab(): void {
  requestAnimationFrame(() => takesFocus(document.querySelector(`${DETAILS} [aria-pressed=true]`)));
}

interface OpenOptions {
  detailsTabName: string;
  onExpand: (isExpanded: boolean) => void;
  onTabSelect: (key: string) => void;
}

/**
 * Opens the details. From a list, which may have thousands of rows before them, the keyboard goes there too, and back at
 * the next press. Whoever is typing goes on typing.
 */
export function useOpenDetailsShortcut({ detailsTabName, onExpand, onTabSelect }: OpenOptions) {
  const openedFrom = useRef<Element>(null);
  useShortcut(ShortcutName.OpenDetails, () => {
    onExpand(true);
    onTabSelect(detailsTabName);
    const focused = document.activeElement;
    if (focused?.closest(DETAILS)) {
      const isBack = !isTypingTarget(focused) && takesFocus(openedFrom.current);
      // The Copilot takes the focus along as it goes. What follows a click there is for the message.
      if (!isBack && !isClicked()) requestAnimationFrame(() => isFocusFree() && focusDetailsTab());
    } else if (!isTypingTarget(focused)) {
      openedFrom.current = isFocusFree() ? null : focused;
      focusDetailsTab();
    }
  });
}

export function ShortcutTooltip({ label, keys }: { label: string; keys: string[] }) {
  return (
    <span className={styles.hint}>
      {label}
      <KeyboardShortcut shortcut={keys} />
    </span>
  );
}

export const DetailsTooltip = () => <ShortcutTooltip label="Details" keys={[modifierKeyLabel(true), "."]} />;
