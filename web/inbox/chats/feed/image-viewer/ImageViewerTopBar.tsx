/*
 * Draws the bar above a viewed image: its author, file name and size, the zoom controls, and a
 * menu to copy the link or open the original. It keeps no zoom state: the buttons call the
 * functions passed in, and the new zoom and its limits come back as props. Its own state is only
 * whether the last copy succeeded.
 */
import { useState } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { Text } from "@/design-system/text/Text";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { copyToClipboard } from "@/foundation/files/clipboard";
import { fileSizeLabel } from "@/foundation/files/file-name";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { Add } from "@/icons/lib/Add";
import { Close } from "@/icons/lib/Close";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { Remove } from "@/icons/lib/Remove";
import type { ViewedImage } from "./ImageViewer";
import styles from "./ImageViewer.module.css";

interface ImageViewerTopBarProps {
  image: ViewedImage;
  onClose: () => void;
  /**
   * A factor, shown as a rounded percentage: 1.5 reads 150%.
   */
  zoom: number;
  /**
   * False at the greatest zoom, which disables the button.
   */
  canZoomIn: boolean;
  /**
   * False while the image is fitted, at a zoom of 1.
   */
  canZoomOut: boolean;
  zoomIn: () => void;
  zoomOut: () => void;
}

export function ImageViewerTopBar({
  image,
  onClose,
  zoom,
  canZoomIn,
  canZoomOut,
  zoomIn,
  zoomOut,
}: ImageViewerTopBarProps) {
  // The name and size are optional, and the missing one is filtered out, so no empty brackets
  // appear. The size is compared with undefined so that 0 bytes is still shown.
  const { url, fileName, size, authorName, authorAvatar } = image;
  // Isn't reset by a timer: the entry reads "Copied" until a later copy fails or the bar unmounts.
  const [isCopied, setIsCopied] = useState(false);
  return (
    <div className={classNames(styles.bar, desktopBridge().isEnabled() && styles["bar--desktop"])}>
      {authorAvatar && <Avatar size="sm" {...authorAvatar} />}
      <div className={styles.texts}>
        <Text size="xs" semiBold>
          {authorName}
        </Text>
        <Text size="xs" className={styles.file}>
          {[fileName, size !== undefined && `(${fileSizeLabel(size)})`].filter(Boolean).join(" ")}
        </Text>
      </div>
      <Button kind="plain" size="sm" icon={Remove} aria-label="Zoom out" disabled={!canZoomOut} onClick={zoomOut} />
      <Text size="xs" className={styles.zoom} aria-live="polite">
        {Math.round(zoom * 100)}%
      </Text>
      <Button kind="plain" size="sm" icon={Add} aria-label="Zoom in" disabled={!canZoomIn} onClick={zoomIn} />
      <span className={styles.separator} />
      <ActionMenu
        aria-label="Image actions"
        placement="bottom-end"
        triggerRenderer={<Button kind="plain" size="sm" icon={MoreHoriz} aria-label="Image actions" />}
        options={[
          {
            key: "copy-link",
            element: isCopied ? "Copied" : "Copy link",
            // The label changes only after the copy has finished, and only if it succeeded.
            onClick: async () => setIsCopied(await copyToClipboard(url)),
          },
          {
            key: "open-original",
            element: "Open original",
            onClick: () => openExternalUrl(url),
          },
        ]}
      />
      <span className={styles.separator} />
      <Button kind="plain" size="sm" icon={Close} aria-label="Close" onClick={onClose} />
    </div>
  );
}
