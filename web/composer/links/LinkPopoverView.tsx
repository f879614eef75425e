/*
 * Shows a link's label and address, and leaves unlinking and editing to the caller's callbacks. It
 * keeps no state of its own.
 */
import { Button } from "@/design-system/button/Button";
import { Link } from "@/design-system/link/Link";
import { sanitizeLinkUrl } from "@/design-system/rich-text/link-url";
import { Text } from "@/design-system/text/Text";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import styles from "./LinkPopover.module.css";
import type { LinkValue } from "./LinkPopoverForm";

interface LinkPopoverViewProps extends LinkValue {
  onEdit: () => void;
  onUnlink: () => void;
}

/**
 * The address is displayed exactly as stored, while the `href` goes through `sanitizeLinkUrl`, so
 * the visible text and the target can differ. The link opens in a new tab, and its `rel` keeps
 * that page from getting a handle on this window or a referrer.
 */
export function LinkPopoverView({ url, label, onEdit, onUnlink }: LinkPopoverViewProps) {
  return (
    <div className={styles.panel}>
      <div>
        <Text as="div" semiBold textWrap="nowrap" className={styles.label}>
          {label}
        </Text>
        <OverflowTooltipText text={url} tooltip={{ placement: "top" }}>
          <Link href={sanitizeLinkUrl(url)} target="_blank" rel="noopener noreferrer">
            {url}
          </Link>
        </OverflowTooltipText>
      </div>
      <div className={styles.buttons}>
        <Button kind="secondary" size="sm" onClick={onUnlink}>
          Unlink
        </Button>
        <Button kind="primary" size="sm" onClick={onEdit}>
          Edit
        </Button>
      </div>
    </div>
  );
}
