import { type ReactNode, type Ref, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { SegmentedControl } from "@/design-system/segmented-control/SegmentedControl";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { ChatPreviewSkeleton } from "../test-chat/ChatPreviewSkeleton";
import styles from "./ChatPreviewGrid.module.css";

interface ChatPreviewGridProps {
  /** Names the settings in the switch between the columns that a narrow window shows. */
  mobileSectionLabel: string;
  preview?: ReactNode;
  /** Receives the settings column, which scrolls by itself. */
  settingsScrollRef?: Ref<HTMLDivElement>;
  /** The settings take the column's whole width. */
  fullWidth?: boolean;
  /** The settings. */
  children: ReactNode;
}

/** An AI agent's settings beside its chat preview. A narrow window shows one at a time; the other stays mounted. */
export function ChatPreviewGrid({
  mobileSectionLabel,
  preview = <ChatPreviewSkeleton />,
  settingsScrollRef,
  fullWidth = false,
  children,
}: ChatPreviewGridProps) {
  const [view, setView] = useState("settings");
  const hasStableGutter = useEnvironmentFlag(EnvironmentFlag.AiAgentsSalesSection);
  return (
    <div className={styles["chat-preview-grid"]}>
      <div className={styles["chat-preview-grid__mobile-toggle"]}>
        <SegmentedControl
          fullWidth
          aria-label="View"
          buttons={[
            { id: "settings", label: mobileSectionLabel },
            { id: "preview", label: "Preview" },
          ]}
          currentId={view}
          onButtonClick={setView}
        />
      </div>
      <div className={styles["chat-preview-grid__content"]}>
        <div
          ref={settingsScrollRef}
          className={classNames(
            styles["chat-preview-grid__settings"],
            hasStableGutter && styles["chat-preview-grid__settings--stable-gutter"],
            view === "preview" && styles["chat-preview-grid__settings--hidden"],
          )}
        >
          <div
            className={classNames(
              styles["chat-preview-grid__settings-wrapper"],
              fullWidth && styles["chat-preview-grid__settings-wrapper--full-width"],
            )}
          >
            {children}
          </div>
        </div>
        <div
          className={classNames(
            styles["chat-preview-grid__preview"],
            view === "settings" && styles["chat-preview-grid__preview--hidden"],
          )}
        >
          <div className={styles["chat-preview-grid__preview-wrapper"]}>{preview}</div>
        </div>
      </div>
    </div>
  );
}
