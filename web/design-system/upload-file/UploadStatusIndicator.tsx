/*
 * Shows how an upload ended, as an icon with an optional short label. Success is a plain named
 * image. An error sits in a tooltip and can take the focus, and its message serves as both tooltip
 * and accessible name. A running upload has no state of this type, so the caller has to show that
 * itself.
 */
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { classNames } from "../class-names";
import { Icon } from "../icon/Icon";
import { Text } from "../text/Text";
import { Tooltip } from "../tooltip/Tooltip";
import styles from "./UploadFile.module.css";

export interface UploadState {
  status: "success" | "error";
  /**
   * Ignored on success.
   */
  errorMessage?: string;
}

interface UploadStatusIndicatorProps {
  state: UploadState;
  withLabel?: boolean;
}

export function UploadStatusIndicator({ state, withLabel = false }: UploadStatusIndicatorProps) {
  const iconSize = withLabel ? "small" : "medium";
  if (state.status === "success")
    return (
      <div
        role="img"
        aria-label="Uploaded"
        className={classNames(styles["upload-status-indicator"], styles["upload-status-indicator--success"])}
      >
        <Icon source={CheckCircle} size={iconSize} />
        {withLabel && <Text size="sm">Uploaded</Text>}
      </div>
    );
  // `||` rather than `??`, so an empty message gets the fallback as well.
  const message = state.errorMessage || "The file couldn't be uploaded. Try again.";
  return (
    <Tooltip
      kind="invert"
      placement="top"
      portal
      triggerRenderer={
        <div
          role="img"
          aria-label={message}
          // biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard too has to get at what went wrong.
          tabIndex={0}
          className={classNames(styles["upload-status-indicator"], styles["upload-status-indicator--error"])}
        >
          <Icon source={AlertCircle} size={iconSize} />
          {withLabel && <Text size="sm">Failed</Text>}
        </div>
      }
    >
      {message}
    </Tooltip>
  );
}
