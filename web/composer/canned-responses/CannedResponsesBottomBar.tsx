/*
 * Draws the bar below the picker's content, with an optional add button and an optional popover of
 * settings.
 */
import type { ReactNode } from "react";
import { Button } from "@/design-system/button/Button";
import { Popover } from "@/design-system/popover/Popover";
import { Settings } from "@/icons/lib/Settings";
import styles from "./CannedResponsesPicker.module.css";

export interface CannedResponsesBottomBarProps {
  addButton?: ReactNode;
  settingsItems?: ReactNode;
}

export function CannedResponsesBottomBar({ addButton, settingsItems }: CannedResponsesBottomBarProps) {
  // With neither part there is no bar at all, instead of an empty strip.
  if (!addButton && !settingsItems) return null;
  // The first `div` is rendered even without an add button, so the settings button is always the
  // bar's second child.
  return (
    <div className={styles.bar}>
      <div>{addButton}</div>
      {settingsItems && (
        <Popover
          placement="right-end"
          flipOptions={{ fallbackPlacements: ["top-end"] }}
          offsetSize={6}
          disableInitialFocus
          ariaLabel="Canned response settings"
          triggerRenderer={<Button kind="plain" size="sm" icon={Settings} aria-label="Settings icon" />}
        >
          <div className={styles.settings}>{settingsItems}</div>
        </Popover>
      )}
    </div>
  );
}
