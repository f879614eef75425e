/*
 * Draws uploads as a panel with one header for the whole batch and a row for each file. Header and
 * rows take the same status props and hand them on to `StatusIcon`, and a failure is recognised
 * only by the presence of `errorMessage`. Progress, retry and removal belong to the caller; the
 * panel itself remembers just whether its list is open.
 */
import { type ReactNode, useId, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { useScrollFade } from "@/design-system/measurement/use-scroll-fade";
import { Collapsible } from "@/design-system/motion/Collapsible";
import { ProgressCircle } from "@/design-system/progress-circle/ProgressCircle";
import { Text } from "@/design-system/text/Text";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ChevronUp } from "@/icons/lib/ChevronUp";
import { Close } from "@/icons/lib/Close";
import { Refresh } from "@/icons/lib/Refresh";
import styles from "./Documents.module.css";

interface UploadStatusProps {
  /**
   * Also becomes part of the labels for screen readers, such as `Remove menu.pdf`, which tell the
   * buttons of different rows apart.
   */
  title: string;
  /** From 0 to 100. */
  progress: number;
  /** Its presence marks the upload as failed. */
  errorMessage?: string;
}

/**
 * An error takes precedence over progress: the circle gives way to the alert icon whatever number
 * it had reached.
 */
function StatusIcon({ title, progress, errorMessage }: UploadStatusProps) {
  return (
    <div className={styles.status}>
      {errorMessage ? (
        <Icon source={AlertCircle} className={styles.error} />
      ) : (
        <ProgressCircle size="small" progressValue={progress} aria-label={`Uploading ${title}`} />
      )}
    </div>
  );
}

/** The state of several uploads, above a collapsible list of their `UploadRow`s. */
export function UploadPanel({ children, ...status }: UploadStatusProps & { children: ReactNode }) {
  // Starts open, so the retry and remove buttons of the rows are in view as soon as a file is
  // added.
  const [isExpanded, setIsExpanded] = useState(true);
  // The ref and the scroll handler must go on the same element, the one that scrolls. Its data
  // attributes pass the two fade flags on to the styles.
  const { ref, isTopFade, isBottomFade, onScroll } = useScrollFade();
  // Unique for each panel, so `aria-controls` points at the right list even with several panels on
  // a page.
  const listId = useId();
  return (
    <div className={classNames(styles.panel, status.errorMessage && styles["panel--error"])}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: the button's click bubbles to it. */}
      <div className={classNames(styles.row, styles.panel__header)} onClick={() => setIsExpanded(!isExpanded)}>
        <StatusIcon {...status} />
        <Text bold className={styles.texts}>
          {status.errorMessage ?? status.title}
        </Text>
        <Button
          kind="plain"
          size="sm"
          icon={isExpanded ? ChevronUp : ChevronDown}
          aria-label="Collapse button"
          aria-expanded={isExpanded}
          aria-controls={listId}
        />
      </div>
      <Collapsible id={listId} isOpen={isExpanded}>
        <div
          ref={ref}
          data-top-fade={isTopFade}
          data-bottom-fade={isBottomFade}
          className={styles.panel__list}
          onScroll={onScroll}
        >
          {children}
        </div>
      </Collapsible>
    </div>
  );
}

/**
 * Retry appears only with an error message, while Remove is there during the upload as well. The
 * row changes nothing itself and leaves both actions to the callbacks.
 */
export function UploadRow({
  onRetry,
  onClose,
  ...status
}: UploadStatusProps & Record<"onRetry" | "onClose", () => void>) {
  const { title, errorMessage } = status;
  return (
    <div className={styles.row}>
      <StatusIcon {...status} />
      <div className={styles.texts}>
        <Text>{title}</Text>
        {errorMessage && (
          <div role="alert">
            <Text size="sm" className={styles.error}>
              {errorMessage}
            </Text>
          </div>
        )}
      </div>
      {errorMessage && <Button kind="plain" size="sm" icon={Refresh} aria-label={`Retry ${title}`} onClick={onRetry} />}
      <Button kind="plain" size="sm" icon={Close} aria-label={`Remove ${title}`} onClick={onClose} />
    </div>
  );
}
