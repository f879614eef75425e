import { guardShortcutHandler, modifierKeyLabel } from "@/foundation/keyboard/guard-shortcut-handler";
import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useShortcut } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { KeyboardShortcut } from "../keyboard-shortcut/KeyboardShortcut";
import styles from "./DetailsPanel.module.css";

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

interface OpenOptions {
  detailsTabName: string;
  onExpand: (isExpanded: boolean) => void;
  onTabSelect: (key: string) => void;
}

export function useOpenDetailsShortcut({ detailsTabName, onExpand, onTabSelect }: OpenOptions) {
  useShortcut(ShortcutName.OpenDetails, () => {
    onExpand(true);
    onTabSelect(detailsTabName);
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
