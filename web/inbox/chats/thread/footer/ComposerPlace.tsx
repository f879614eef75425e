import type { ReactNode } from "react";
import { useComposerPlace } from "@/composer/toolbar/use-composer-place";
import styles from "./ChatFooterBar.module.css";

/** Around what is shown in place of the composer. */
export function ComposerPlace({ chatId, children }: { chatId: string; children: ReactNode }) {
  return (
    <div {...useComposerPlace(chatId)} className={styles.place}>
      {children}
    </div>
  );
}
