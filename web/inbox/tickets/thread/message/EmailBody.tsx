import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import styles from "./EmailBody.module.css";
import type { PreparedEmail } from "./email-html";

/** Whether the e-mail says itself from which side it is read. */
const isDirected = (html: string) => /\sdir=|direction:/i.test(html);

interface EmailBodyProps {
  email: PreparedEmail;
  /** Puts the e-mail on a white sheet, for which its colours were chosen. */
  isOnPaper: boolean;
}

export function EmailBody({ email: { html, quotedHtml }, isOnPaper }: EmailBodyProps) {
  const [isQuoteShown, setIsQuoteShown] = useState(false);
  const renderHtml = (__html: string) => (
    <div
      className={classNames(
        styles.email,
        isOnPaper && styles["email--on-paper"],
        !isDirected(__html) && styles["email--undirected"],
      )}
      data-testid="email-body"
      // biome-ignore lint/security/noDangerouslySetInnerHtml: sanitized by `prepareEmailHtml`, and contained by its box.
      dangerouslySetInnerHTML={{ __html }}
    />
  );
  const quoteLabel = isQuoteShown ? "Hide quoted text" : "Show quoted text";
  return (
    <>
      {renderHtml(html)}
      {quotedHtml && (
        <div className={styles.toggle}>
          <Button
            kind="plain"
            size="xs"
            icon={MoreHoriz}
            aria-label={quoteLabel}
            aria-expanded={isQuoteShown}
            tooltipContent={quoteLabel}
            onClick={() => setIsQuoteShown(!isQuoteShown)}
          />
        </div>
      )}
      {quotedHtml && isQuoteShown && renderHtml(quotedHtml)}
    </>
  );
}
