/*
 * Shows a link with a copy button, and nothing while there is no link. The link is the given one
 * or is put together from the configured chat address and the licence id, once the licence query
 * has data. A failed copy is logged and shown as a toast.
 */
import { type MouseEvent, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { showToast } from "@/design-system/toast/toasts";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { getConfig } from "@/foundation/config/config.instance";
import { useCopyToClipboard } from "@/foundation/files/clipboard";
import { logError } from "@/foundation/observability/log-error";
import { Check } from "@/icons/lib/Check";
import { ContentCopy } from "@/icons/lib/ContentCopy";
import { licenseInfoQuery } from "@/services/agent-chat/license-info.get";
import { CutText } from "../customer-card/CardRow";
import styles from "./CopyLinkInput.module.css";

const FAILURE = "Failed to copy link to clipboard";

/** A link with a button that copies it; by default the link to the organization's chat page. */
export function CopyLinkInput({ link: given }: { link?: string }) {
  const licenseId = licenseInfoQuery.useQuery().data?.license_id;
  const link = given ?? (licenseId ? `${getConfig().misc.directChatBaseUrl}${licenseId}` : "");
  const { isCopied, copyText } = useCopyToClipboard({ copiedDuration: 3000 });
  // Never reset, so the text stays "Copied" after the first success, while the icon follows the
  // hook's `isCopied`.
  const [wasCopied, setWasCopied] = useState(false);
  // Has to come after the hooks, since the link can turn up in a later render.
  if (!link) return null;

  // Takes the button out of the event at once, because `currentTarget` is cleared by the time the
  // `await` has finished.
  async function copy({ currentTarget: button }: MouseEvent<HTMLElement>) {
    try {
      await copyText(link);
      setWasCopied(true);
    } catch (error) {
      logError(FAILURE, error, { extra: { link } });
      showToast({ kind: "error", content: FAILURE });
    }
    button.blur();
  }

  return (
    <div className={styles.field}>
      <CutText text={link} />
      <Button
        kind="secondary"
        size="xs"
        icon={isCopied ? Check : ContentCopy}
        iconProps={isCopied ? { color: DesignToken.ContentBasicPositive } : undefined}
        aria-label={wasCopied ? "Copied" : "Copy link"}
        onClick={copy}
      >
        {wasCopied ? "Copied" : "Copy"}
      </Button>
    </div>
  );
}
