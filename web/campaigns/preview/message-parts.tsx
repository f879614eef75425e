/** The parts of a campaign's message that the preview and the editor share. */

import type { ReactNode } from "react";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { AiAgent } from "@/icons/lib/AiAgent";
import { ArrowUpward } from "@/icons/lib/ArrowUpward";
import { Close } from "@/icons/lib/Close";
import { ContentCopy } from "@/icons/lib/ContentCopy";
import { Support } from "@/icons/lib/Support";
import type { GreetingButton } from "@/services/configuration/greetings/greetings.types";
import styles from "./message-parts.module.css";

interface CampaignPreviewButtonProps {
  text: ReactNode;
  /** Cards have large buttons, quick replies small ones. */
  size?: "small" | "large";
  role?: GreetingButton["role"];
}

export function CampaignPreviewButton({ text, size, role }: CampaignPreviewButtonProps) {
  const className = classNames(
    styles.button,
    size === "large" && styles["button--large"],
    role === "primary" && styles["button--primary"],
    role === "danger" && styles["button--danger"],
  );
  return <span className={className}>{text}</span>;
}

export function CopyRow({ text }: { text: ReactNode }) {
  return (
    <span className={styles["copy-row"]}>
      {text}
      <Icon source={ContentCopy} size="small" />
    </span>
  );
}

/** Takes a card's code out of its rendered buttons. The widget shows it above the text, and the others below. */
export function splitCardButtons(buttons: readonly GreetingButton[], views: ReactNode[]) {
  const codeIndex = buttons.findIndex(({ type }) => type === "copy");
  return { code: views[codeIndex], others: views.filter((_, index) => index !== codeIndex) };
}

export function ReplyInput() {
  return (
    <div className={styles["reply-input"]}>
      Write a message…
      <Icon source={ArrowUpward} size="small" className={styles["reply-input__send"]} />
    </div>
  );
}

/** The row above the bubble: who is writing, and the visitor's close button. */
export function MessageTop({ sender, name }: { sender?: "assistant" | "team"; name?: string }) {
  const isAssistant = sender === "assistant";
  return (
    <div className={styles.top}>
      {sender && (
        <span className={styles.pill}>
          <Icon source={isAssistant ? AiAgent : Support} size="small" className={styles.pill__icon} />
          {name ?? (isAssistant ? "AI Assistant" : "Your team")}
        </span>
      )}
      <Icon source={Close} size="small" className={styles.close} />
    </div>
  );
}
