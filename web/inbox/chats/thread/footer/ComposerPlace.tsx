import type { ReactNode } from "react";
import { useMessageBoxPlace } from "@/stores/message-boxes";
import styles from "./ChatFooterBar.module.css";

/** Around what is shown in place of the composer. */
export function ComposerPlace({ chatId, children }: { chatId: string; children: ReactNode }) {
  return (
    <div {...useMessageBoxPlace(chatId)} className={styles.place}>
      {children}
    </div>
  );
}
